/*
 * Builds the frames that tell clients about mounts: what a role owns, how far its riding has come,
 * who sits where, and the invitations, applications and answers between riders. Info and Art both
 * end with Progress, so the stage and steps have one layout in both. MountRefusal holds the
 * results for mount requests that are turned down.
 */
namespace Realm;

static class MountRefusal
{
    public const Result NoFirstHorse = (Result)(-99992500), OwnedAlready = (Result)(-99992501), NotOwned = (Result)(-99992502),
        NotHere = (Result)(-99992503), NotNow = (Result)(-99992504), NoSeat = (Result)(-99992505), CannotSit = (Result)(-99992506),
        StillAsked = (Result)(-99992507), NoLongerAsked = (Result)(-99992508);
}

static class MountMessages
{
    const int Slots = 100;

    /// <summary>
    /// Writes a flag for each index from 0 to 99, owned or not, so the position of a flag tells its
    /// mount and the progress after it starts at a fixed place.
    /// </summary>
    public static FrameWriter Info(Stable stable) => new FrameWriter(eG2CType.GS_GCNotifyRoleMountlInfo)
        .U8(stable.Chosen).All(Enumerable.Range(0, Slots), (w, index) => w.Bool(stable.Owned.Contains(index))).Progress(stable);

    public static FrameWriter Art(Stable stable) => new FrameWriter(eG2CType.GS_GCNotifyRideSkillUpdateInfo).Progress(stable);

    public static FrameWriter Unlocked(int index) => new FrameWriter(eG2CType.GS_GCNotifyMountUnlock).U8((byte)index);

    /// <summary>Tells what a player rides now, and with whom.</summary>
    public static FrameWriter Mounting(Player about) => new FrameWriter(eG2CType.GS_GCNotifyMounting).U32(about.Role.Id).Riders(about.Ride);

    public static FrameWriter Invitation(Role from) =>
        new FrameWriter(eG2CType.GS_GCNotifyInvitingMount).Text(from.Name, Role.NameLength).U32(from.Id);

    public static FrameWriter Application(Role from) => new FrameWriter(eG2CType.GS_GSNotifyApplyMount).Text(from.Name, Role.NameLength);

    public static FrameWriter Answer(eG2CType message, Role from, bool agrees) =>
        new FrameWriter(message).Bool(agrees).Text(from.Name, Role.NameLength);

    /// <summary>Writes a mount, its owner, and who sits on its four seats for passengers.</summary>
    public static FrameWriter Riders(this FrameWriter w, Ride? ride) => w.U8(ride?.Index ?? Stable.None).U32(ride?.Owner.Role.Id ?? 0)
        .All(Enumerable.Range(0, Ride.MostPassengers), (w, seat) => w.U32(ride?.Seats.ElementAtOrDefault(seat)?.Role.Id ?? 0));

    /// <summary>
    /// Sends the steps as full groups of RidingStage.Pieces and a remainder. If Pieces were 10, 23
    /// steps would go out as 2 and 3.
    /// </summary>
    static FrameWriter Progress(this FrameWriter w, Stable stable) =>
        w.U8((byte)stable.Stage).I32(stable.Steps / RidingStage.Pieces).U8((byte)(stable.Steps % RidingStage.Pieces));
}
