namespace Qinglan;

// The honour shop has no window in the client: scripts show it and buy from it.

enum eHonorItemType { noItem, equip, tools, diamond, other }

sealed class HonorItem
{
    public uint id, itemID, hornorLvlLimit, itemPrice;
    public string itemName = "";
    public eHonorItemType type;
    public int sortPlace, limitNum;
}

sealed class HonorLevel
{
    public uint id, needHonor;
    public int level;
    public string name = "";
}

sealed class GCAskHonorShopInfo() : ClientRequest(eC2GType.C2G_AskHonorShopInfo);

sealed class GCAskBuyHonorItem() : ClientRequest(eC2GType.C2G_AskBuyHonorItem)
{
    public uint productID;

    public byte[] ToBytes(uint id)
    {
        productID = id;
        return ToBytes();
    }

    protected override void Write(FrameWriter w) => w.U32(productID);
}

/// <summary>The prices, in rows with "ID" and "honorPrice". Only scripts read them.</summary>
[ServerMessage(eG2CType.G2C_NotifyHonorShop)]
sealed class GSNotifyShopInfo : PackedTableMessage;
