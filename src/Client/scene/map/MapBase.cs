namespace Qinglan;

/// <summary>Measures of every map. One tile is one unit of the world and four cells wide.</summary>
abstract class MapBase
{
    public const int UNIT_PIXELS = 256, TILE_PIXEL_X = 256, TILE_PIXEL_Y = 256, CELL_PIXEL_X = 64, CELL_PIXEL_Y = 64;
    /// <summary>The ground is kept loaded for at least this many tiles to each side of the camera.</summary>
    public const int TILE_RANGE_X = 4, TILE_RANGE_Y = 3;
    public const int LAYER_NUM_TERRAIN = 16;
    /// <summary>The layer of areas that react when the player walks into them. No camera shows this layer, so the areas catch no clicks that are
    /// meant for a figure.</summary>
    public const string TriggerLayer = "Trigger";
    /// <summary>The square of the distance at which a map's lights appear.</summary>
    public const int DISTANCEMAX = 64;
}
