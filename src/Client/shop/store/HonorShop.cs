/*
 * Holds the data and messages of the honour shop. The client asks for the offers or buys one by
 * ID, and GSNotifyShopInfo turns the rows of the server's answer into HonorItem objects for the
 * window.
 */
using System.Xml.Linq;

namespace Qinglan;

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

    /// <summary>
    /// Stores the ID first, because Write takes it from the field.
    /// </summary>
    public byte[] ToBytes(uint id)
    {
        productID = id;
        return ToBytes();
    }

    protected override void Write(FrameWriter w) => w.U32(productID);
}

/// <summary>Brings the offers of the honour shop, and opens its window.</summary>
[ServerMessage(eG2CType.G2C_NotifyHonorShop)]
sealed class GSNotifyShopInfo : PackedTableMessage
{
    protected override void Apply()
    {
        var stock = RowsOf(Packed).ConvertAll(row => new HonorItem
        {
            id = Number(row, "ID"), itemID = Number(row, "itemID"), itemPrice = Number(row, "honorPrice"), type = (eHonorItemType)Number(row, "type"),
        });
        // An answer without rows opens no window.
        if (stock.Count > 0) UIManager.Instance.openWindowUI(HonorShopView.Window, stock);
    }

    /// <summary>
    /// A missing, negative or non-numeric cell becomes 0, so the row stays in the list; a type of 0
    /// means noItem.
    /// </summary>
    static uint Number(XElement row, string cell) => uint.TryParse(row.Attribute(cell)?.Value, out uint number) ? number : 0;
}
