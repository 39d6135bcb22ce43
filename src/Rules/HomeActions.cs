namespace Rules;

/// <summary>What a player asks of his house.</summary>
public enum HomeAction : uint { Buy = 1, Upgrade, Enter, ChangeStyle, Repair, Clean, MakeFurniture }

public enum FurnitureAction : uint { Place = 1, Move, TakeBack }

public static class HomeRules
{
    /// <summary>The two parts of a home, as maps, levels and furniture number them.</summary>
    public const int Indoors = 1, Courtyard = 2;
    /// <summary>Rows of the public data.</summary>
    public const int RepairRow = 7500001, CleaningRow = 7500002;
    public const int WallClass = 4;
    /// <summary>The id of a farm's building is its type times this, plus its level. Lower ones are levels of the home.</summary>
    public const int IdsPerBuilding = 100;

    /// <summary>Furniture of these classes is not placed: it changes the look of the whole map.</summary>
    public static bool IsStyleClass(int furnitureClass) => furnitureClass is 5 or 9;

    /// <summary>From the numbers of such a row; 0 for what it lacks.</summary>
    public static (int PricePerPoint, int Most) Upkeep(IReadOnlyList<int> numbers) => (numbers.ElementAtOrDefault(6), numbers.ElementAtOrDefault(1));
}
