namespace Realm;

/// <param name="Client">The number by which clients know the map.</param>
/// <param name="X">The column of the cell. Z is its row.</param>
sealed record Place(uint Map, uint Client, int X, int Z)
{
    /// <summary>The place where new roles begin: on the meadow, in sight of the city.</summary>
    public static readonly Place Start = new(100000010, 101, 32, 54);
}
