/*
 * Tests how cameras map between world and screen, decide what is visible and are ordered. Each
 * test sets up its cameras as nodes on a fresh Stage. Where visibility is checked, the host has to
 * step before OnScreen is read.
 */
namespace EngineTests;

public sealed class CameraTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The middle of the screen is at 667, 375. The flat camera of size 1 shows one unit as 375
    /// pixels at any depth, so x = 1 lands at 667 + 375 = 1042. With a field of view of 90 degrees,
    /// half the height spans as many units as the distance: at distance 10 a unit has 37.5 pixels,
    /// which gives 704.5, and at distance 1 again 375.
    /// </summary>
    [Theory]
    [InlineData(true, 0, 0, 0, 667, 375)]
    [InlineData(true, 1, 0.5f, 0, 1042, 562.5f)]
    [InlineData(true, 1, 0.5f, 9, 1042, 562.5f)]
    [InlineData(false, 1, 0.5f, 0, 704.5f, 393.75f)]
    [InlineData(false, 1, 0.5f, -9, 1042, 562.5f)]
    public void A_point_of_the_world_is_found_on_the_screen_and_back(bool flat, float x, float y, float z, float right, float up)
    {
        var camera = new Node("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        (camera.Orthographic, camera.Size, camera.FieldOfView) = (flat, 1, 90);
        var seen = camera.ToScreen(new(x, y, z));
        Assert.Equal((right, up, z + 10), (MathF.Round(seen.X, 2), MathF.Round(seen.Y, 2), seen.Z));
        Assert.Equal(0, Vector3.Distance(new(x, y, z), camera.ToWorld(seen)), 1e-3);
        var ray = camera.RayAt(new(seen.X, seen.Y));
        // Follows the ray to the plane of the point's depth, where it has to meet the point
        // itself.
        var reached = ray.From + ray.Direction * ((z - ray.From.Z) / ray.Direction.Z);
        Assert.Equal(0, Vector3.Distance(new(x, y, z), reached), 1e-3);
    }

    [Fact]
    public void Only_what_a_camera_shows_is_on_the_screen()
    {
        Layers.Names = ["Default", "Hidden"];
        new Node("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(c => c.Layers = Layers.Mask("Default"));
        bool Seen(Vector3 at, string layer = "Default")
        {
            // The vertices of the mesh lie at heights of 2 to 3, so a node at y = -2 brings them
            // to 0 to 1, near the middle of the view.
            var part = new Node("thing") { LocalPosition = at, Layer = Layers.Of(layer) }.Add<MeshPart>(p => p.Mesh = Arm.Mesh());
            stage.Host.Step();
            return part.OnScreen;
        }

        Assert.True(Seen(new(0, -2, 0)));
        Assert.True(Seen(new(1.7f, -2, 0)));
        Assert.False(Seen(new(4, -2, 0)));
        // The camera stands at z = -10, so this one is behind it.
        Assert.False(Seen(new(0, -2, -12)));
        Assert.False(Seen(new(0, -2, 0), "Hidden"));
    }

    [Fact]
    public void Cameras_come_by_order_and_the_first_stands_in_for_the_main_one()
    {
        var late = new Node("late").Add<Camera>(c => c.Order = 5);
        var early = new Node("early").Add<Camera>(c => c.Order = -1);
        Assert.Equal(early, Camera.Main);
        Camera.Main = late;
        // An inactive camera cannot be the main one, so the first in order takes its place until
        // it is active again.
        late.Active = false;
        Assert.Equal(early, Camera.Main);
        late.Active = true;
        late.Order = -2;
        Assert.Equal([late, early], Camera.InOrder);
        Assert.Equal(late, Camera.Main);
    }
}
