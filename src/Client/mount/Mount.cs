namespace Qinglan;

/// <summary>The mount under a rider: it stands where he is, and moves its legs as he moves.</summary>
sealed class Mount : Component
{
    /// <summary>Null in windows.</summary>
    public Character? owner;
    /// <summary>Guests. Nothing seats any, since riding together is not built.</summary>
    public readonly List<Character> otherRider = [];

    /// <summary>How high the rider's name stands over the seat, in hundredths of a unit.</summary>
    public float Hight { get; set; }

    public void changeBattleState()
    {
        string? clip = owner?.m_eAppearState switch
        {
            Appear.BATTLE_STATE.BS_IDLE => "idle",
            Appear.BATTLE_STATE.BS_MOVE or Appear.BATTLE_STATE.BS_PURSUE => "run",
            Appear.BATTLE_STATE.BS_CASUAL => "casual",
            _ => null,
        };
        if (clip is not null) Node.GetOrNull<ClipPlayer>()?.Play(clip);
    }

    /// <summary>Its owner has left sight.</summary>
    public void MainDisAppear() => Active = false;

    /// <summary>He only rides with its owner.</summary>
    public bool IsOtherRider(Character rider) => otherRider.Contains(rider);

    public override void LateUpdate()
    {
        if (owner.Exists) Node.WorldPosition = Global.Convert3DCamera(owner.mirroPos, 0);
    }

    /// <summary>Lets the second rider get off, if there is one.</summary>
    [Unbuilt] public void otherRiderMountState() { }
}
