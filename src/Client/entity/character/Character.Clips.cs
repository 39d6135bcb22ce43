namespace Qinglan;

// The clips by which the figure moves. Each lies in a folder of its own kind, and the folder changes with the weapon.
partial class Character
{
    /// <summary>Players know the common clips up to sitting down, others up to running; bare-handed nobody sits.</summary>
    protected const int PlayerClips = 9, OtherClips = 5, BareHandedClips = 8;
    const float Fade = 0.1f;
    const string BareHanded = "kongshou";

    /// <summary>Folder of the common clips that the figure has now.</summary>
    string m_PathOfAnimation = "";
    Dictionary<string, string>? animationPaths;
    float m_animLength, m_skillPOint;

    /// <summary>Clips of skills that the figure has learned.</summary>
    public readonly List<string> m_SkillNameList = [];
    public string animation_path = "", animation_kongshou_path = "";
    public string SGanimation_path { get => animation_path; set => animation_path = value; }

    /// <summary>Seconds that a swing of the weapon takes; 0 for as long as its clip.</summary>
    public float SGanimLength { get => m_animLength; set => m_animLength = value; }
    /// <summary>Seconds that the swing takes for each second of its clip.</summary>
    public float SGkillPoint { get => m_skillPOint; set => m_skillPOint = value; }

    public ClipState? getAnimation(string name) => SG_animation?[name];
    public void setAnimationTime(string name, float seconds) => setAnimationSpeed(name, (getAnimation(name)?.Length ?? 0) / seconds);
    public float getAnimationSpeed(string name) => getAnimation(name)?.Speed ?? 1;
    public float getCurAppearSpeed() => m_kAppear?.getAnimationSpeed() ?? 1;

    public void setAnimationSpeed(string name, float speed)
    {
        if (getAnimation(name) is { } clip) clip.Speed = speed;
    }

    /// <summary>False if the figure has no such clip.</summary>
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

    /// <summary>Swings last as long as the speed of attack wants.</summary>
    public void SetAnimSpeed(string name, ClipState clip)
    {
        if (SGanimLength == 0 || name is not ("attack_01" or "attack_02" or "attack_03")) return;
        clip.Speed = clip.Length / SGanimLength;
        SGkillPoint = SGanimLength / clip.Length;
    }

    /// <param name="cache">Others will want the same clips soon.</param>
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

    /// <summary>Learns where the clips lie that are loaded only when they are needed.</summary>
    public void LoadOtherAnim()
    {
        if (GetProperty() is not { } property) return;
        string pattern = Tables.getInitRole().getInitRoleData((int)property.getCareer() * 10 + property.getSex()).anim_other;
        animationPaths = new() { ["attack_idle"] = animation_path, ["bianshen"] = animation_path };
        for (int i = 0; i < Global.m_OtherAnimationPath.Length; i++)
            foreach (string name in Global.m_OtherAnimationName[i])
                animationPaths[name] = pattern.Replace("{0}", Global.m_OtherAnimationPath[i]);
    }

    /// <summary>Calls back at once, with null for a clip that is missing; not at all for one that the character does not know.</summary>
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

    /// <summary>How many of the common clips it knows.</summary>
    protected virtual int CommonClips => IsPlayer ? PlayerClips : OtherClips;

    /// <summary>Whoever had the figure before may have known other skills, and swung at another speed.</summary>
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

    /// <summary>False if there is no such clip.</summary>
    bool LoadClip(string folder, string name, bool cache)
    {
        bool found = false;
        AnimationManager.Instance.LoadAnimationAys(SG_animation, $"{folder}/{name}", name, clip => found = clip is not null, cache);
        return found;
    }
}
