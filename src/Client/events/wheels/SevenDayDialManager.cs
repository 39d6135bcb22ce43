namespace Qinglan;

/// <summary>The prizes of three wheels, and what the last draw on any of them has won.</summary>
sealed class SevenDayDialManager
{
    public const uint Mirror = 1, Boss = 2;

    public static SevenDayDialManager Instance => One<SevenDayDialManager>.Instance;

    /// <summary>Of the hub's lucky wheel, the magic mirror's and the bosses'.</summary>
    public readonly List<IdStruct> dialList = [], bosList = [], bossList = [];
    /// <summary>Which of the last two the window shows; 0 once it has landed.</summary>
    public uint num;
    /// <summary>0 until the server has answered the draw.</summary>
    public int ItemAwardId;

    /// <summary>Empty unless a script brings the table.</summary>
    public Dictionary<int, ItemLucky> LuckyWheel { get; } = [];
    public readonly List<ItemLucky> FuliItemLucky = [], BossItemLucky = [], NpcItemLucky = [];

    /// <summary>The first two digits of a row's id name its wheel.</summary>
    public void SortLuckyWheel()
    {
        if (FuliItemLucky.Count > 0) return;
        foreach (var (digits, rows) in new[] { ("11", FuliItemLucky), ("12", BossItemLucky), ("13", NpcItemLucky) })
            rows.AddRange(LuckyWheel.Values.Where(row => $"{row.id}".StartsWith(digits, StringComparison.Ordinal)));
    }
}
