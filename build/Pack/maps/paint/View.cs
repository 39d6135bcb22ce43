namespace Pack.Maps;

/// <summary>The game's camera over the whole map: straight from the south, looking down at 30°.</summary>
readonly struct View(int tiles)
{
    public const int Tile = 256;
    public const float Up = 0.8660254f, Away = 0.5f;

    /// <summary>The direction towards the viewer.</summary>
    public static readonly Vector3 Eye = new(0, Away, -Up);

    /// <summary>Where a point appears in the map's picture, in pixels from the top left. Z grows with the distance from the viewer.</summary>
    public Vector3 Project(Vector3 point) => new(
        point.X * Tile,
        (tiles - point.Z * Away - point.Y * Up) * Tile,
        point.Z * Up - point.Y * Away);

    /// <summary>Where the viewer sees a point mirrored in the water.</summary>
    public Vector3 Mirror(Vector3 point)
    {
        var image = Project(point with { Y = 2 * Terrain.WaterLevel - point.Y });
        return image with { Z = point.Z * Up - point.Y * Away };
    }
}
