using System.Xml;
using System.Xml.Linq;

namespace Qinglan;

/// <summary>Asks for the table of the shop's offers.</summary>
sealed class GCAskShopTemp() : ClientRequest(eC2GType.C2G_AskShopTemp);

sealed class GCAskBuyShopItem() : ClientRequest(eC2GType.C2G_AskBuyShopItem)
{
    public uint m_unShopItemID;
    public ushort u16ShopNum;
    /// <summary>1 if the player pays with bound diamonds.</summary>
    public byte uByteStyle;

    protected override void Write(FrameWriter w) => w.U32(m_unShopItemID).U16(u16ShopNum).U8(uByteStyle);
}

/// <summary>A message that contains a table as compressed XML.</summary>
abstract class PackedTableMessage : ServerMessage
{
    protected byte[] Packed { get; private set; } = [];

    protected override void Read(ref FrameReader r) => Packed = r.Bytes(Math.Max(0, r.I32()));

    /// <summary>The rows of the table. The list is empty if the data can't be decompressed or parsed.</summary>
    public static List<XElement> RowsOf(byte[] packed)
    {
        try
        {
            List<XElement> rows = [];
            Global.DeCompress(packed, text => rows.AddRange(XElement.Parse(text).DescendantsAndSelf("RECORDS").Take(1).Elements()));
            return rows;
        }
        catch (Exception e) when (e is InvalidDataException or XmlException)
        {
            return [];
        }
    }
}

/// <summary>The offers that the shop window lists.</summary>
[ServerMessage(eG2CType.G2C_NotifyShopTemp)]
sealed class NetShopItems : PackedTableMessage
{
    protected override void Apply()
    {
        if (Packed.Length > 0) ShopManager.Instance.TakeRows(RowsOf(Packed));
    }
}

/// <summary>Tells how much the player has bought of the limited offers, as "id,count|id,count".</summary>
[ServerMessage(eG2CType.GSNotifyShopDiscountInfo)]
sealed class GSNotifyShopDiscountInfo : ServerMessage
{
    string counts = "";

    protected override void Read(ref FrameReader r) => counts = r.Text(r.I32());

    protected override void Apply()
    {
        ShopManager.Instance.ProcessBuyCount(counts);
        Gate.Send(MsgConstant.MSG_REFRES_ITEMNUM);
    }
}
