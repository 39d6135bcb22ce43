namespace Rules;

/// <summary>What a player can request for his house.</summary>
public enum HomeAction : uint { Buy = 1, Upgrade, Enter, ChangeStyle, Repair, Clean, MakeFurniture }

public enum FurnitureAction : uint { Place = 1, Move, TakeBack }

public static class HomeRules
{
    /// <summary>The two parts of a home, as maps, levels and furniture number them.</summary>
    public const int Indoors = 1, Courtyard = 2;
    /// <summary>The rows of the public data for repairing and for cleaning a home.</summary>
    public const int RepairRow = 7500001, CleaningRow = 7500002;
    public const int WallClass = 4;
    /// <summary>The id of a farm building is its type times this number, plus its level. Lower ids are levels of the home itself.</summary>
    public const int IdsPerBuilding = 100;

    /// <summary>Whether furniture of this class changes the look of the whole map, instead of being placed in it.</summary>
    public static bool IsStyleClass(int furnitureClass) => furnitureClass is 5 or 9;

    /// <summary>What one point of repairing or cleaning costs, and how many points a home can have, from the numbers in the row of public data.
    /// Missing numbers count as 0.</summary>
    public static (int PricePerPoint, int Most) Upkeep(IReadOnlyList<int> numbers) => (numbers.ElementAtOrDefault(6), numbers.ElementAtOrDefault(1));
}
