namespace Qinglan;

/// <summary>The child companion of a player. It follows him, and plays while it waits.</summary>
sealed class CharacterXianTong : Follower
{
    const int Lead = 4, RoundsOfIdle = 5;
    const string Idle = "idle", Casual = "casual";

    /// <summary>The clip that the child has chosen for itself, how many seconds it lasts, and how many have passed.</summary>
    string isPlayingAni = "";
    float timeMax, played;

    public readonly List<Vector3> masterPathList = [];
    public readonly XianTongAI xiantongAI = new();
    public readonly XianTongProperty xiantong_property = new() { move_speed = 1 };

    protected override List<Vector3> Trail => masterPathList;

    public override CharacterBaseProperty GetProperty() => xiantong_property;
    public override CharacterAI GetAI() => xiantongAI;

    public override void Wake()
    {
        init();
        xiantongAI.init(this, false);
        xiantong_property.SetPropertyOwner(this);
    }

    public override void Update()
    {
        FindPath();
        Live();
        if (CurrentAppear != m_kIdleAppear) isPlayingAni = "";
        else if (isPlayingAni.Length == 0) PlayAni(Idle);
        else SwitchCasual();
    }

    public void FindPath() => FollowTrail(Lead, 1);

    public void PlayAni(string name)
    {
        if (getAnimation(name) is not { } clip) return;
        (isPlayingAni, played, clip.Loop, clip.Speed) = (name, 0, true, 1);
        timeMax = name == Idle ? RoundsOfIdle * clip.Length : clip.Length;
        // The clip for standing is replaced as well, or it would be started again in every frame.
        m_kIdleAppear.SGAnimationName = name;
        SG_animation!.Play(name);
    }

    public void SwitchCasual()
    {
        if ((played += Time.Delta) >= timeMax && isPlayingAni is Idle or Casual) PlayAni(isPlayingAni == Idle ? Casual : Idle);
    }
}
