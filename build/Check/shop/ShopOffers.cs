/*
 * Goes over the rows of three tables and reports each broken rule without stopping, so one run
 * shows all faults. The first pass judges an offer by its own cells alone. The second collects the
 * pages and currencies of the tokens, then holds each exchange offer against them.
 */
using Rules;

namespace Check;

/// <summary>Checks that an offer costs the currency of its page in the shop, and that an offer with a discount or a limit has the badge by which the
/// page shows it.</summary>
sealed class ShopOffers : Rule
{
    public override void Check(Report report)
    {
        foreach (var (id, cells) in GameTables.Table("Shop").Rows)
        {
            // A missing cell counts as 0, so an offer without discountvalue is treated as
            // discounted.
            int Number(string column) => (int?)cells.Attribute(column) ?? 0;
            int badge = Number("huodongType");
            if (CurrencyOf(Number("sort")) is { } currency && Number("ResourceType") != (int)currency)
                report.Add($"Shop.xml: offer {id} must cost currency {(int)currency} on its tab; content/tables/Shop.xml lists the tabs");
            // Badge 7 stands for discount and limit together: with discountvalue 80 and buytimes 0
            // it passes here, but fails the next check.
            if (Number("discountvalue") != 100 != (badge is 3 or 7))
                report.Add($"Shop.xml: offer {id} needs both a discountvalue and huodongType 3 or 7, or neither");
            if ((Number("buytimes") > 0) != (badge >= 4))
                report.Add($"Shop.xml: offer {id} needs both buytimes and huodongType 4 to 7, or neither");
            if (Number("buytimes") > 0 && Number("Donate") == 1)
                report.Add($"Shop.xml: offer {id} is limited, and as a gift it would arrive unbound");
        }

        var tokens = GameTables.Table("daibi").Rows.Select(row => row.Item2).ToList();
        var pages = tokens.Select(token => (int)token.Attribute("page")!).Where(page => page > 0).Order().ToList();
        // Pages 1, 2, 2 fail against 1, 2, 3. Page 0 is exempt.
        if (!pages.SequenceEqual(Enumerable.Range(1, pages.Count))) report.Add("tokens.txt: pages count from 1, without gaps or repeats");
        var homes = tokens.Select(token => (token.Attribute("page")?.Value, token.Attribute("type")?.Value)).ToHashSet();
        foreach (var (id, cells) in GameTables.Table("duihuanshangdian").Rows)
            if (!homes.Contains((cells.Attribute("Sort")?.Value, cells.Attribute("cost")?.Value)))
                report.Add($"exchange.txt: no line of tokens.txt has the page and the currency of offer {id}");
    }

    /// <summary>
    /// The arms are tried in order, so tab 7 gives shuijing. From 14 on, null switches the check
    /// off.
    /// </summary>
    static eGoldType? CurrencyOf(int tab) => tab switch
    {
        <= 5 => eGoldType.zuanshi,
        <= 9 => eGoldType.shuijing,
        <= 13 => eGoldType.gold,
        _ => null,
    };
}
