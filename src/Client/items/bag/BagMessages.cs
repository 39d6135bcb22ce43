namespace Qinglan;

/// <summary>How many places of the bag are open.</summary>
[ServerMessage(eG2CType.GS2_NotifyCurPackUnlockProperty)]
sealed class NotifyBagInfo : ServerMessage
{
    ushort size;

    protected override void Read(ref FrameReader r) => size = r.U16();
    protected override void Apply() => BagManager.Instance.SetSize(size);
}

/// <param name="uToExtendIndex">The last place to open, counted from 0.</param>
sealed class GCAskBuyBagSize(ushort uToExtendIndex) : ClientRequest(eC2GType.ToGSFromGC_GCExtendPackageReq)
{
    protected override void Write(FrameWriter w) => w.U16(uToExtendIndex);
}

sealed class C2G_AskRankBagItems() : ClientRequest(eC2GType.C2G_AskRankBagItems);

/// <summary>Tells whether the server has sorted the bag. The new places come in a message of their own.</summary>
[ServerMessage(eG2CType.G2C_RankBagItemsResult)]
sealed class G2C_RankBagItemsResult : ServerMessage
{
    uint typeIndex;

    protected override void Read(ref FrameReader r) => typeIndex = r.U32();
    protected override void Apply() => BagManager.Instance.ReceiveRankBagResult(typeIndex);
}
