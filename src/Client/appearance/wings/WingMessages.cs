/*
 * Carries wing requests to the server and applies its answers. Each notification first fills its
 * fields in Read, in the order of the frame, and Apply then passes them to WingManager, the
 * character or the message display. A negative result in the two answers that carry one leaves the
 * client's state as it was.
 */
namespace Qinglan;

sealed class GCAskWingInfo() : ClientRequest(eC2GType.C2G_AskWingInfo);

sealed class GCAskWingEvolution() : ClientRequest(eC2GType.C2G_AskEvolutionWing);

/// <param name="model">The model to show; 0 takes the wing off.</param>
sealed class GCSelectWingMode(uint model) : ClientRequest(eC2GType.C2G_GCSelectWingMode)
{
    protected override void Write(FrameWriter w) => w.U32(model);
}

sealed class GCActiveWingMode(uint model) : ClientRequest(eC2GType.C2G_GCActiveWingMode)
{
    protected override void Write(FrameWriter w) => w.U32(model);
}

[ServerMessage(eG2CType.G2C_NotifyWingInfo)]
sealed class GSNotifyWingInfo : ServerMessage
{
    uint wingID, luckNum, flags, model;

    // The message also brings experience and a count of doubles, which the client does not use.
    protected override void Read(ref FrameReader r)
    {
        wingID = r.U32();
        // The value is dropped but has to be read, because each read moves on to the next field.
        // Without it, luckNum would receive this number.
        r.I32();
        luckNum = r.U32();
        r.I32();
        flags = r.U32();
        model = r.U32();
    }

    protected override void Apply()
    {
        var wings = WingManager.Instance;
        wings.updateModelData(model);
        wings.updateModelDataFlag(flags);
        // Comes last, so the worn model and the unlock flags are already in the manager when the
        // wing is set up.
        wings.initWing(wingID, luckNum);
    }
}

[ServerMessage(eG2CType.GS_GSNotifySelectWingMode)]
sealed class NotifySelectWingMode : ServerMessage
{
    int result;
    uint roleId, model;

    protected override void Read(ref FrameReader r) => (result, roleId, model) = (r.I32(), r.U32(), r.U32());

    protected override void Apply()
    {
        if (result < 0 || PlayerManager.Instance.getPlayerOtherAndMe((int)roleId) is not { } role) return;
        // Another player's model is kept in that player's own property; the player's own goes to
        // WingManager, where the window reads it.
        if (role.GetProperty() is CharacterOtherProperty other) other.wingID = model;
        else WingManager.Instance.updateModelData(model);
        role.character_avatar?.installWing(model, false);
        // Only the player's own change is announced, and taking the wing off, model 0, stays
        // silent.
        if (role is CharacterPlayer && model != 0) ViewHelper.DisplayMessage("翅膀幻化成功");
    }
}

[ServerMessage(eG2CType.GS_GSNotifyWingActiveFlag)]
sealed class NotifyWingActiveFlag : ServerMessage
{
    int result;
    uint flags;

    protected override void Read(ref FrameReader r) => (result, flags) = (r.I32(), r.U32());

    protected override void Apply()
    {
        if (result < 0) return;
        // The first such message after the login only tells what the player already has.
        bool gained = WingManager.Instance.KnowsUnlocked;
        // The earlier state was read above, before this call stores the new flags. The flags are
        // stored even when no message follows.
        WingManager.Instance.updateModelDataFlag(flags);
        if (!gained) return;
        ViewHelper.DisplayMessage("翅膀解锁成功");
        SDKManager.Instance.SendPlayerAction(2, USER_LOG_ACTION.USER_LOG_ACTION_ACTIVE_WING, (int)flags, 1);
    }
}
