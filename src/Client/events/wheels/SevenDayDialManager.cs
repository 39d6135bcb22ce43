namespace Qinglan;

/// <summary>Keeps the prizes of three wheels, and the item that the last draw on any of them has won.</summary>
sealed class SevenDayDialManager
{
    public const uint Mirror = 1, Boss = 2;

    public static SevenDayDialManager Instance => One<SevenDayDialManager>.Instance;

    /// <summary>The prizes of the welfare hub's lucky wheel, of the magic mirror's wheel and of the bosses' wheel.</summary>
    public readonly List<IdStruct> dialList = [], bosList = [], bossList = [];
    /// <summary>The wheel that the window shows, the magic mirror's or the bosses'; 0 once the player has turned it.</summary>
    public uint num;
    /// <summary>The item that the player has won; 0 until the server has answered the draw.</summary>
    public int ItemAwardId;

    /// <summary>The table of the lucky wheels. It is empty unless a script fills it.</summary>
    public Dictionary<int, ItemLucky> LuckyWheel { get; } = [];
    public readonly List<ItemLucky> FuliItemLucky = [], BossItemLucky = [], NpcItemLucky = [];

    /// <summary>Sorts the rows of the table by their wheel, which the first two digits of a row's ID name.</summary>
    public void SortLuckyWheel()
    {
        if (FuliItemLucky.Count > 0) return;
        foreach (var (digits, rows) in new[] { ("11", FuliItemLucky), ("12", BossItemLucky), ("13", NpcItemLucky) })
            rows.AddRange(LuckyWheel.Values.Where(row => $"{row.id}".StartsWith(digits, StringComparison.Ordinal)));
    }
}
