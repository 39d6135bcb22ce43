/*
 * Takes the resale price of each item from the Item table, then converts the offers of two shop
 * tables to gold and reports those that cost less than their item brings.
 */
using Rules;

namespace Check;

/// <summary>Nothing that money buys may be sold from the bag for more gold than it has cost.</summary>
sealed class ResaleProfits : Rule
{
    public override void Check(Report report)
    {
        // Only the first row of an ID counts, as ToDictionary throws on a duplicate key.
        var resale = GameTables.Table("Item").Rows.DistinctBy(row => row.Item1)
            .ToDictionary(row => $"{row.Item1}", row => (int?)row.Item2.Attribute("SiliverPrice") ?? 0);
        CheckOffers("Shop", "itemID", "ResourceType");
        CheckOffers("duihuanshangdian", "ItemID", "cost");

        void CheckOffers(string table, string itemColumn, string currencyColumn)
        {
            foreach (var (id, cells) in GameTables.Table(table).Rows)
            {
                var currency = (eGoldType)((int?)cells.Attribute(currencyColumn) ?? 0);
                // Offers in a currency without a rate to gold are skipped.
                if ((currency == eGoldType.gold ? 1 : ExchangeRate.Between(currency, eGoldType.gold)?.PerUnit) is not { } rate) continue;
                // The division drops the fraction: 15 at 90 percent gives 1350 / 100 = 13.
                long price = ((long?)cells.Attribute("ResourceNum") ?? 0) * ((int?)cells.Attribute("discountvalue") ?? 100) / 100;
                int paidBack = resale.GetValueOrDefault(cells.Attribute(itemColumn)?.Value ?? "");
                if (paidBack > price * rate) report.Add($"{table}.xml: offer {id} costs {price * rate} gold, and its item sells for {paidBack}");
            }
        }
    }
}
