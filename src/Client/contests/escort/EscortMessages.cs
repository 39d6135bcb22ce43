/*
 * Exchanges the messages of the escort with the server. The request classes write their values
 * into a frame in a fixed order. The answer classes take a frame apart in Read, keep the values in
 * fields, and use them in Apply, so Read has to run first. Most of the answers end in
 * ChargeDartManager, which keeps the state of the escort, while GSAssetTypeTopShow only builds a
 * text for the player. EscortAnswers lists the actions that belong to two kinds of dialog.
 */
namespace Qinglan;

/// <param name="n8Ticket">True to pay with a token.</param>
sealed class GCConvoyRefreshReq(bool n8Ticket) : ClientRequest(eC2GType.C2G_GCConvoyRefreshReq)
{
    const short bagIndex = 1;

    protected override void Write(FrameWriter w) => w.I16(bagIndex).Bool(n8Ticket);
}

sealed class GCConvoyGetReq(FairyType typeConvoy, byte quality) : ClientRequest(eC2GType.C2G_GCConvoyGetReq)
{
    /// <summary>
    /// Goes out as the first byte of the request, before the type and the quality, so it must be
    /// written although it does not vary.
    /// </summary>
    const byte useDouble = 0;

    protected override void Write(FrameWriter w) => w.U8(useDouble).U8((byte)typeConvoy).U8(quality);
}

sealed class GCConvoySubmitReq() : ClientRequest(eC2GType.C2G_GCConvoySubmitReq);
sealed class GCConvoyGiveUpReq() : ClientRequest(eC2GType.C2G_GCConvoyGiveUpReq);

/// <summary>Tells the server that the player follows another player's call for help with an escort.</summary>
sealed class GCConvoyHelp(uint u32HelpRoleId, uint uMapId, int nX, int nZ) : ClientRequest(eC2GType.C2G_GCConvoyHelp)
{
    protected override void Write(FrameWriter w) => w.U32(u32HelpRoleId).U32(uMapId).I32(nX).I32(nZ);
}

[ServerMessage(eG2CType.G2C_GSConvoyRefreshRes)]
sealed class ConvoyRefreshRes : ServerMessage
{
    int result;
    byte quality, refreshCount;

    /// <summary>
    /// The right side of the tuple is evaluated from left to right, so the order of these calls is
    /// the order of the fields in the frame.
    /// </summary>
    protected override void Read(ref FrameReader r) => (result, quality, refreshCount) = (r.I32(), r.U8(), r.U8());
    protected override void Apply() => ChargeDartManager.Instance.refreshView(result, quality, refreshCount);
}

[ServerMessage(eG2CType.G2C_GSConvoyGetRes)]
sealed class ConvoyGetRes : ServerMessage
{
    int result;
    byte pathline, convoyCount;
    uint endTime;

    protected override void Read(ref FrameReader r)
    {
        result = r.I32();
        // The call has to stay, as it moves the reader on by one byte; without it pathline would
        // receive the quality.
        r.U8();   // the cart's quality, which is not used here
        pathline = r.U8();
        convoyCount = r.U8();
        endTime = r.U32();
    }

    protected override void Apply()
    {
        ChargeDartManager.close();
        // Stored before the two calls below, so that whatever they refresh can already use the new
        // time.
        ChargeDartManager.Instance.ConvoyEndTime = endTime;
        ChargeDartManager.Instance.updateConvoyGetRes(result, pathline, convoyCount);
        EDispatcher.GetInstance().OnActiveNoticeChange();
    }
}

[ServerMessage(eG2CType.G2C_GSConvoySubmitRes)]
sealed class SConvoySubmitRes : ServerMessage
{
    int result;

    protected override void Read(ref FrameReader r) => result = r.I32();
    protected override void Apply() => ChargeDartManager.Instance.updateSubmitRes(result);
}

/// <summary>Gives another player a cart that follows him, or removes it.</summary>
[ServerMessage(eG2CType.G2C_GSBuffUpdate)]
sealed class GSBuffUpdate : ServerMessage
{
    const byte eRoleBuffType_Convoy = 1;

    uint role;
    List<(byte Kind, byte Quality)> buffs = [];

    /// <summary>
    /// The byte after the role is the number of buffs, and each buff takes two bytes. A frame with
    /// two buffs thus holds the role, the byte 2 and four more bytes.
    /// </summary>
    protected override void Read(ref FrameReader r) => (role, buffs) = (r.U32(), r.List(r.U8(), (ref FrameReader r) => (r.U8(), r.U8())));

    protected override void Apply()
    {
        // An update for a player who is not found here is dropped.
        if (PlayerManager.Instance.getPlayerOther((int)role) is not { } player) return;
        // The entry (1, 3) creates a cart of quality 3, (1, 0) removes the cart, and (2, 3) is
        // passed over because of its kind. An empty list changes nothing, so a removal needs an
        // entry with quality 0.
        foreach (var (_, quality) in buffs.Where(buff => buff.Kind == eRoleBuffType_Convoy))
            if (quality != 0) ChargeDartManager.createFairy(player, quality);
            else ChargeDartManager.Instance.destroyFairy(player);
    }
}

/// <summary>Tells the player what a robbery has cost him or brought him.</summary>
[ServerMessage(eG2CType.GS_GSAssetTypeTopShow)]
sealed class GSAssetTypeTopShow : ServerMessage
{
    const ushort WasRobbed = 1, HasRobbed = 2;

    ushort notice;
    List<(eGoldType Kind, uint Amount)> assets = [];

    protected override void Read(ref FrameReader r) =>
        (notice, assets) = (r.U16(), r.List(r.U8(), (ref FrameReader r) => ((eGoldType)r.U8(), r.U32())));

    protected override void Apply()
    {
        // The pieces keep the order of the frame and are not summed: gold entries of 500 and 20
        // give "500金币,20金币,". Without assets the list is an empty text.
        string list = string.Concat(assets.Select(asset => asset.Kind switch
        {
            eGoldType.gold => $"{asset.Amount}金币,",
            eGoldType.shuijing => ViewHelper.FormatLanguage("{0}水晶,", asset.Amount),
            _ => ",",
        }));
        ViewHelper.DisplayMessage(notice switch
        {
            WasRobbed => "镖车被劫，损失了" + list,
            HasRobbed => "劫镖成功，你获得了" + list,
            _ => "",
        });
    }
}

sealed class EscortAnswers : Entries<DialogAnswer>
{
    /// <summary>
    /// eTeamConGiveUp leads straight to ChargeDartManager, whereas eGuidConGiveUp goes through a
    /// script action.
    /// </summary>
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eTeamConGiveUp, ChargeDartManager.TeamConvoyGiveUp),
        new(eDialogSureType.eGuidConGiveUp, () => LuaAction.sendAction(LuaAction.ACTION_DROP_BANGPAI, 0, 0)),
    ];
}
