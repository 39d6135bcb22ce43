namespace Qinglan;

/// <summary>Something to gather that the server has put into the map: its number, its row and its cell.</summary>
sealed record NetCollectItem(uint u32ObjectID, uint u32TypeID, int nPosX, int nPosZ);

[ServerMessage(eG2CType.GS2G_NotifyMapNpcShow)]
sealed class GSNotifyCollectionAppear : ServerMessage
{
    NetCollectItem item = null!;

    protected override void Read(ref FrameReader r) => item = new(r.U32(), r.U32(), r.I32(), r.I32());
    protected override void Apply() => LoadMMOObjects.Instance.AddCollectionObj(item);
}

[ServerMessage(eG2CType.GS2G_NotifyMapNpcDisappare)]
sealed class GSNotifyCollectionDisappear : ServerMessage
{
    List<int> ids = [];

    protected override void Read(ref FrameReader r) => ids = r.List(r.U16(), static (ref id) => id.I32());

    protected override void Apply()
    {
        LoadMMOObjects.Instance.collectMessages.RemoveAll(waiting => ids.Contains((int)waiting.u32ObjectID));
        ids.ForEach(CollectionManager.Instance.destroyItemCollection);
    }
}

/// <summary>Asks to gather something. The numbers are those of the server's thing and its item, or 0 and the row of a task's thing.</summary>
sealed class GCAskMapDynNpcCollect(uint u32NpcID, uint u32NpcInstanceID) : ClientRequest(eC2GType.C2G_GCMapDynNpcCollectReq)
{
    protected override void Write(FrameWriter w) => w.U32(u32NpcID).U32(u32NpcInstanceID);
}

[ServerMessage(eG2CType.GS2G_NotifyMapDynNpcCollectRes)]
sealed class GSNotifyMapDynNpcCollect : ServerMessage
{
    public int u32Result, u32NpcID;

    protected override void Read(ref FrameReader r)
    {
        u32Result = r.I32();
        if (u32Result >= 0) u32NpcID = r.I32();
    }

    protected override void Apply()
    {
        if (u32Result >= 0) CollectionManager.Instance.Gathered(u32NpcID);
        else if (u32Result == ResultCodes.NoTaskToGather) ViewHelper.DisplayMessageLanguage("eCollect_NoTask");
    }
}
