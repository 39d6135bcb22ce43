namespace Realm;

/// <param name="Client">The number by which the client knows the map.</param>
/// <param name="X">Cells, as is Z.</param>
sealed record Place(uint Map, uint Client, int X, int Z)
{
    /// <summary>Where new roles begin: on the meadow, in sight of the city.</summary>
    public static readonly Place Start = new(100000010, 101, 32, 54);
}
