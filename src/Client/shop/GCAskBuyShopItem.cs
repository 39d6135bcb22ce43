/*
 * Asks the server to buy u16ShopNum pieces of one shop offer, written as ID, count and payment.
 */
namespace Qinglan;

sealed class GCAskBuyShopItem() : ClientRequest(eC2GType.C2G_AskBuyShopItem)
{
    public uint m_unShopItemID;
    public ushort u16ShopNum;
    /// <summary>1 pays with bound diamonds.</summary>
    public byte uByteStyle;

    protected override void Write(FrameWriter w) => w.U32(m_unShopItemID).U16(u16ShopNum).U8(uByteStyle);
}
