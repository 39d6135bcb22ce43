namespace Showcase;

static class MapSamples
{
    [Sample("ui_map")]
    static void Map(Playing game) => game.Enter(new(Level: 30, Map: PreparedRole.Meadow)).Tap("ui_miniMap/MiniMap");
}
