namespace Check;

/// <summary>Checks that the tables of recharging and welfare have the IDs that their windows need, and no more rows than these can show.</summary>
sealed class RechargeRows : Rule
{
    /// <summary>Tables whose IDs are indexes in a list or bits of a mask, with the highest possible ID.</summary>
    static readonly (string Table, int Most)[] numbered =
    [
        ("ReCharge", 31), ("level_award", 31), ("power_award", 31), ("online_reward", 31), ("month_award", 31), ("leijiqiandao_award", 5),
        ("seven_day_award", 7), ("endowment_insurance", 19), ("leijichongzhi", 19), ("firstchirge_display", 3), ("on_sale_gift", 6),
    ];

    public override void Check(Report report)
    {
        foreach (var (table, most) in numbered)
            if (!CountsFrom(1, table) || Column(table, "ID").Count > most) report.Add($"{table}.xml: the IDs count from 1, without gaps, to at most {most}");
        if (!CountsFrom(0, "VIP") || Column("VIP", "ID").Count != 11) report.Add("VIP.xml needs the levels 0 to 10");
        if (Column("ReCharge", "show").Count(group => group == "1") != 3) report.Add("ReCharge.xml needs exactly three daily packs (show 1)");
        if (Column("ReCharge", "firstAwd").Count(extra => extra != "0") > 9) report.Add("ReCharge.xml: at most nine products can have a firstAwd");
        if (Column("SingleRecharge", "maxTimes").Sum(int.Parse) > 30) report.Add("SingleRecharge.xml: the client hears of at most 30 recharges");
        foreach (string code in Column("GiftCode", "Code").Where(code => code.Length is not (3 or 4 or 18)))
            report.Add($"GiftCode.xml: {code} cannot be typed: a code has 3, 4 or 18 characters");
        CheckFirstGift(report);
    }

    /// <summary>Checks that the two tables with the gift for the first recharge name the same items, as only one of them is used when the gift is
    /// given.</summary>
    static void CheckFirstGift(Report report)
    {
        var promised = Column("ReCharge", "firstItem")[0].Split('|').Select(triple => triple[..triple.LastIndexOf(',')]).ToList();
        foreach (var (career, cells) in GameTables.Table("firstchirge_display").Rows)
            foreach (string missing in promised.Except(cells.Attributes().Select(cell => cell.Value)))
                report.Add($"firstchirge_display.xml: row {career} lacks {missing}, which row 1 of ReCharge.xml promises");
    }

    static bool CountsFrom(int first, string table) => Column(table, "ID").Select(int.Parse).Order().Index().All(id => id.Item == first + id.Index);

    static List<string> Column(string table, string name) => [.. GameTables.Table(table).Rows.Select(row => row.Item2.Attribute(name)?.Value ?? "")];
}
