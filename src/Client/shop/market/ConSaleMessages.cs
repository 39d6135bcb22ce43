/*
 * Defines what the client and the server tell each other about the market. A request writes its
 * fields in a fixed order and width, which must match what the server reads. An answer is first
 * parsed by Read into fields, and then Apply hands them to ConSaleManager, which updates its lists
 * and notifies the window. The four results of listing, taking down, relisting and buying share
 * ConSaleResult and differ only in their operation.
 */
using static Qinglan.ConSaleManager;

namespace Qinglan;

/// <summary>
/// The money is the price of all pieces together, not of one.
/// </summary>
sealed class GCAskItemGrouding(ushort u16BagPos, ushort u16ItemNum, uint u32SalesMoney) : ClientRequest(eC2GType.C2G_ConSaleItemGrounding)
{
    protected override void Write(FrameWriter w) => w.U16(u16BagPos).U16(u16ItemNum).U32(u32SalesMoney);
}

sealed class GCAskItemDown(ulong u64ConSaleItemID) : ClientRequest(eC2GType.C2G_ItemtakeDown)
{
    protected override void Write(FrameWriter w) => w.U64(u64ConSaleItemID);
}

sealed class GCAskItemUpdate(ulong u64ConSaleItemID, uint u32SalesMoney) : ClientRequest(eC2GType.C2G_DownItemUpdate)
{
    protected override void Write(FrameWriter w) => w.U64(u64ConSaleItemID).U32(u32SalesMoney);
}

/// <summary>
/// askItemBuy gives only the listing's ID, so the item ID goes out as 0.
/// </summary>
sealed class GCAskDownItemBuy(ulong u64ConSaleItemID, uint u32ItemID = 0) : ClientRequest(eC2GType.C2G_DownItemBuy)
{
    protected override void Write(FrameWriter w) => w.U64(u64ConSaleItemID).U32(u32ItemID);
}

sealed class GCAskItemListSelfReq() : ClientRequest(eC2GType.C2G_SaleItemListSelfReq);

/// <summary>Searches the market. If a search index is set but no items, the server instead counts the listings of that category.</summary>
sealed class GCAskItemListFindReq() : ClientRequest(eC2GType.C2G_SaleItemListFindReq)
{
    /// <summary>1 to find items of any detailed type.</summary>
    public byte ignoreOption;
    /// <summary>
    /// ConSaleManager reuses one request, so values stay set between sends. A category search
    /// resets searchIndex to 0; a search by name may leave it set, since its item IDs keep the
    /// request from being a count.
    /// </summary>
    public uint searchIndex, eItemCate = 1, eEquipPart;
    public ushort u16DetType, u16MinLevel = 1, u16MaxLevel = 1, u16Quality;
    public int nCareerID;
    public List<uint> u32MatchItemID = [];

    /// <summary>
    /// The number of items is written in 16 bits just before the IDs, so the list must not exceed
    /// 65535 entries.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U8(ignoreOption).U32(searchIndex).U32(eItemCate).U16(u16DetType)
        .U16(u16MinLevel).U16(u16MaxLevel).U16(u16Quality).I32(nCareerID).U32(eEquipPart)
        .U16((ushort)u32MatchItemID.Count).All(u32MatchItemID, static (w, id) => w.U32(id));
}

/// <summary>
/// No filters are sent along, only the page. commonDeal keeps it between 1 and TotalPage.
/// </summary>
sealed class GCAskItemListGetPageReq(ushort u16PageIndex) : ClientRequest(eC2GType.C2G_SaleItemListGetPageReq)
{
    protected override void Write(FrameWriter w) => w.U16(u16PageIndex);
}

/// <summary>The result of a request that the player has sent to the market.</summary>
abstract class ConSaleResult(op operation) : ServerMessage
{
    int result;

    protected override void Read(ref FrameReader r) => result = r.I32();

    protected override void Apply()
    {
        // After a 0, commonDeal requests the player's listings again, except for a purchase, which
        // clears the selection whatever the result. It reports a full bag itself; showErrorMessage
        // covers the market's own error codes and stays silent for others.
        Instance.commonDeal(operation, result);
        Instance.showErrorMessage(result);
    }
}

[ServerMessage(eG2CType.G2C_NotifyConSaleItemGroundingResult)]
sealed class NotifyConSaleItemGroundingResult() : ConSaleResult(op.grounding);

[ServerMessage(eG2CType.G2C_NotifyConSaleItemtakeDownResult)]
sealed class NotifyConSaleItemtakeDownResult() : ConSaleResult(op.down);

[ServerMessage(eG2CType.G2C_NotifyConSaleItemUpdateResult)]
sealed class NotifyConSaleItemUpdateResult() : ConSaleResult(op.reGrounding);

[ServerMessage(eG2CType.G2C_NotifyConSaleItemListBuyResult)]
sealed class NotifyConSaleItemListBuyResult() : ConSaleResult(op.buyResult);

/// <summary>Brings the player's own listings.</summary>
[ServerMessage(eG2CType.G2C_NotifyConSaleItemListSelfReqResult)]
sealed class NotifyConSaleItemListSelfReqResult : ServerMessage
{
    List<ConSaleVo> listings = [];

    protected override void Read(ref FrameReader r) => listings = r.List(r.U16(), ConSaleVo.Read);
    /// <summary>
    /// The answer replaces the whole list, so it must contain all of the player's listings.
    /// </summary>
    protected override void Apply() => Instance.updateSelfSaleData(listings);
}

/// <summary>Brings one page of the results of a search.</summary>
[ServerMessage(eG2CType.G2C_NotifyConSaleItemListFindReqResult)]
sealed class NotifyConSaleItemListFindReqResult : ServerMessage
{
    int result;
    ushort total, page;
    List<ConSaleVo> listings = [];

    protected override void Read(ref FrameReader r)
    {
        result = r.I32();
        total = r.U16();
        page = r.U16();
        listings = r.List(r.U16(), ConSaleVo.Read);
    }

    protected override void Apply()
    {
        // The server's data names only the seller, so ownership is worked out here, before
        // updateTradeData announces the list. Without a character the comparison with null is
        // false, which gives 0.
        foreach (var listing in listings) listing.IsSelfSale = listing.RoleID == CharacterPlayer.character_property?.getRoleID() ? 1 : 0;
        // The server sends the total of listings, while the manager keeps the number of pages. The
        // old page is replaced and its selection cleared even if the result is an error, which is
        // reported afterwards.
        Instance.updateTradeData(listings, (ushort)ViewHelper.MaxPage(MAX_NUM, total), page);
        Instance.showErrorMessage(result);
    }
}

/// <summary>Brings the number of listings for each detailed type of a category.</summary>
[ServerMessage(eG2CType.G2C_NotifyConsaleSearchResult)]
sealed class NotifyConsaleSearchResult : ServerMessage
{
    int category;
    List<(int Type, int Count)> counts = [];

    /// <summary>
    /// Tuple parts are evaluated from left to right, so the category is read first, then the number
    /// of pairs, then each type with its count.
    /// </summary>
    protected override void Read(ref FrameReader r) =>
        (category, counts) = (r.U16(), r.List(r.U16(), static (ref r) => ((int)r.U16(), (int)r.U16())));

    protected override void Apply()
    {
        // ToDictionary throws on a repeated key, so only the first count of a type is kept: (1, 7)
        // and (1, 9) give 7 for type 1. The counts are stored before the notification, so its
        // handler finds the new ones.
        Instance.tradeItemNumList = counts.DistinctBy(count => count.Type).ToDictionary();
        Gate.Send(MsgConstant.MSG_CHOSSE_TRADETYPE, category);
    }
}
