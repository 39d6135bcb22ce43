/*
 * Reads the goods of the guild's shop for GuildManager, holding each price both as plain fields
 * and as a GoldValue.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the shop of the guild sells.</summary>
sealed class DataReadGuildShop() : TableReader<GuildShopVo>(columns, GuildManager.Instance.XmlGuildShop)
{
    /// <summary>
    /// The chained assignments store currency and amount twice: "50" in "ResourceNum" sets
    /// ResourceNum and ConsumePrice.Value to 50. Later code that changes one copy must change the
    /// other.
    /// </summary>
    static readonly Columns<GuildShopVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "name", (row, text) => row.Name = text },
        { "itemNum", (row, text) => row.DisplayId = Int(text) },
        { "itemID", (row, text) => row.ItemId = Int(text) },
        { "getItemNum", (row, text) => row.BuyCount = Int(text) },
        { "GongHuiShopLv", (row, text) => row.SellGuildLevel = Int(text) },
        { "ResourceType", (row, text) => row.ConsumePrice.Type = row.SellMoneyType = (eGoldType)Int(text) },
        { "ResourceNum", (row, text) => row.ConsumePrice.Value = row.ResourceNum = Int(text) },
    };
}

sealed class GuildShopVo
{
    public int Id, ResourceNum, CurBuyCount, SellPrice, DisplayId, ItemId, BuyCount;
    public string Name = "";
    public eGoldType SellMoneyType;
    /// <summary>The guild's level from which the item is sold.</summary>
    public int SellGuildLevel;
    /// <summary>
    /// Created with the row, so the two price columns can fill it in either order.
    /// </summary>
    public readonly GoldValue ConsumePrice = new();
}
