using static Qinglan.Appear.BATTLE_STATE;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The mount under a rider: it stands where he is, moves its legs as he moves, and carries his passengers.</summary>
sealed class Mount : Component
{
    const string MOUNT_IDLE = "idle", MOUNT_RUN = "run", MOUNT_CASUAL = "casual";
    /// <summary>How many seconds the mount stands still before it plays its idle gesture.</summary>
    const float STAYTIME = 10;
    /// <summary>The carriage's name. Its passengers have animations of their own.</summary>
    const string Carriage = "paoche";

    Node? _tBindSubMountPoint;
    float timeCount, animationTime;
    bool canCasule;

    /// <summary>The rider who owns the mount.</summary>
    public Character? owner;
    /// <summary>The passengers, in the order in which they were seated.</summary>
    public readonly List<CharacterMount> otherRider = [];

    /// <summary>How high the rider's name stands over the seat, in hundredths of a unit.</summary>
    public float Hight { get; set; }

    IEnumerable<Character> Riders => otherRider.Select(seat => seat.owner).Prepend(owner).OfType<Character>();

    /// <summary>True if the owner or one of the passengers is visible.</summary>
    public bool IsSeen => Riders.Any(rider => rider.IsSeen);

    /// <summary>The components of the mount itself. Its riders hang below it, but each of them is shown, hidden or faded by himself.</summary>
    public T[] Parts<T>() where T : Component =>
        [.. Node.All<T>().Except(Riders.SelectMany(rider => rider.Node.All<T>()))];

    ClipPlayer? animation => Node.GetOrNull<ClipPlayer>();

    /// <summary>Plays an animation in step with the owner's. False if the mount has none of that name.</summary>
    public bool changeState(string name)
    {
        if (animation is not { } clips || clips[name] is not { } state) return false;
        clips.Play(name, 0.1f);
        if (owner?.SG_animation is { Playing: { } playing } his) (state.Speed, state.Time) = (owner.getCurAppearSpeed(), his[playing]!.Time);
        return true;
    }

    /// <summary>Lets the mount and its passengers play the animation that fits what the owner does.</summary>
    public void changeBattleState()
    {
        if (!owner.Exists) return;
        string? clip = owner.m_eAppearState switch
        {
            BS_IDLE => MOUNT_IDLE,
            BS_MOVE or BS_PURSUE => MOUNT_RUN,
            BS_CASUAL => MOUNT_CASUAL,
            _ => null,
        };
        if (clip is not null && clip != animation?.Playing) changeState(clip);
        otherRiderChangeAppear(owner.m_eAppearState);
    }

    public void otherRiderChangeAppear(Appear.BATTLE_STATE state)
    {
        foreach (var seat in otherRider) seat.ChangeAppear(state);
    }

    /// <summary>Resets the riding state of all passengers. They stay seated until the server lets them get off.</summary>
    public void otherRiderMountState() => otherRider.ForEach(seat => seat.owner.MSState = MountState.MS_NULL);

    /// <summary>True if this character is a passenger of the mount.</summary>
    public bool IsOtherRider(Character? rider) => SeatOf(rider) is not null;

    /// <summary>For scripts: what a character is to the mount. 0 for its owner, 1 for a passenger, 2 for anybody else.</summary>
    public int IsWhat(Character rider) => rider == owner ? 0 : IsOtherRider(rider) ? 1 : 2;

    public void SetSubBindPoint(Node? seat) => _tBindSubMountPoint = seat;

    /// <summary>Seats a passenger at the seat that was set last. From then on the mount moves him.</summary>
    public void cloneOther(MountPictureVo mv, Character passenger)
    {
        if (!owner.Exists || !_tBindSubMountPoint.Exists) return;
        string kind = Path.GetFileName(mv.model);
        passenger.Enabled = false;
        passenger.GetKeepPosInCamear?.Enabled = false;
        (passenger.m_mount, passenger.mountvo) = (this, mv);
        passenger.character_avatar?.LoadRiderClips(kind, kind == Carriage ? "2" : "");
        passenger.Node.Attach(_tBindSubMountPoint);
        passenger.Node.LocalScale = new(1 / mv.size);
        FootShade.Show(passenger.Node, false);
        otherRider.Add(passenger.Node.Add<CharacterMount>(seat => seat.owner = passenger));
        passenger.Redraw();
    }

    /// <summary>Takes a passenger off the mount, so that he moves by himself again. False if he was no passenger.</summary>
    public bool Unseat(Character passenger)
    {
        if (SeatOf(passenger) is not { } seat) return false;
        otherRider.Remove(seat);
        seat.Destroy();
        owner?.Redraw();
        if (otherRider.Count == 0 && owner is { MSState: MountState.MS_1 }) owner.MSState = MountState.MS_DOUBLE;
        passenger.Way.Clear();
        passenger.Enabled = true;
        passenger.GetKeepPosInCamear?.Enabled = true;
        return true;
    }

    /// <summary>Lets all passengers get off.</summary>
    public void MainDisAppear()
    {
        foreach (var seat in otherRider.ToArray()) seat.owner.DownMountByState(MountState.MS_NULL);
    }

    public override void LateUpdate()
    {
        if (!owner.Exists) return;
        Node.WorldPosition = Global.Convert3DCamera(owner.mirroPos, 0);
        owner.character_avatar?.TouchGround(Node);
        // The rider's pace may change with each step, and his passengers move with the mount.
        float pace = owner.getCurAppearSpeed();
        if (animation is { Playing: MOUNT_RUN } clips) clips[MOUNT_RUN]!.Speed = pace;
        foreach (var seat in otherRider)
        {
            seat.owner.setAnimationSpeed(Global.mountRun, pace);
            seat.CarryTo(owner.mirroPos);
        }
    }

    public override void FixedUpdate()
    {
        if (!owner.Exists || owner.GetAI() is not { } ai) return;
        var state = ai.GetCharacterState();
        timeCount = state == CS_IDLE && animation?.Playing == MOUNT_IDLE ? timeCount + Time.Delta : 0;
        canCasule &= state == CS_CASUAL;
        if (timeCount >= STAYTIME)
        {
            ai.SendStateMessage(CS_CASUAL);
            (canCasule, animationTime) = (true, 0);
        }
        else if (canCasule && (animationTime += Time.Delta) >= (animation?[MOUNT_CASUAL]?.Length ?? 0)) ai.SendStateMessage(CS_IDLE);
    }

    CharacterMount? SeatOf(Character? rider)
    {
        foreach (var seat in otherRider)
            if (seat.owner == rider) return seat;
        return null;
    }
}
