using System.Runtime.InteropServices;

namespace EngineTests;

/// <summary>Tests the real button of the mouse and the real clipboard.</summary>
public sealed class MouseTests
{
    const int Clicks = 8;
    /// <summary>After how many seconds a click counts as lost.</summary>
    const double Patience = 20;

    sealed class Clicker : Component
    {
        readonly nint display = XOpenDisplay(0);
        double next;

        public int Sent, Heard;

        public override void Update()
        {
            if (Input.Down(Key.Pointer)) Heard++;
            // Waits for the last click before it sends the next one, as a frame on a busy machine can be as long as the pause between them.
            if (Time.RealNow < next || Heard < Sent && Time.RealNow < next + Patience) return;
            next = Time.RealNow + 0.15;
            if (Sent == 0) XTestFakeMotionEvent(display, -1, 200, 200, 0);
            if (Sent++ >= Clicks) App.Quit();
            else
                foreach (int down in (int[])[1, 0]) XTestFakeButtonEvent(display, 1, down, 0);
            XFlush(display);
        }
    }

    [Fact]
    public void No_click_is_too_short()
    {
        // If the library that presses the mouse is missing, the test must fail here. The stage would otherwise log the fault in each frame and never
        // end.
        NativeLibrary.Load("libXtst.so.6");
        WindowThread.Run(() =>
        {
            using var stage = new Stage(window: true);
            var clicker = new Node("clicker").Add<Clicker>();
            stage.Host.Run();
            Assert.Equal(Clicks, clicker.Heard);
        });
    }

    /// <summary>Clicks on the left side and moves the pointer to the right at once, while each frame takes long.</summary>
    sealed class Hurrier : Component
    {
        const int Left = 400, Right = 1100, Height = 400;

        readonly nint display = XOpenDisplay(0);
        int frames;

        public override void Update()
        {
            if (++frames == 4 * Clicks + 3) App.Quit();
            if (frames % 4 != 0) return;
            MoveTo(Left);
            foreach (int down in (int[])[1, 0]) XTestFakeButtonEvent(display, 1, down, 0);
            MoveTo(Right);
            Thread.Sleep(100);
        }

        void MoveTo(int x)
        {
            XTestFakeMotionEvent(display, -1, x, Height, 0);
            XFlush(display);
        }
    }

    [Fact]
    public void In_slow_frames_a_click_lands_where_the_pointer_was()
    {
        WindowThread.Run(() =>
        {
            using var stage = new Stage(window: true);
            new Node("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(c => c.Touches = true);
            int clicks = 0;
            var left = new Node("left half") { LocalPosition = new(-1, 0, 0) };
            left.Add<HitBox>(box => box.Size = new(2));
            left.Events.Click = _ => clicks++;
            left.Add<Hurrier>();
            stage.Host.Run();
            Assert.Equal(Clicks, clicks);
        });
    }

    [Fact]
    public void A_clipboard_without_text_holds_an_empty_one() => WindowThread.Run(() =>
    {
        using var stage = new Stage(window: true);
        Assert.NotNull(Clipboard.Text);
    });

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    static extern int XFlush(nint display);

    [DllImport("libXtst.so.6")]
    static extern int XTestFakeMotionEvent(nint display, int screen, int x, int y, ulong delay);

    [DllImport("libXtst.so.6")]
    static extern int XTestFakeButtonEvent(nint display, uint button, int down, ulong delay);
}
