namespace Rules;

/// <summary>The bonuses for ten worn pieces together, apart from those for suits. The role window shows them, and the server applies them.</summary>
public static class OutfitRules
{
    /// <summary>A moon whose value is above this is full.</summary>
    const int FullMoon = 9;
    const int Purple = 5, AllStars = 9;

    /// <summary>For each stage of the bonus for moons, how many full moons every piece needs.</summary>
    static readonly int[] moonsOfStage = [1, 3, 5, 7, 9];

    public readonly record struct Piece(int Quality, int Stars, bool Signed, IEnumerable<ushort> Moons);

    /// <summary>True if all pieces are purple and have all their stars.</summary>
    public static bool IsStarred(IReadOnlyCollection<Piece> worn) => IsPurple(worn) && worn.All(piece => piece.Stars >= AllStars);

    /// <summary>True if all pieces are purple and bear the name of their maker.</summary>
    public static bool IsSigned(IReadOnlyCollection<Piece> worn) => IsPurple(worn) && worn.All(piece => piece.Signed);

    /// <param name="stage">The stage of the bonus for moons, counted from 0.</param>
    public static bool HasMoonStage(IReadOnlyCollection<Piece> worn, int stage) =>
        IsWhole(worn) && stage < moonsOfStage.Length && worn.All(piece => FullMoons(piece.Moons) >= moonsOfStage[stage]);

    public static int FullMoons(IEnumerable<ushort> moons) => moons.Count(moon => moon > FullMoon);

    static bool IsWhole(IReadOnlyCollection<Piece> worn) => worn.Count >= EquipmentRules.Parts.Count;
    static bool IsPurple(IReadOnlyCollection<Piece> worn) => IsWhole(worn) && worn.All(piece => piece.Quality >= Purple);
}
