/*
 * Moves the player about a loaded map and checks what appears around him: ground tiles, residents
 * and lights, along with the safe areas. Land.Stand changes his place on the client alone, and the
 * following step of the host lets map and cameras catch up, so checks come after a step or a wait.
 * Seen works out the view of the main camera by itself and thus gives the tests a measure that
 * does not come from the code which loads tiles or shows people.
 */
using System.Numerics;

namespace Client.Tests;

/// <summary>Tests what the player sees while he crosses a map and changes the size of his window.</summary>
public sealed class StreamingTests : IDisposable
{
    static readonly (int Width, int Height)[] shapes = [(1024, 768), (1334, 750), (1440, 900), (2520, 1080), (800, 1100)];

    readonly World world = new World().Enter();

    /// <summary>
    /// Read anew at each use, so that a test that travels sees the map on which the player has
    /// arrived.
    /// </summary>
    static Map Map => testtest.gMap!;

    public void Dispose() => world.Dispose();

    /// <summary>The player crosses the map from corner to corner, with leaps, and the window changes its size in every third frame.</summary>
    [Fact]
    public void The_ground_is_painted_and_figures_stay_on_it_at_every_shape()
    {
        // 190 places, 0.1 apart, lead from 0.5 to 19.4 along the diagonal; the two leaps then end
        // near the other corners, where hardly any tile from before is of use.
        var path = Enumerable.Range(0, 190).Select(i => new Vector3(0.5f + i * 0.1f, 0, 0.5f + i * 0.1f)).Concat([new(2, 0, 17), new(17, 0, 2)]);
        float? below = null;
        foreach (var (frame, place) in path.Index())
        {
            // Each shape lasts three frames, so all five have had their turn after 15.
            if (frame % 3 == 0) world.Stage.Host.Resize(shapes[frame / 3 % shapes.Length].Width, shapes[frame / 3 % shapes.Length].Height);
            Land.Stand(place);
            world.Stage.Host.Step();
            // TY counts from the far edge while z grows towards it: with a TileH of 20, tile 0,0
            // has its centre at 0.5,19.5. The radius of 0.5 includes tiles that are seen only in
            // part.
            Assert.DoesNotContain(Map.MapTiles, tile => Seen(new(tile.TX + 0.5f, 0, Map.TileH - tile.TY - 0.5f), 0.5f) && !tile.texMy.Exists);
            // The ground has 400 tiles; the upper limit fails if those left behind keep their
            // textures.
            Assert.InRange(Map.MapTiles.Count(tile => tile.texMy.Exists), 1, 165);

            var me = CharacterPlayer.sPlayerMe!;
            // Pixels divided by the window's height and multiplied by the camera's size give a
            // distance that can be compared between windows of different heights.
            var apart = (Global.camera!.ToScreen(me.Position) - Global.cameraMain!.ToScreen(me.mirroPos)) / App.ScreenSize.Y * Global.camera.Size;
            Assert.Equal(0, apart.X, 1e-4);
            // The first frame sets the offset, and later frames must repeat it.
            Assert.Equal(below ??= apart.Y, apart.Y, 1e-4);
        }
        Assert.InRange(below!.Value, -0.007f, 0.007f);
    }

    /// <summary>If a tile is ready in the same frame in which it was requested, it was decoded on the main thread, which holds up the
    /// frame.</summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(2520, 1080)]
    public void No_frame_of_a_fast_ride_waits_for_a_tile(int width, int height)
    {
        world.Stage.Host.Resize(width, height);
        Land.Stand(new(1, 0, 1));
        // The tiles around the starting point are requested here, outside the measured ride.
        world.Stage.Host.Step();
        for (float along = 1; along < 19; along += 0.1f)
        {
            // The list is taken before the step, so afterwards it tells which tiles this very step
            // has requested.
            var empty = Array.FindAll(Map.MapTiles, tile => tile.IsEmpty);
            Land.Stand(new(along, 0, along));
            world.Stage.Host.Step();
            Assert.DoesNotContain(empty, tile => tile.texMy.Exists);
            // At most one column and one row of tiles may still be loading.
            Assert.InRange(empty.Count(tile => !tile.IsEmpty), 0, 17);
        }
    }

    [Fact]
    public void People_are_there_as_far_as_the_window_reaches()
    {
        var farmer = testtest.instance!.ZNPCs.MinBy(npc => Vector3.Distance(PathGrid.Center(npc.GridX, npc.GridZ), new(13, 0, 11)))!;
        var stands = PathGrid.Center(farmer.GridX, farmer.GridZ);
        world.Stage.Host.Resize(1024, 768);
        // At 3.75 to the side the farmer is out of sight at a width of 1.33 times the height, and
        // in sight at 2.33 times.
        Land.Stand(stands - new Vector3(3.75f, 0, 0));
        Assert.False(world.Until(Shown, 1));
        world.Stage.Host.Resize(2520, 1080);
        Assert.True(world.Until(Shown, 1) && Seen(stands, 0.3f));
        // A wider window does not reach further in z, so here he must vanish although the window
        // stays wide.
        Land.Stand(stands - new Vector3(0, 0, 5));
        Assert.True(world.Until(() => !Shown(), 0.2f));

        bool Shown() => farmer._sceneNPC is { Exists: true, Active: true };
    }

    [Fact]
    public void Something_stands_for_a_tile_that_is_missing()
    {
        world.Complaints.Expect("no Texture \"TILE_");
        world.Stage.Add("Maps/missing", "missing.png", ClientStage.Dot);
        File.WriteAllBytes(Land.TilesOf(world.Stage, 102), Land.Zip([("TILE_01.png", ClientStage.Dot)]));
        world.Server.Players.Values.Single().Travel(new(100000020, 102, 2, 78));
        Assert.True(world.Until(() => Map.MapName == "102" && Global.m_bInGame));
        // The archive now holds TILE_01 alone, so the second tile has to show the picture called
        // "missing".
        Assert.Equal(["TILE_01", "missing"], Map.MapTiles[..2].Select(tile => tile.texMy?.Name));
        Assert.Contains(world.Texts, text => text.Contains("TILE_02"));
    }

    [Fact]
    public void Lights_come_one_by_one_where_the_player_is()
    {
        world.Stage.Add("Effect/Prefab/Scene/fire.layout", "fire node");
        Land.Stand(new(4, 0, 4));
        // Effects are placed in pixels, hence the factor. The player stands at 4, so 3 and 5 are
        // near him and 19 is far off.
        foreach (int x in (int[])[3, 19, 5]) Map.mapEffects.Add(new(new(12, "brazier", x * MapBase.UNIT_PIXELS, 4 * MapBase.UNIT_PIXELS)));
        Assert.True(world.Until(() => Lit().Length > 0, 2));
        Assert.Equal([5], Lit());
        world.Until(() => false, 6);
        // The light at 19 must still be dark after six more seconds.
        Assert.Equal([5, 3], Lit());

        static float[] Lit() =>
            [.. from fire in Map.MapEffectObjectLayer.Children where fire.Name == "fire" select fire.WorldPosition.X - MapCameras.Figure(default, 0).X];
    }

    [Theory]
    [InlineData(10, 14, true)]
    [InlineData(12, 12, true)]
    [InlineData(13, 12, false)]
    public void Players_do_not_fight_in_a_safe_area_or_on_its_edge(int x, int z, bool safe)
    {
        // The area spans x 10 to 12 and z 12 to 14; the cases 10,14 and 12,12 are corners of it,
        // and 13 is one cell outside.
        Map.regionInvalidPklayers.Add(new(10, 12, 12, 14));
        Land.Stand(PathGrid.Center(x, z));
        Assert.Equal(safe, Map.isMeInInvalidPkArea());
    }

    /// <summary>
    /// Tells whether a disc on the ground touches the view. Size is half the height of the view;
    /// half its width is Size times the window's width over its height.
    /// </summary>
    static bool Seen(Vector3 place, float radius)
    {
        var camera = Global.cameraMain!;
        var apart = Vector3.Abs(place - camera.Node.WorldPosition);
        return apart.X < camera.Size * App.ScreenSize.X / App.ScreenSize.Y + radius && apart.Z < camera.Size + radius;
    }
}
