/*
 * Defines the requests and answers by which the warehouse loads, sorts and unlocks pages and moves
 * stacks. DepotManager sends the requests; an answer takes its fields from the frame in Read, and
 * Apply hands them to DepotManager, which updates its records. The fields have no names in a
 * frame, so the order of the reads and writes is the format itself.
 */
namespace Qinglan;

// In these messages the places of the bag count from 0. In most others, such as the list of the bag's items, they count from 1.

sealed class QueryDepotItemList(byte depotPage) : ClientRequest(eC2GType.C2G_GCQueryDepotItemList)
{
    protected override void Write(FrameWriter w) => w.U8(depotPage);
}

/// <summary>Brings the items on a page of the warehouse.</summary>
[ServerMessage(eG2CType.GSNotifyDepotGoodsList)]
sealed class NotifyDepotGoodsList : ServerMessage
{
    byte page;
    List<ItemStruct> items = [];

    /// <summary>
    /// One byte between the page and the 16-bit count is skipped unread; without the skip, the
    /// count and the items after it would be read one byte off.
    /// </summary>
    protected override void Read(ref FrameReader r)
    {
        page = r.U8();
        r.Skip(1);
        items = r.List(r.U16(), ItemStruct.Read);
    }

    protected override void Apply() => DepotManager.Instance.ReceivePage(page, items);
}

/// <summary>Brings the record of one piece of equipment on a page of the warehouse.</summary>
[ServerMessage(eG2CType.GSNotifyDepotEquipList)]
sealed class NotifyDepotEquipList : ServerMessage
{
    byte page;
    EquipmentStruct piece = new();

    protected override void Read(ref FrameReader r) => (page, piece) = (r.U8(), EquipmentStruct.Read(ref r));

    protected override void Apply()
    {
        // Done before the piece is stored, so that whoever takes it from DepotEquipDictionary
        // finds its attributes initialised.
        piece.InitAttribute();
        DepotManager.Instance.AddDepotEquip(piece, page);
    }
}

sealed class MoveToBag(byte depotPage, byte depotIndex, ushort itemCount) : ClientRequest(eC2GType.C2G_GCMoveToBag)
{
    protected override void Write(FrameWriter w) => w.U8(depotPage).U8(depotIndex).U16(itemCount);
}

[ServerMessage(eG2CType.GSFromGS_GSNotifyMoveToBagRet)]
sealed class NotifyMoveToBag : ServerMessage
{
    byte page, slot;
    ushort count;
    List<SIndexCount> places = [];

    protected override void Read(ref FrameReader r)
    {
        (page, slot, count) = (r.U8(), r.U8(), r.U16());
        // The count byte is read first, then that many pairs. Bag place 0 in the frame becomes 1
        // here, as ItemManager counts. An empty list tells moveToBag that the item has expired.
        places = r.List(r.U8(), static (ref r) => new SIndexCount(r.U8() + 1, r.U16()));
    }

    protected override void Apply() => DepotManager.Instance.moveToBag(page, slot, count, places);
}

sealed class MoveToDepot(byte bagIndex, byte depotPage, ushort itemCount) : ClientRequest(eC2GType.C2G_GCMoveToDepot)
{
    protected override void Write(FrameWriter w) => w.U8(bagIndex).U8(depotPage).U16(itemCount);
}

[ServerMessage(eG2CType.GSFromGS_GSNotifyMoveToDepotRet)]
sealed class NotifyMoveToDepot : ServerMessage
{
    byte place, page;
    ushort count;
    List<SIndexCount> slots = [];

    protected override void Read(ref FrameReader r)
    {
        (place, page, count) = (r.U8(), r.U8(), r.U16());
        // These are warehouse slots, which count from 0 on both sides, so unlike bag places they
        // are taken as they come.
        slots = r.List(r.U8(), static (ref r) => new SIndexCount(r.U8(), r.U16()));
    }

    protected override void Apply()
    {
        // Bag place 0 in the frame is place 1 for moveToDepot.
        DepotManager.Instance.moveToDepot(place + 1, page, count, slots);
        Gate.Send(MsgConstant.MSG_DEPOT_HIDE_BG);
    }
}

sealed class RequestUnLockDepotPage(ushort page) : ClientRequest(eC2GType.C2G_GCRequestUnLockDepotPage)
{
    protected override void Write(FrameWriter w) => w.U16(page);
}

[ServerMessage(eG2CType.G2C_GSNotifyUnlockDepotRes)]
sealed class NotifyUnlockDepotRes : ServerMessage
{
    byte lastOpenPage;

    protected override void Read(ref FrameReader r) => lastOpenPage = r.U8();
    protected override void Apply() => DepotManager.Instance.ReceiveUnlock(lastOpenPage);
}

sealed class RequestZhengliDepot(ushort page) : ClientRequest(eC2GType.C2G_GCRequestDepotArrange)
{
    protected override void Write(FrameWriter w) => w.U16(page);
}
