namespace Qinglan;

/// <summary>How a character rides: not at all, alone, on a mount for several, and there as the owner or as a passenger.</summary>
enum MountState { MS_NULL, MS_SINGLE, MS_DOUBLE, MS_1, MS_2 }

// What the character rides.
partial class Character
{
    MountState m_MSState;
    Mount? _myMount;

    /// <summary>The number of the mount; -1 on foot.</summary>
    public int mountId = -1;
    /// <summary>The look of the mount; null on foot.</summary>
    public MountPictureVo? mountvo;
    /// <summary>The roles that ride together on one mount.</summary>
    public List<uint> m_mountRideId = [];

    /// <summary>The names of the clips for riders. Those that end in "after" are for passengers.</summary>
    public string m_animation_idle = "", m_animation_idle_after = "", m_animation_run = "", m_animation_run_after = "",
        m_animation_hurt = "", m_animation_hurt_after = "", m_animation_casual = "", m_animation_casual_after = "";

    public Mount? m_mount
    {
        get => _myMount;
        set
        {
            _myMount = value;
            EDispatcher.GetInstance().OnMountChange();
        }
    }

    public MountState MSState
    {
        get => m_MSState;
        set
        {
            m_MSState = value;
            resetAppear();
        }
    }

    public void DownMountByState(MountState state)
    {
        MSState = state;
        if (state != MountState.MS_NULL) return;
        mountId = -1;
        ClearBuffState(BUFF_TYPE.BT_FOLLOWER_MOUNT);
        character_avatar?.unInstallMount();
        dettackSelf();
        m_animation_idle = m_animation_idle_after = m_animation_run = m_animation_run_after = "";
        m_animation_hurt = m_animation_hurt_after = m_animation_casual = m_animation_casual_after = "";
        mountvo = null;
    }

    /// <summary>Ends a common ride. The character is shown on his own again.</summary>
    public void dettackSelf()
    {
        if (m_mountRideId.Count < 2) return;
        if (Node.GetOrNull<HitCapsule>() is { } capsule) capsule.Center = new(0, 0.5f, 0);
        var render = Node.GetOrAdd<RenderProperty>();
        render.HM = HideMode.HM_DIS;
        render.reShowGameObj();
    }
}
