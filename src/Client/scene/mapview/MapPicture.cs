namespace Qinglan;

/// <summary>Converts points of a map to points of its picture, counted from the lower left corner, and back.</summary>
readonly record struct MapPicture(float Scale, float X, float Y)
{
    /// <summary>The height of the picture, which is the same for every map.</summary>
    public const int Height = 622;
    /// <summary>Pixels of a map for one unit of the world.</summary>
    const float UnitPixels = 256;

    public static MapPicture Of(MapDataItem map)
    {
        float scale = map.size > 0 ? UnitPixels / map.size : 1;
        return new(scale, (map.offsetRight - map.offsetLeft) / 2 - map.cameraX * scale, (map.offsetTop - map.offsetBottom) / 2 + map.cameraZ * scale);
    }

    public Vector2 At(Vector3 map) => new(map.X * Scale + X, map.Z * Scale + Y);
    public Vector3 Back(Vector2 picture) => new((picture.X - X) / Scale, 0, (picture.Y - Y) / Scale);
}
