/*
 * Carries red packets between client and server. Write and Read fix the byte layout, so the order
 * and width of the fields must match the server's. A server message is first read into fields;
 * Apply then updates RedPapperManager or sends notifications, which RedPapperMediator passes to
 * the view. A list may be spread over several messages: their packets are collected until one has
 * finish set, and only then is the list rebuilt and drawn.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>
/// The shares come before the amount here, while SendAskActiveRedPacket takes them the other way
/// round.
/// </summary>
sealed class GCAskActiveRedPacket(eRed_Papper_Type u8RedType, byte u8totalNumber, uint u32totalAmount, string beatitudeStr)
    : ClientRequest(eC2GType.C2G_GCAskActiveRedPacket)
{
    protected override void Write(FrameWriter w) =>
        w.U8((byte)u8RedType).U8(u8totalNumber).U32(u32totalAmount).Text(beatitudeStr, RedPapperVo.BlessingWidth);
}

sealed class GCAskReturnRedPacketType(eRed_Papper_Type u8RedType, ulong u64OverdueId) : ClientRequest(eC2GType.C2G_GCAskRedPapperList)
{
    protected override void Write(FrameWriter w) => w.U8((byte)u8RedType).U64(u64OverdueId);
}

sealed class GCAskLootRedPapper(eRed_Papper_Type u8Type, ulong u64Index) : ClientRequest(eC2GType.C2G_GCAskLootRedPapper)
{
    protected override void Write(FrameWriter w) => w.U8((byte)u8Type).U64(u64Index);
}

sealed class GCAskRedPapperFact(eRed_Papper_Type u8Type, ulong u64Index) : ClientRequest(eC2GType.C2G_GCAskRedPapperFact)
{
    protected override void Write(FrameWriter w) => w.U8((byte)u8Type).U64(u64Index);
}

/// <summary>Brings red packets of one kind, and the ID of at most one from which the player has taken his share.</summary>
[ServerMessage(eG2CType.G2C_NotifyRedPapperList)]
sealed class NotifyRedPapperList : ServerMessage
{
    bool finish;
    eRed_Papper_Type type;
    /// <summary>Packets with a smaller id have expired.</summary>
    ulong overdueId;
    List<RedPapperVo> packets = [];
    List<ulong> received = [];

    protected override void Read(ref FrameReader r)
    {
        (finish, type) = (r.U8() == 1, (eRed_Papper_Type)r.U8());
        // The count is one byte, so one message brings at most 255 packets.
        var (count, hasReceived) = (r.U8(), r.Bool());
        overdueId = r.U64();
        packets = r.List(count, RedPapperVo.Read);
        received = hasReceived ? [r.U64()] : [];
    }

    protected override void Apply()
    {
        var manager = RedPapperManager.Instance;
        // Expired packets go first, then the new ones come in; a packet whose ID is already held
        // replaces the old entry.
        manager.RemoveOverdueRedPapper(type, overdueId);
        foreach (var packet in packets) manager.AddRedPapper(packet, type);
        if (!finish) return;
        manager.SetRedPapperList(type, received);
        Gate.Send(MSG_DISPLAY_RED_PAPPER_LIST);
    }
}

/// <summary>The result of the player's attempt to take a share of a packet.</summary>
[ServerMessage(eG2CType.G2C_NotifyRedPacketAmount)]
sealed class NotifyRedPacketAmount : ServerMessage
{
    bool success;
    eRed_Papper_Type type;
    ulong id;
    uint amount;
    byte state;

    protected override void Read(ref FrameReader r)
    {
        (success, type, id) = (r.Bool(), (eRed_Papper_Type)r.U8(), r.U64());
        // A failure is read without amount and state; they stay 0, and Apply does not use them
        // then.
        if (success) (amount, state) = (r.U32(), r.U8());
    }

    protected override void Apply()
    {
        if (success)
        {
            Gate.Send(MSG_RED_PAPPER_SHOW_DRAW_INFO, amount);
            RedPapperManager.Instance.RefreshRedPapperItem(type, id, state);
        }
        else
        {
            ViewHelper.DisplayMessageLanguage("eRed_Papper_Not_Have_Item");
            // The packet is dropped from the held ones, and if it was there, Delete also has the
            // list redrawn.
            RedPapperManager.Instance.RemoveRedPapper(id, type);
        }
    }
}

/// <summary>Tells how much each player has taken from a packet.</summary>
[ServerMessage(eG2CType.G2C_NotifyRedPacketNameList)]
sealed class NotifyRedPacketNameList : ServerMessage
{
    RedPapperHistoryVo? history;

    /// <summary>
    /// C# evaluates the arguments from left to right, so they stand in wire order, with the count
    /// byte just before its entries.
    /// </summary>
    protected override void Read(ref FrameReader r) => history = new(r.U64(), (eRed_Papper_Type)r.U8(), r.U32(), r.List(r.U8(), FactVo.Read));
    protected override void Apply() => Gate.Send(MSG_RED_PAPPER_DISPLAY_HISTORY_INFO, history);
}
