/*
 * Builds the frames for the market's lists: a player's own listings, a page of search results, and
 * counts by detailed type. Own and Page each start a frame with their own head and pass it to
 * Listings, so both describe a listing with the same fields in the same order.
 */
namespace Realm;

static class MarketMessages
{
    public static FrameWriter Own(Player player) =>
        Listings(new FrameWriter(eG2CType.G2C_NotifyConSaleItemListSelfReqResult), Market.Own(player));

    /// <param name="page">The number of the page, counted from 1. A number beyond the end gives the last page.</param>
    public static FrameWriter Page(List<Listing> found, int page)
    {
        var pages = found.Chunk(MarketRules.PageSize).ToList();
        // With no results pages.Count is 0, so page becomes 0, the lookup at index -1 yields null
        // and an empty list is sent.
        page = Math.Min(Math.Max(page, 1), pages.Count);
        var head = new FrameWriter(eG2CType.G2C_NotifyConSaleItemListFindReqResult).I32(0).U16(ushort.CreateSaturating(found.Count));
        return Listings(head.U16((ushort)page), pages.ElementAtOrDefault(page - 1) ?? []);
    }

    public static FrameWriter Counts(int category, List<KeyValuePair<int, int>> byDetailedType) =>
        new FrameWriter(eG2CType.G2C_NotifyConsaleSearchResult).U16((ushort)category).U16((ushort)byDetailedType.Count)
            .All(byDetailedType, (w, count) => w.U16((ushort)count.Key).U16(ushort.CreateSaturating(count.Value)));

    static FrameWriter Listings(FrameWriter w, IReadOnlyList<Listing> listings) => w.U16((ushort)listings.Count).All(listings, (w, listing) =>
        ItemMessages.WriteListed(w.U64(listing.Id).U32((uint)eGoldType.zuanshi).I32(listing.Price).U32(listing.Ends).U32(listing.Seller),
            place: 0, listing.Goods));
}
