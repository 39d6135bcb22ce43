namespace Realm;

/// <summary>A role's warehouse. Pages count from 0.</summary>
[Saved("depot")]
sealed class Depot
{
    /// <summary>Those that are unlocked.</summary>
    public List<ItemStore> Pages { get; set; } = [NewPage()];

    public int LastOpenPage => Pages.Count - 1;

    public static ItemStore NewPage() => new() { Size = BagRules.PlacesOfDepotPage };

    /// <summary>Null for a page that is locked.</summary>
    public ItemStore? Page(int page) => Pages.ElementAtOrDefault(page);
}

/// <summary>A page of the warehouse, counted from 1.</summary>
/// <param name="Cost">The currency, then the amount.</param>
[Table("Depot")]
sealed record DepotPageRow(int[] Cost);
