/*
 * Lays a map's tiles out as a square seen from straight above, and moves the camera over it when
 * dragged.
 */
namespace Play;

/// <summary>The painted ground of a map, to be dragged about.</summary>
sealed class MapShow : Component
{
    Camera camera = null!;
    float size;

    public static void Open(string number)
    {
        string path = Shows.Find<Texture>("map", "maps/" + number);
        var tiles = Pack.Open($"assets/resources/{path}.trove") ?? throw new Refusal($"The map {number} is damaged.");
        int size = (int)Math.Sqrt(tiles.Names.Count);
        var ground = new Node("ground").Add<TileLayer>();
        ground.Resize(size, size);
        // Tiles are numbered from 1, row by row: with 16 tiles size is 4, and i = 5 puts TILE_06
        // at column 1, row 1.
        for (int i = 0; i < size * size; i++) ground[i % size, i / size] = tiles.Load<Texture>($"TILE_{i + 1:00}");
        ground.Node.Add<HitBox>(box => (box.Center, box.Size) = (new(size / 2f, 0, size / 2f), new(size, 0, size)));
        ground.Node.Add<MapShow>(show =>
        {
            show.size = size;
            show.camera = Shows.Camera(new(size / 2f, 10, size / 2f), tilt: 90, size: 1.41f);
        });
    }

    public override void OnDrag(Vector2 delta)
    {
        // The screen's height shows 2 * Size world units, which turns pixels into units;
        // subtracting makes the ground follow the drag.
        var at = camera.Node.LocalPosition - new Vector3(delta.X, 0, delta.Y) * (2 * camera.Size / App.ScreenSize.Y);
        camera.Node.LocalPosition = Vector3.Clamp(at, new(0, at.Y, 0), new(size, at.Y, size));
    }
}
