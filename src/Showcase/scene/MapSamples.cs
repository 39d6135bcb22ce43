/*
 * Opens the map from the small map, then travels by tapping a place on the world map and waiting
 * for arrival.
 */
namespace Showcase;

static class MapSamples
{
    [Sample("ui_map")]
    static void Map(Playing game) => game.Enter(new(Level: 30, Map: PreparedRole.Meadow)).Tap("ui_miniMap/MiniMap");

    [Chapter]
    static void TheWorldMap(Playing game)
    {
        game.Open("ui_map").TapText("世界地图").Picture("sees the whole land");
        game.Tap("btn_100000020").Await(() => Playing.IsIn(100000020));
    }
}
