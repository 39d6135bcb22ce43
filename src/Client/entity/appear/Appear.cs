namespace Qinglan;

/// <summary>Something that a character is seen doing: a clip, its duration, and for some the character's movement meanwhile. Each character has one
/// object of every kind, and shows one of them at a time.</summary>
partial class Appear(Appear.BATTLE_STATE state = Appear.BATTLE_STATE.BS_NULL)
{
    /// <summary>The duration in seconds of everything that never ends by time.</summary>
    protected const float Forever = 1L << 31;

    bool mActive;
    float time_length, time_since_begin;
    Appear? next;

    protected Character owner = null!;
    protected string animation_name = "";
    protected BATTLE_STATE battle_state = state;
    /// <summary>Speeds up the movement of a character that has to catch up.</summary>
    public float move_Acc_Speed = 1;

    public string SGAnimationName { get => animation_name; set => animation_name = value; }
    /// <summary>The whole duration in seconds.</summary>
    public float Time_Length => time_length;

    /// <summary>When a step of the player ends, for whatever reason, the server is told where it has led.</summary>
    public bool IsActive
    {
        get => mActive;
        set
        {
            mActive = value;
            if (!value && battle_state == BATTLE_STATE.BS_MOVE && owner is CharacterPlayer) CharacterPlayer.SyncMoveMsgToServer(true);
        }
    }

    public virtual void init() { }
    /// <summary>Chooses the clip and starts it by <see cref="on_active"/>.</summary>
    public virtual void active() { }
    public virtual void deActive() => on_deActive();
    public virtual void on_deActive() => IsActive = false;
    public virtual void update(float delta) => updateTime(delta);
    public virtual bool isActive() => IsActive && time_since_begin < time_length;
    public virtual bool IsLoopAnimation() => false;

    /// <param name="fAnimTime">The duration in seconds; 0 for the length of the clip.</param>
    public virtual void on_active(float fAnimTime)
    {
        time_since_begin = 0;
        IsActive = true;
        owner.SetState(battle_state);
        if (owner.character_type is CharacterType.CT_PLAYER or CharacterType.CT_PLAYEROTHER or CharacterType.CT_FENSHEN or CharacterType.CT_PET)
            EDispatcher.GetInstance().OnEventUpdateTrail(animation_name);
        if (owner.getAnimation(animation_name) is { } clip) Begin(clip, fAnimTime);
        else Load(fAnimTime);
    }

    public void setOwner(Character c) => owner = c;
    public Character getOwner() => owner;
    public void setNextCmd(Appear? n) => next = n;
    public Appear? getNextCmd() => next;
    public BATTLE_STATE GetBattleState() => battle_state;
    public string GetAnimationName() => animation_name;
    public void setAnimationTime(float time) => owner.setAnimationTime(animation_name, time);
    public void setAnimationSpeed(float speed) => owner.setAnimationSpeed(animation_name, speed);
    public float getAnimationSpeed() => owner.getAnimationSpeed(animation_name);

    /// <summary>Sets the least duration in seconds, for clips that are shorter or missing.</summary>
    protected void LastAtLeast(float seconds) => time_length = MathF.Max(time_length, seconds);

    /// <summary>Counts the time of a frame. Returns how much of it lies before the end of the duration.</summary>
    protected float updateTime(float delta)
    {
        if (time_length <= time_since_begin)
        {
            IsActive = false;
            return 0;
        }
        float step = Math.Clamp(delta, 0, time_length - time_since_begin);
        time_since_begin += step;
        if (IsLoopAnimation()) owner.SG_animation?.Play(animation_name);
        return step;
    }

    /// <summary>The clip for a character on foot, for a rider, or for a passenger on somebody else's mount.</summary>
    protected string ClipFor(string onFoot, string rider, string guest) => owner.MSState switch
    {
        MountState.MS_NULL => onFoot,
        MountState.MS_2 => guest,
        _ => rider,
    };

    /// <summary>Pushes the character. A monster's figure always stands at the monster's place on the map, so for monsters that place is moved, but
    /// not into a wall.</summary>
    protected void Shift(Vector3 by)
    {
        if (owner is not CharacterMonster) owner.movePosition(by);
        else if (AStarAlgorithm.GetInstance().IsPositionWalkable(owner.mirroPos + by)) owner.mirroPos += by;
    }

    // PERF: separate from on_active, which would otherwise allocate the closure at every start.
    void Load(float fAnimTime) => owner.LoadAnimationByName(animation_name, _ => OnLoaded(fAnimTime));

    void OnLoaded(float fAnimTime)
    {
        if (owner.getAnimation(animation_name) is not { } clip) return;
        owner.SetAnimSpeed(animation_name, clip);
        Begin(clip, fAnimTime);
    }

    void Begin(ClipState clip, float fAnimTime)
    {
        time_length = fAnimTime != 0 ? fAnimTime : clip.Length;
        if (!IsLoopAnimation()) time_length /= clip.Speed;
        (owner.M_Distortion ?? owner).playAnimation(animation_name);
    }
}
