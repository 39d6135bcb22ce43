namespace Qinglan;

/// <summary>The picture of a map: leads from points of the map to points of the picture, from its lower left corner, and
/// back.</summary>
readonly record struct MapPicture(float Scale, float X, float Y)
{
    /// <summary>Every map's picture is so high.</summary>
    public const int Height = 622;
    /// <summary>Pixels of a map to one unit.</summary>
    const float UnitPixels = 256;

    public static MapPicture Of(MapDataItem map)
    {
        float scale = map.size > 0 ? UnitPixels / map.size : 1;
        return new(scale, (map.offsetRight - map.offsetLeft) / 2 - map.cameraX * scale, (map.offsetTop - map.offsetBottom) / 2 + map.cameraZ * scale);
    }

    public Vector2 At(Vector3 map) => new(map.X * Scale + X, map.Z * Scale + Y);
    public Vector3 Back(Vector2 picture) => new((picture.X - X) / Scale, 0, (picture.Y - Y) / Scale);
}
