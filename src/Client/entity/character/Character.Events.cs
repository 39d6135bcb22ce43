namespace Qinglan;

// Effects, sounds and hits that happen at certain moments of a clip. The tables name them.
partial class Character
{
    readonly Dictionary<string, double> eventAdded = [];
    ClipState? _curState;
    float _animationStateInterval;
    string EffectPath = "";
    CharacterAnimCallback? characterAnimlCallBack;

    /// <summary>The events of all clips of the model, shared by all characters with that model.</summary>
    public AnimationEventData? AEventData { get; set; }
    /// <summary>The events of the clip that is playing.</summary>
    public List<AnimationEventConfig>? curEventConfig { get; set; }
    /// <summary>An ending for the names of events, which differs by the weapon.</summary>
    public string AttactEffectPath = "";
    public string SG_AttactEffectPath { get => AttactEffectPath; set => AttactEffectPath = value; }
    /// <summary>The name under which the events of the last skill were looked up.</summary>
    public string SG_EffectPath { get => EffectPath; set => EffectPath = value; }

    /// <summary>For scripts: adds the events of this name to its clip, which then calls them by itself. The result is always false.</summary>
    public bool setAnimationEvent(string name)
    {
        if (eventAdded.ContainsKey(name) || getAnimation(name) is not { } clip) return false;
        foreach (var e in AEventData?.getAnimationEventConfig(name) ?? []) clip.At(e.time, () => Node.Send(e.functionName, e.functionParam));
        return false;
    }

    /// <summary>For scripts: adds to every clip its own events.</summary>
    public void animationEvent()
    {
        foreach (string name in SG_animation?.Names ?? []) setAnimationEvent(name);
    }

    /// <summary>Called when a clip begins. False if the clip is already playing.</summary>
    bool setAnimationEvent(string name, ClipState clip)
    {
        if (clip == _curState && !HasEnded(clip)) return false;
        if (name is "run" or "run2") _animationStateInterval = clip.Length;
        else if (m_kAppear is not null) _animationStateInterval = m_kAppear.Time_Length;
        else return false;
        _curState = clip;
        eventAdded.Clear();
        curEventConfig = EventsOf(name);
        return true;
    }

    /// <summary>Lets the events of the playing clip happen when they are due, each of them once in every round of the clip.</summary>
    void ExcuteAnimationEvent()
    {
        if (curEventConfig is not { Count: > 0 } events || _curState is not { } clip) return;
        for (int i = 0; i < events.Count; i++)
        {
            var e = events[i];
            if (e.time < 0 || e.time >= clip.Time) continue;
            if (_animationStateInterval == 0 && m_kAppear is not null) _animationStateInterval = m_kAppear.Time_Length;
            // A round may end a fraction of a frame early.
            float round = HasEnded(clip) ? float.PositiveInfinity : _animationStateInterval - Time.Delta;
            if (eventAdded.TryGetValue(e.key, out double last) && Time.Now - last < round) continue;
            eventAdded[e.key] = Time.Now;
            Happen(e);
        }
    }

    /// <summary>Lets those events of a skill happen whose time lies before its clip, such as the light that a vanishing caster leaves behind. Called
    /// just before the skill moves the character.</summary>
    public void BeforeMoving(int skillId)
    {
        foreach (var e in AEventData?.getAnimationEventConfig($"{skillId / 100}{AttactEffectPath}") ?? [])
            if (e.time < 0) Happen(e);
    }

    /// <summary>Whether the clip has ended. It then holds its last pose, and no more events happen.</summary>
    static bool HasEnded(ClipState clip) => !clip.Loop && clip.Time >= clip.Length;

    void Happen(AnimationEventConfig e)
    {
        bool shows = IsPlayer || character_type is CharacterType.CT_MONSTER or CharacterType.CT_FENSHEN;
        if (shows && Own(ref characterAnimlCallBack)?.Play(e.functionName, e.functionParam, e.EffectDisappearTime) == true) return;
        Node.Send(e.functionName, e.functionParam);
    }

    List<AnimationEventConfig>? EventsOf(string clip)
    {
        if (AEventData is not { } table) return null;
        if (skill?.getCurrentSkill() is not { } cast) return table.getAnimationEventConfig(clip);
        int family = cast.SkillId / 100;
        SG_EffectPath = $"{family}{AttactEffectPath}";
        if (!table.IsContainsName(SG_EffectPath)) SG_EffectPath = $"{clip}_{family}{AttactEffectPath}";
        var events = table.getAnimationEventConfig(SG_EffectPath);
        return character_type == CharacterType.CT_PET ? [.. events ?? [], .. EventsOfSkill(cast.SkillId)] : events;
    }

    static List<AnimationEventConfig> EventsOfSkill(int id) =>
        ConfigDataManager.GetInstance().getSkillExpressionConfig().getSkillExpressionDataBySkillID(id)?.animationEventConfig ?? [];

    // Tables and scripts may name these functions.
    [Callable] public virtual void PlayAnimationEvent(object? argument) { }
    [Callable] public void showWeaponTrail() { }
    [Callable] public void hideWeaponTrail() { }
    [Callable] public void packUpWeapon() => character_avatar?.ShowOrHideWeapon(true);
    [Callable] public void catchWeapon() => character_avatar?.ShowOrHideWeapon(false);
}
