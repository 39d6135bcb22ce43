using System.IO.Compression;
using System.Text;
using System.Xml.Linq;

namespace Realm;

static class ShopMessages
{
    /// <summary>The terms of each offer. The client knows everything else about the offers from its own table.</summary>
    public static FrameWriter Offers(Player player) => Packed(eG2CType.G2C_NotifyShopTemp, OffersFor(player).Select(offer => Row(
        ("ID", offer.Id), ("sort", offer.Tab), ("itemID", offer.ItemId), ("ResourceType", (int)offer.Currency),
        ("ResourceNum", offer.ListPrice), ("discountvalue", offer.Percent), ("MaxNum", offer.MaxNum), ("buytimes", offer.Limit))));

    /// <summary>Returns the shop's offers, without fashions for the other sex.</summary>
    static IEnumerable<ShopRow> OffersFor(Player player) => player.Server.Rows<ShopRow>()
        .Where(offer => Item.Of(player.Server, offer.ItemId)?.Type != eItemType.eFashionCloth || Terms.Suits(player.Role, offer.ItemId));

    public static FrameWriter HonourPrices(Server server) => Packed(eG2CType.G2C_NotifyHonorShop,
        server.Rows<HonourOffer>().Select(offer => Row(("ID", offer.Id), ("itemID", offer.ItemId), ("honorPrice", offer.Price), ("type", offer.Tab))));

    /// <summary>How many pieces of each limited offer the player has bought. Counts of 0 are sent too, as the client would otherwise keep the old
    /// count.</summary>
    public static FrameWriter BoughtCounts(Player player)
    {
        var limited = player.Server.Rows<ShopRow>().Where(offer => offer.Limit > 0);
        byte[] text = Encoding.UTF8.GetBytes(string.Join('|', limited.Select(offer => $"{offer.Id},{player.Counters[offer.Bought]}")));
        return new FrameWriter(eG2CType.GSNotifyShopDiscountInfo).I32(text.Length).Bytes(text);
    }

    static XElement Row(params (string Column, long Value)[] cells) => new("Row", cells.Select(cell => new XAttribute(cell.Column, cell.Value)));

    static FrameWriter Packed(eG2CType id, IEnumerable<XElement> rows)
    {
        var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            zlib.Write(Encoding.UTF8.GetBytes(new XElement("RECORDS", rows).ToString(SaveOptions.DisableFormatting)));
        return new FrameWriter(id).I32((int)packed.Length).Bytes(packed.ToArray());
    }
}
