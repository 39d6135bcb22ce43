namespace Qinglan;

/// <summary>Measures of every map. One tile is one unit of the world and four cells wide.</summary>
abstract class MapBase
{
    public const int UNIT_PIXELS = 256, TILE_PIXEL_X = 256, TILE_PIXEL_Y = 256, CELL_PIXEL_X = 64, CELL_PIXEL_Y = 64;
    /// <summary>How far around the camera's tile the ground is kept, at the least.</summary>
    public const int TILE_RANGE_X = 4, TILE_RANGE_Y = 3;
    public const int LAYER_NUM_TERRAIN = 16;
    /// <summary>For areas that the player walks into. No camera shows it, so they catch no touch that is meant for somebody.</summary>
    public const string TriggerLayer = "Trigger";
    /// <summary>The square of the distance at which a map's lights appear.</summary>
    public const int DISTANCEMAX = 64;
}
