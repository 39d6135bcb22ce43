/*
 * Draws small scenes in a real window and checks single pixels, and also covers memory on the
 * graphics card, allocation per frame and the size of the window. Look runs a test on the window
 * thread with a new stage, which it keeps in the field stage for the helpers and disposes at the
 * end. Picture plays a frame and reads the result back as a bitmap. Most expected pixels follow
 * from a window of 1334 by 750, whose middle is (667, 375).
 */
using System.Diagnostics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace EngineTests;

/// <summary>Tests what a real window shows.</summary>
public sealed class PictureTests
{
    Stage stage = null!;

    /// <summary>Runs a test with a window, on the thread to which all windows belong.</summary>
    void Look(Action test) => WindowThread.Run(() =>
    {
        // The stage is made here and not in a constructor, as it must be made, used and disposed
        // on the window thread. Helpers that read the field work only inside Look.
        using (stage = new Stage(window: true)) test();
    });

    static readonly SKColor red = new(255, 0, 0), green = new(0, 255, 0), blue = new(0, 0, 255), white = new(255, 255, 255);

    static Texture Plain(SKColor colour)
    {
        using var points = new SKBitmap(new SKImageInfo(4, 4, SKColorType.Rgba8888, SKAlphaType.Premul));
        points.Erase(colour);
        return new Texture(points);
    }

    /// <summary>
    /// The size is half the height that the camera sees. With size 1, the 750 pixels show two
    /// units, so one unit is 375 pixels and x = 0.5 lies 187.5 pixels right of the middle.
    /// </summary>
    static Camera View(float size = 1) => new Node("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(c => c.Size = size);

    /// <summary>
    /// The picture goes through a PNG file in the folder of the stage. The caller owns the bitmap
    /// and disposes it.
    /// </summary>
    SKBitmap Picture()
    {
        stage.Host.Step();
        string file = Path.Combine(stage.Folder, "picture.png");
        stage.Host.SavePicture(file);
        return SKBitmap.Decode(file);
    }

    /// <summary>A box whose sides all look outwards.</summary>
    static Mesh Box(float half)
    {
        // Six sides with two triangles each need 36 indices. Sides share no corners, since each
        // side needs normals of its own, which makes 24 vertices.
        var data = new MeshData { Parts = [36] };
        foreach (var (n, u) in ((Vector3, Vector3)[])[(new(1, 0, 0), new(0, 1, 0)), (new(0, 1, 0), new(0, 0, 1)), (new(0, 0, 1), new(1, 0, 0))])
            foreach (float side in (float[])[-1, 1])
            {
                int first = data.Vertices.Length;
                // Taking the product with n * side turns v round for the opposite side. So u × v
                // points outwards on both, and the same order of indices suits all six sides.
                var v = Vector3.Cross(n * side, u);
                data.Vertices = [.. data.Vertices, .. ((Vector3[])[-u - v, u - v, u + v, -u + v])
                    .Select(c => new MeshVertex((n * side + c) * half, n * side, n * side, 0, default, 0, 0, 0, 0, default))];
                // The indices count from the first corner of this side: the second side, for
                // example, uses 4, 5, 6, 4, 6, 7.
                data.Indices = [.. data.Indices, .. ((int[])[0, 1, 2, 0, 2, 3]).Select(i => (ushort)(first + i))];
            }
        return new Mesh(data);
    }

    [Fact]
    public void Tiles_lie_on_the_ground_with_their_first_row_at_the_top() => Look(() =>
    {
        // The camera hangs above the point where the four tiles meet and looks straight down.
        var camera = new Node("camera") { LocalPosition = new(1, 5, 1), LocalAngles = new(90, 0, 0) }.Add<Camera>();
        camera.Background = Color.Black;
        var tiles = new Node("tiles").Add<TileLayer>();
        tiles.Resize(2, 2);
        (tiles[0, 0], tiles[1, 0], tiles[0, 1], tiles[1, 1]) = (Plain(red), Plain(green), Plain(blue), Plain(white));
        // Column 2 lies outside the two columns set by Resize. The tile must be ignored, so the
        // picture stays black to the right of the green one.
        tiles[2, 0] = Plain(red);
        using var picture = Picture();
        Assert.Equal((1334, 750), (picture.Width, picture.Height));
        Assert.Equal([red, green, blue, white, SKColors.Black],
            new[] { (500, 200), (800, 200), (500, 500), (800, 500), (1100, 200) }.Select(p => picture.GetPixel(p.Item1, p.Item2)));
    });

    [Fact]
    public void A_see_through_thing_does_not_show_its_insides() => Look(() =>
    {
        View().Background = Color.White;
        // The second box stands partly inside and behind the first, so up to four red surfaces lie
        // behind the middle pixel.
        foreach (float depth in (float[])[0, 0.3f])
            new Node("box") { LocalAngles = new(20, 30, 0), LocalPosition = new(0, 0, depth) }.Add<MeshPart>(p =>
            {
                p.Mesh = Box(0.3f);
                (p.Material.Shader, p.Material.Texture, p.Material.Alpha) = ("plain", Plain(red), 0.5f);
            });
        using var picture = Picture();
        var middle = picture.GetPixel(667, 375);
        // One layer of half red over white leaves 255 × 0.5 = 127.5 of the green. A second layer,
        // from an inner side or from the other box, would leave about 64. Red stays at 255, as
        // both colours have it in full.
        Assert.InRange(middle.Green, 126, 129);
        Assert.Equal(255, middle.Red);
    });

    [Fact]
    public void The_sun_shines_on_the_left_side_of_a_figure() => Look(() =>
    {
        View();
        // Turned by 45 degrees, the box shows two sides that meet in the middle of the picture, so
        // the pixels at 600 and 735 lie on different sides.
        new Node("box") { LocalAngles = new(0, 45, 0) }.Add<MeshPart>(p => (p.Mesh, p.Material.Texture) = (Box(0.3f), Plain(white)));
        using var picture = Picture();
        Assert.InRange(picture.GetPixel(600, 375).Red - picture.GetPixel(735, 375).Red, 30, 255);
    });

    /// <summary>Figures in a window have a camera of their own, which draws after the camera of the world. Both cameras must draw them in the same
    /// way.</summary>
    [Fact]
    public void Each_camera_draws_figures_alike() => Look(() =>
    {
        foreach (int layer in (int[])[0, 1])
        {
            // Each camera sees just the layer of its own box. The second clears only the depth, as
            // clearing everything would wipe out the first box.
            var camera = View();
            (camera.Order, camera.Layers, camera.Clear) = (layer, 1 << layer, layer == 0 ? CameraClear.All : CameraClear.Depth);
            new Node("box") { LocalAngles = new(20, 45, 0), LocalPosition = new(layer - 0.5f, 0, 0), Layer = layer }.Add<MeshPart>(p =>
                (p.Mesh, p.Material.Texture) = (Box(0.3f), Plain(white)));
        }
        using var picture = Picture();
        // The boxes are centred at 479.5 and 854.5. Subtracting 187 and adding 188 gives 480 and
        // 855, which lie equally far from their centres, so the colours can be compared exactly.
        foreach (var (x, y) in ((int, int)[])[(-70, 20), (70, 20), (0, -110), (0, 90)])
            Assert.Equal(picture.GetPixel(667 - 187 + x, 375 + y), picture.GetPixel(667 + 188 + x, 375 + y));
    });

    [Fact]
    public void Textures_that_nobody_uses_any_more_leave_the_card() => Look(() =>
    {
        int before = Leftover.Living;
        // Use is a method of its own that returns only the numbers, so no variable of this test
        // keeps a texture alive when the collector runs.
        uint[] used = Use();
        Assert.Equal(before + 50, Leftover.Living);
        Assert.All(used, id => Assert.True(GraphicsCard.Gl.IsTexture(id)));
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // Finalizers run on another thread, while calls to the graphics card need the thread of
        // its context. So the step has to follow the finalizers before the textures are counted.
        stage.Host.Step();
        // One texture may survive, as a stray reference on the stack can still hold it.
        Assert.InRange(Leftover.Living, 0, before + 1);
        Assert.InRange(used.Count(GraphicsCard.Gl.IsTexture), 0, 1);

        static uint[] Use() => [.. Enumerable.Range(0, 50).Select(_ => Plain(red).CardId)];
    });

    [Fact]
    public void Light_is_added_pictures_cover_and_a_later_camera_draws_over_all() => Look(() =>
    {
        View().Background = new(0, 0, 1);
        void Quad(float x, bool light, int layer = 0) => new Node("quad") { LocalPosition = new(x, 0, 0), Layer = layer }.Add<Quad>(q =>
            (q.Texture, q.Additive, q.Size) = (Plain(red), light, new(0.4f)));

        Quad(-0.5f, light: true);
        Quad(0, light: false);
        Quad(0.5f, light: false, layer: 1);
        // Camera.Main must be limited before the second camera exists. The masks 1 and 2 then
        // stand for layers 0 and 1, so the right quad is drawn by the later camera alone.
        Camera.Main!.Layers = 1;
        var over = View();
        (over.Order, over.Layers, over.Clear, over.Saturation) = (1, 2, CameraClear.Depth, 0);
        using var picture = Picture();
        SKColor left = picture.GetPixel(480, 375), middle = picture.GetPixel(667, 375), right = picture.GetPixel(855, 375);
        // The last camera turns the whole picture grey. In this grey, red counts 0.3 and blue 0.11.
        Assert.Equal([105, 76, 76], new[] { left, middle, right }.Select(c => (int)c.Red));
        Assert.All([left, middle, right], c => Assert.Equal(c.Red, c.Blue));
    });

    [Fact]
    public void Things_in_a_window_lie_above_its_widgets_and_below_the_next_window() => Look(() =>
    {
        new Node("world") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        // The camera with order 1 comes second in InOrder. It draws the layer of the interface
        // over the world and keeps the colours already there.
        View().Order = 1;
        (Camera.InOrder[1].Layers, Camera.InOrder[0].Layers, Camera.InOrder[1].Clear) = (2, 1, CameraClear.Depth);
        var root = new Node("ui") { Layer = 1 };
        root.Add<UiRoot>();
        Node Window(string name, float x, SKColor colour, int depth)
        {
            var window = new Node(name, root) { LocalPosition = new(x, 0, 0) };
            window.Add<Panel>(p => p.Depth = depth);
            new Node("back", window).Add<Image>(i => (i.Texture, i.Size) = (Plain(colour), new(200, 200)));
            return window;
        }

        var below = Window("below", 0, blue, 1);
        Window("above", 150, green, 2);
        new Node("star", below).Add<Quad>(q => (q.Texture, q.Size) = (Plain(red), new(160, 20)));
        using var picture = Picture();
        // The interface is 640 units high, whatever the height of the window.
        float unit = 750 / 640f;
        // The blue picture spans -100 to 100, the star -80 to 80 and the green picture 50 to 250.
        // So -90 shows the window alone, 0 the star above it, and 70, where all three lie, the
        // next window.
        Assert.Equal([blue, red, green], new[] { -90, 0, 70 }.Select(x => picture.GetPixel(667 + (int)(x * unit), 375)));
        Assert.Equal(["no Atlas \"UI/Skin\""], stage.Complaints);
    });

    [Fact]
    public void A_steady_frame_allocates_nothing() => Look(() =>
    {
        View(3);
        for (int i = 0; i < 20; i++)
        {
            var figure = Arm.Create();
            figure.LocalPosition = new(i % 5 - 2, -2, i / 5);
            figure.Get<ClipPlayer>().Add("wave", Arm.Turn(90, loop: true));
            figure.Get<ClipPlayer>().Play("wave");
            new Node("part", figure).Add<MeshPart>(p => p.Mesh = Arm.Mesh("hand"));
            new Node("blade", figure.Find("shoulder/hand")).Add<Trail>(t => t.Texture = Plain(white));
            new Node("sparks", figure).Add<Particles>(p => p.Recipe = new() { Texture = Plain(red), Rate = 30 });
        }
        // The first frames may allocate, while buffers and caches grow to the size they need. Only
        // the ten frames after them are measured.
        for (int i = 0; i < 100; i++) Frame();
        int calls = Sheet.Calls;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++) Frame();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // The sheet draws 40 textures in five calls, as eight fit into each call.
        Assert.InRange((Sheet.Calls - calls) / 10, 1, 5 + 20);

        void Frame()
        {
            stage.Host.Step();
            Engine.Picture.Draw();
        }
    });

    /// <summary>Plays frames until the condition holds. A window manager works in real time, and takes long on a busy machine.</summary>
    static bool Comes(Host host, Func<bool> done)
    {
        const int patience = 30;
        // The condition is checked before the first step, so no frame is played if it already
        // holds. After 30 seconds the answer is false.
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < patience; host.Step())
            if (done()) return true;
        return false;
    }

    void FillScreenAndComeBack()
    {
        var sizes = new List<Vector2>();
        App.Resized += () => sizes.Add(App.ScreenSize);
        foreach (bool full in (bool[])[true, false])
        {
            App.FullScreen = full;
            // If the window manager answers late, the game first takes this for a refusal, and notices the change later.
            Assert.True(Comes(stage.Host, () => sizes.Count > (full ? 0 : 1) && App.FullScreen == full));
        }
        Assert.True(sizes[0].X > 1334 && sizes[0].Y > 750);
        // The second size must already be the old one, so a step in between would fail here.
        Assert.Equal(new(1334, 750), sizes[1]);
    }

    [Fact]
    public void The_window_fills_the_screen_and_comes_back() => Look(FillScreenAndComeBack);

    /// <summary>The program of a window manager, which ./test names if tests have a screen of their own. On a desktop the test above already uses the
    /// window manager of the desktop.</summary>
    static readonly string? managerProgram = Environment.GetEnvironmentVariable("TEST_WINDOW_MANAGER");

    sealed class FactWithManagerAttribute : FactAttribute
    {
        public FactWithManagerAttribute()
        {
            // Setting Skip in the attribute makes xUnit report the test as skipped, with this
            // reason, where the variable is missing or empty.
            if (string.IsNullOrEmpty(managerProgram)) Skip = "Left out: full screen under a window manager that the test itself starts.";
        }
    }

    [FactWithManager]
    public void Under_a_window_manager_the_window_fills_the_screen_and_comes_back() => Look(() =>
    {
        // The argument chooses the only font that a virtual screen has.
        using var manager = Process.Start(managerProgram!, "-fn fixed");
        try
        {
            // The request is repeated, as nobody answers it before the window manager is ready.
            var sinceWish = Stopwatch.StartNew();
            // Each two seconds without success turn the wish round, so a wish that went unheard is
            // made again after at most two turns.
            Assert.True(Comes(stage.Host, () =>
            {
                if (sinceWish.Elapsed.TotalSeconds > 2)
                {
                    App.FullScreen = !App.FullScreen;
                    sinceWish.Restart();
                }
                return IsFilledByManager();
            }));
            // The window must be back at its usual size before the shared check begins, as that
            // check takes the first change it hears of for the full screen.
            App.FullScreen = false;
            Assert.True(Comes(stage.Host, () => App.ScreenSize == new Vector2(1334, 750)));
            FillScreenAndComeBack();
        }
        finally
        {
            manager.Kill();
            // Kill does not wait for the end, and the next test should not meet a manager that is
            // still closing.
            manager.WaitForExit();
        }
    });

    static unsafe bool IsFilledByManager()
    {
        using var windows = SDL_GetWindows()!;
        // This asks SDL and not App.FullScreen, which the caller itself keeps turning round. It
        // needs an open window and looks at the first.
        return (SDL_GetWindowFlags(windows[0]) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
    }

    [Fact]
    public void A_window_remembered_from_a_larger_screen_leaves_room_on_this_one() => Look(() =>
    {
        const int large = 8000;
        Prefs.Set("windowWidth", large);
        Prefs.Set("windowHeight", large);
        // The first host goes before the second is made, which finds the stored size of 8000 by
        // 8000 and must open a smaller window.
        stage.Host.Dispose();
        using var host = new Host(new("test", stage.Folder, Path.Combine(stage.Folder, "data"), GetType().Assembly, RemembersWindow: true));
        Assert.True(Comes(host, () => App.ScreenSize is { X: < large, Y: < large }));
        host.Step();
        // The size that fits must also replace the remembered one. The default of 0 makes a
        // missing entry fail.
        Assert.Equal(App.ScreenSize, new(Prefs.Get("windowWidth", 0), Prefs.Get("windowHeight", 0)));
    });
}
