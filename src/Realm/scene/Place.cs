namespace Realm;

/// <param name="Client">The number by which the client knows the map.</param>
/// <param name="X">Cells, as is Z.</param>
sealed record Place(uint Map, uint Client, int X, int Z)
{
    /// <summary>Where new roles begin.</summary>
    public static readonly Place Start = new(100100010, 1, 60, 60);
}

sealed partial class Role
{
    public Place Place { get; set; } = Place.Start;
}
