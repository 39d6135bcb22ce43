namespace Qinglan;

// The clips with which the figure moves. Each kind of figure has a folder for them, which changes with the weapon.
partial class Character
{
    /// <summary>How many of the common clips a figure has: players up to the one for sitting down, others up to running. There is none for sitting
    /// with bare hands.</summary>
    protected const int PlayerClips = 9, OtherClips = 5, BareHandedClips = 8;
    const float Fade = 0.1f;
    const string BareHanded = "kongshou";

    /// <summary>The folder of the common clips that the figure has at present.</summary>
    string m_PathOfAnimation = "";
    Dictionary<string, string>? animationPaths;
    float m_animLength, m_skillPOint;

    /// <summary>The clips of skills that the figure has loaded.</summary>
    public readonly List<string> m_SkillNameList = [];
    public string animation_path = "", animation_kongshou_path = "";
    public string SGanimation_path { get => animation_path; set => animation_path = value; }

    /// <summary>Seconds that a swing of the weapon takes; 0 for as long as its clip.</summary>
    public float SGanimLength { get => m_animLength; set => m_animLength = value; }
    /// <summary>Seconds that a swing takes for each second of its clip.</summary>
    public float SGkillPoint { get => m_skillPOint; set => m_skillPOint = value; }

    public ClipState? getAnimation(string name) => SG_animation?[name];
    public void setAnimationTime(string name, float seconds) => setAnimationSpeed(name, (getAnimation(name)?.Length ?? 0) / seconds);
    public float getAnimationSpeed(string name) => getAnimation(name)?.Speed ?? 1;
    public float getCurAppearSpeed() => m_kAppear?.getAnimationSpeed() ?? 1;

    public void setAnimationSpeed(string name, float speed)
    {
        if (getAnimation(name) is { } clip) clip.Speed = speed;
    }

    /// <summary>Plays a clip. False if the figure has no such clip.</summary>
    public bool playAnimation(string name)
    {
        SetWuQiPianYi(name);
        if (getAnimation(name) is not { } clip) return false;
        SetAnimSpeed(name, clip);
        setAnimationEvent(name, clip);
        SG_animation!.Play(name, Fade);
        if (name == "idea") return true;
        if (mountvo is not null && m_mount.Exists) m_mount.changeBattleState();
        if (M_fairy.Exists) M_fairy.changeBattleState();
        if (M_Distortion.Exists) M_Distortion.changeBattleState();
        return true;
    }

    public bool crossFadeAnimation(string name, float time) => SG_animation?.Play(name, time) ?? false;

    /// <summary>Adapts the clip of a swing to the character's speed of attack.</summary>
    public void SetAnimSpeed(string name, ClipState clip)
    {
        if (SGanimLength == 0 || name is not ("attack_01" or "attack_02" or "attack_03")) return;
        clip.Speed = clip.Length / SGanimLength;
        SGkillPoint = SGanimLength / clip.Length;
    }

    /// <param name="cache">Whether the clips are kept for other figures.</param>
    public void LoadCommonAnimation(string folder, bool cache)
    {
        if (folder == m_PathOfAnimation) return;
        RemoveCommonAnimation();
        int count = folder.Split('/').Contains(BareHanded) ? BareHandedClips : CommonClips;
        foreach (string name in Global.m_AnimationsString.AsSpan(0, count))
            if (LoadClip(folder, name, cache)) m_PathOfAnimation = folder;
        if (folder.Contains(BareHanded)) return;
        foreach (string name in m_SkillNameList) LoadClip(folder, name, true);
    }

    public void RemoveCommonAnimation()
    {
        foreach (string name in Global.m_AnimationsString.AsSpan(0, CommonClips)) SG_animation?.Remove(name);
        m_PathOfAnimation = "";
    }

    /// <summary>Notes the folders of the clips that are loaded only when they are needed.</summary>
    public void LoadOtherAnim()
    {
        if (GetProperty() is not { } property) return;
        string pattern = Tables.getInitRole().getInitRoleData((int)property.getCareer() * 10 + property.getSex()).anim_other;
        animationPaths = new() { ["attack_idle"] = animation_path, ["bianshen"] = animation_path };
        for (int i = 0; i < Global.m_OtherAnimationPath.Length; i++)
            foreach (string name in Global.m_OtherAnimationName[i])
                animationPaths[name] = pattern.Replace("{0}", Global.m_OtherAnimationPath[i]);
    }

    /// <summary>Loads a clip and calls back at once, with null if the clip is missing. There is no call for a clip that the character does not
    /// know.</summary>
    public void LoadAnimationByName(string name, Action<Clip?> loaded)
    {
        if (animationPaths?.GetValueOrDefault(name) is { } folder && SG_animation is { } player)
            AnimationManager.Instance.LoadAnimationAys(player, $"{folder}/{name}", name, loaded, true);
    }

    public void AddSkillName(string name)
    {
        if (!m_SkillNameList.Contains(name)) m_SkillNameList.Add(name);
    }

    public void LoadSkillAnimation(SkillDataItem? item)
    {
        if (item is null || Tables.getSkillExpressionConfig().getSkillExpressionDataBySkillID(item.id) is not { } look) return;
        if (LoadClip(item.NeedWeapon != 0 ? animation_path : animation_kongshou_path, look.skillAction, true)) AddSkillName(look.skillAction);
    }

    /// <summary>How many of the common clips this character has.</summary>
    protected virtual int CommonClips => IsPlayer ? PlayerClips : OtherClips;

    /// <summary>Removes what the last owner of the figure has left: the clips of his skills, and the speed of his swings.</summary>
    void ForgetClips()
    {
        if (animationComponent.Exists)
        {
            foreach (string name in m_SkillNameList) animationComponent.Remove(name);
            foreach (var clip in animationComponent.States) clip.Speed = 1;
        }
        m_SkillNameList.Clear();
        (m_animLength, m_skillPOint) = (0, 0);
    }

    /// <summary>Loads a clip. False if there is no such clip.</summary>
    bool LoadClip(string folder, string name, bool cache)
    {
        bool found = false;
        AnimationManager.Instance.LoadAnimationAys(SG_animation, $"{folder}/{name}", name, clip => found = clip is not null, cache);
        return found;
    }
}
