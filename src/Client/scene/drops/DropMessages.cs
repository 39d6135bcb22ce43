namespace Qinglan;

/// <summary>A drop on the ground, as the server describes it.</summary>
sealed class MapItemInfo
{
    public const int u8TeamMaxNum = 5;

    public uint u32ItemID, u32ItemType;
    /// <summary>The cell where the drop lies.</summary>
    public float fPosX, fPosZ;
    /// <summary>The server's time from which anybody may take the drop. Until then only its owners may.</summary>
    public uint u32DropTime;
    public uint[] u32RoleID = new uint[u8TeamMaxNum];
}

[ServerMessage(eG2CType.GS2G_GSNotifyMapItemShow)]
sealed class NotifyMapItemShow : ServerMessage
{
    List<MapItemInfo> drops = [];

    protected override void Read(ref FrameReader r) => drops = r.List(r.U16(), static (ref r) =>
    {
        var drop = new MapItemInfo { u32ItemID = r.U32(), u32ItemType = r.U32() };
        r.Skip(1);   // the number of items, which the ground does not show
        (drop.fPosX, drop.fPosZ, drop.u32DropTime) = (r.I32(), r.I32(), r.U32());
        foreach (ref uint owner in drop.u32RoleID.AsSpan()) owner = r.U32();
        return drop;
    });

    protected override void Apply() => drops.ForEach(DropItemManager.Instance.createDropItem);
}

[ServerMessage(eG2CType.GS2G_GSNotifyMapItemDisappare)]
sealed class NotifyMapItemDisappare : ServerMessage
{
    List<uint> drops = [];

    protected override void Read(ref FrameReader r) => drops = r.List(r.U16(), static (ref r) => r.U32());
    protected override void Apply() => drops.ForEach(DropItemManager.Instance.getDropItemData);
}

sealed class GCMapItemPickUpReq(uint _itemid) : ClientRequest(eC2GType.C2G_GCMapItemPickUpReq)
{
    protected override void Write(FrameWriter w) => w.U32(_itemid);
}

[ServerMessage(eG2CType.GS2G_GSNotifyMapItemPickUpResult)]
sealed class GSNotifyMapItemPickUpResult : ServerMessage
{
    int result;
    uint id;

    protected override void Read(ref FrameReader r) => (result, id) = (r.I32(), r.U32());

    protected override void Apply()
    {
        if (result == NetErrorMessage.Success) DropItemManager.Instance.Taken(id);
        else if (result == ResultCodes.DropGone) DropItemManager.Instance.getDropItemData(id);
        else
        {
            if (result == ResultCodes.BagFull) DropItemManager.Instance.Refused(id);
            NetErrorMessage.Show(result);
        }
    }
}
