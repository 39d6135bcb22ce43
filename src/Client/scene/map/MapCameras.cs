namespace Qinglan;

/// <summary>Where cameras and figures stand over the map.
/// <para>Two cameras see the same part of it. One looks straight down on the painted ground. The other looks at the figures
/// from the front, 30 degrees down, so that they seem to stand on that ground; it sees distances up the map at half their
/// length, therefore figures stand at twice the distance. Both move together, so a figure keeps its place while the map
/// scrolls.</para></summary>
static class MapCameras
{
    /// <summary>Half the height and half the width of the largest view, in tiles. The 9 x 7 tiles around the camera always fill the window.</summary>
    public const float HalfHeight = 1.8f, HalfWidth = MapBase.TILE_RANGE_X - 0.5f;
    /// <summary>How far the middle of the view lies above the player, in tiles.</summary>
    const float Ahead = 0.2f;
    public const float CameraHeight = 10;

    static readonly Vector3 figures = new(500, 6, -1.09f), figureCamera = new(500, CameraHeight, -8);

    /// <summary>Half the height of the view in a window of this size. Very wide windows show less.</summary>
    public static float HalfHeightFor(Vector2 window) => MathF.Min(HalfHeight, HalfWidth * window.Y / window.X);

    /// <summary>Where a figure must stand to be seen at a point of the map.</summary>
    public static Vector3 Figure(Vector3 map, float height) => figures + new Vector3(map.X, height, 2 * map.Z);

    /// <summary>The point of the map on which a figure is seen to stand.</summary>
    public static Vector3 OnMap(Vector3 figure) => new(figure.X - figures.X, 0, (figure.Z - figures.Z) / 2);

    public static Vector3 FigureCamera(Vector3 mapCamera) => figureCamera + new Vector3(mapCamera.X, 0, 2 * mapCamera.Z);

    /// <summary>The camera's place over the player, from which nothing beyond the map is seen. A map that is narrower than the view begins at the
    /// view's left edge, and one that is lower ends at its top.</summary>
    public static Vector3 Camera(Vector3 player, Vector2 map, float halfWidth, float halfHeight) => new(
        MathF.Max(MathF.Min(player.X, map.X - halfWidth), halfWidth),
        CameraHeight,
        MathF.Min(MathF.Max(player.Z + Ahead, halfHeight), map.Y - halfHeight));
}
