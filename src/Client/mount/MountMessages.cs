/*
 * Defines the mount messages exchanged with the server. A request writes its fields in the order
 * the server expects, and small base classes cover those that carry one byte or one role. An
 * incoming message is first read into its fields and then applied, mostly by handing them to
 * MountManager, which keeps the state. Reading has no field names to go by, so the order and
 * widths in Read are part of the protocol.
 */
namespace Qinglan;

/// <param name="times">The number of steps, 1 or 8.</param>
sealed class GCAskUpRideSkillAttri(int times) : ClientRequest(eC2GType.C2G_GCAskUpRideSkillAttri)
{
    protected override void Write(FrameWriter w) => w.I16((short)times);
}

/// <param name="u32MountTplID">The place of the reins in the bag.</param>
sealed class GSNotifyRequestMountOpen(uint u32MountTplID) : ClientRequest(eC2GType.C2G_GCRequestUnlockMount)
{
    protected override void Write(FrameWriter w) => w.U32(u32MountTplID);
}

/// <summary>
/// The value must fit into 0 to 255. In an unchecked build the cast drops higher bits, so 256 would
/// go out as 0.
/// </summary>
abstract class RequestWithByte(eC2GType id, int value) : ClientRequest(id)
{
    protected override void Write(FrameWriter w) => w.U8((byte)value);
}

/// <summary>
/// The subclass decides whose role this is: the inviter's, the invited player's or the mount
/// owner's.
/// </summary>
abstract class RequestWithRider(eC2GType id, uint role) : ClientRequest(id)
{
    protected override void Write(FrameWriter w) => w.U32(role);
}

sealed class GCAskMounting(int index) : RequestWithByte(eC2GType.C2G_GCAskMounting, index);

/// <summary>
/// Adds no fields. The player gets off when the server answers with the index NoMount (255).
/// </summary>
sealed class GCAskUnmounting() : ClientRequest(eC2GType.C2G_GCAskUnmounting);

/// <summary>
/// AskSelectMountIndex sets the choice itself right after sending, without waiting for an answer.
/// </summary>
sealed class GCAskSelectMountIndex(int index) : RequestWithByte(eC2GType.C2G_GCAskSelectMountIndex, index);

sealed class GCAskMountingByInviting(uint inviter) : RequestWithRider(eC2GType.C2G_GCAskMountingByInviting, inviter);

sealed class GCAskInvitingMount(uint invited) : RequestWithRider(eC2GType.C2G_GCAskInvitingMount, invited);

/// <summary>
/// Names no passenger, so a single one cannot be picked out with it.
/// </summary>
sealed class KickMountMember() : ClientRequest(eC2GType.C2G_GCKickMountMember);

sealed class ApplyMount(uint owner) : RequestWithRider(eC2GType.C2G_GCApplyMount, owner);

sealed class ReplyApplyMount(int agree) : RequestWithByte(eC2GType.C2G_GCReplyApplyMount, agree);

sealed class ReplyInviteMount(int agree) : RequestWithByte(eC2GType.C2G_GCReplyInviteMount, agree);

[ServerMessage(eG2CType.GS_GCNotifyRoleMountlInfo)]
sealed class NotifyRoleMountInfo : ServerMessage
{
    /// <summary>
    /// The length also fixes how many bytes Read takes. The fields need 1 + 100 + 1 + 4 + 1 = 107
    /// bytes, and another MAX_MOUNT_COUNT would shift everything after the states.
    /// </summary>
    readonly byte[] states = new byte[MountManager.MAX_MOUNT_COUNT];
    int chosen, level, progress, progress8;

    protected override void Read(ref FrameReader r)
    {
        chosen = r.U8();
        for (int i = 0; i < states.Length; i++) states[i] = r.U8();
        (level, progress, progress8) = (r.U8(), r.I32(), r.U8());
    }

    protected override void Apply()
    {
        var mounts = MountManager.Instance;
        for (int i = 0; i < states.Length; i++) mounts.setUnLockMount(i, states[i]);
        // This must follow the mounts' states: the ride button only reacts to the choice once the first mount is unlocked.
        mounts.CurSelectMountIndex = chosen;
        // While the stored level is still -1, updateLevel announces no rise in level.
        mounts.updateLevel(level, progress, progress8);
        Gate.Send(MsgConstant.MSG_MOUNT_NOTIFY);
    }
}

[ServerMessage(eG2CType.GS_GCNotifyRideSkillUpdateInfo)]
sealed class NotifyRideSkillUpdateInfo : ServerMessage
{
    int level, progress, progress8;

    protected override void Read(ref FrameReader r) => (level, progress, progress8) = (r.U8(), r.I32(), r.U8());

    protected override void Apply()
    {
        // updateLevel compares with the old values before storing the new ones. Within one level,
        // going from progress 2 and 7 pieces to 3 and 0 is 24 - 23 = 1 step, shown as piece 8.
        MountManager.Instance.updateLevel(level, progress, progress8);
        Gate.Send(MsgConstant.MSG_MOUNT_UPDATE_EXP);
    }
}

[ServerMessage(eG2CType.GS_GCNotifyMountUnlock)]
sealed class NotifyMountUnlock : ServerMessage
{
    int index;

    protected override void Read(ref FrameReader r) => index = r.U8();

    protected override void Apply()
    {
        var mounts = MountManager.Instance;
        // Comes first, as unlocking mount 0 clears MountInLock, which the ride button depends on.
        mounts.setUnLockMount(index, 1);
        mounts.ShowMountUnlock(index);
        if (index != 0) return;
        // Still needed before the choice: AskSelectMountIndex may refuse because of level or map,
        // and then its setter does not refresh the button.
        BtnMounts._BtnMounts?.initMount();
        mounts.AskSelectMountIndex(0);
    }
}

[ServerMessage(eG2CType.GS_GCNotifyMounting)]
sealed class NotifyMounting : ServerMessage
{
    uint op, main;
    byte index;
    List<uint> vice = [];

    protected override void Read(ref FrameReader r)
    {
        op = r.U32();
        index = r.U8();
        main = r.U32();
        // Four passengers are read even if fewer ride. The order gives the seats: with 5, 0, 0, 0
        // role 5 takes seat 1, behind the owner in seat 0, and the zeros are passed over.
        vice = [r.U32(), r.U32(), r.U32(), r.U32()];
    }

    protected override void Apply() => MountManager.Instance.NotifyMounting(op, index, main, vice);
}

[ServerMessage(eG2CType.GS_GCNotifyInvitingMount)]
sealed class NotifyInvitingMount : ServerMessage
{
    string name = "";
    uint inviter;

    /// <summary>
    /// The tuple is evaluated from left to right, so the name is read before the role.
    /// </summary>
    protected override void Read(ref FrameReader r) => (name, inviter) = (r.Text(RideAnswer.NameWidth), r.U32());
    protected override void Apply() => MountManager.Instance.NotifyInvite(name, inviter);
}

[ServerMessage(eG2CType.GS_GSNotifyApplyMount)]
sealed class NotifyApplyMount : ServerMessage
{
    string name = "";

    protected override void Read(ref FrameReader r) => name = r.Text(RideAnswer.NameWidth);
    protected override void Apply() => MountManager.Instance.NotifyApply(name);
}

/// <summary>Tells what the other player has answered to an invitation or an application.</summary>
abstract class RideAnswer(RideQuestion op) : ServerMessage
{
    /// <summary>
    /// Shared by invitations, applications and answers. A width that differs from the server's
    /// would make NotifyInvitingMount read the inviter from the wrong place.
    /// </summary>
    public const int NameWidth = 20;

    int agree;
    string name = "";

    /// <summary>
    /// Here the answer precedes the name.
    /// </summary>
    protected override void Read(ref FrameReader r) => (agree, name) = (r.U8(), r.Text(NameWidth));
    protected override void Apply() => MountManager.Instance.notifiyMountInvite(agree, name, op);
}

[ServerMessage(eG2CType.GS_GSNotifyReplyApplyMount)]
sealed class NotifyReplyApplyMount() : RideAnswer(RideQuestion.Application);

[ServerMessage(eG2CType.GS_GSNotifyReplyInviteMount)]
sealed class NotifyReplyInviteMount() : RideAnswer(RideQuestion.Invitation);
