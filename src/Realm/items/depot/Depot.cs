namespace Realm;

/// <summary>A role's warehouse. Pages count from 0.</summary>
[Saved("depot")]
sealed class Depot
{
    /// <summary>The unlocked pages.</summary>
    public List<ItemStore> Pages { get; set; } = [NewPage()];

    public int LastOpenPage => Pages.Count - 1;

    public static ItemStore NewPage() => new() { Size = BagRules.PlacesOfDepotPage };

    /// <summary>The page with this number; null if it is locked.</summary>
    public ItemStore? Page(int page) => Pages.ElementAtOrDefault(page);
}

/// <summary>A page of the warehouse, counted from 1.</summary>
/// <param name="Cost">The currency, then the amount.</param>
[Table("Depot")]
sealed record DepotPageRow(int[] Cost);
