/*
 * Opens small layouts, written as indented text, in a Screen and checks that windows, lists,
 * grids, labels and tabs behave as they look. Picking is asked directly what lies at a point,
 * while clicks, drags and throws go through Input and take effect as the host steps. Tests of
 * movement step many frames, since scrolling takes time to come to rest. Sizes in a layout are
 * units of the user interface, whereas the pointer moves in pixels, so comparing the two needs
 * UiRoot.Scale.
 */
namespace EngineTests;

public sealed class WindowTests : IDisposable
{
    readonly Screen screen = new();

    public void Dispose() => screen.Dispose();

    /// <summary>
    /// Aims at the centre of the hit box, so the node must have one.
    /// </summary>
    static Vector2 PointOf(Node node)
    {
        var place = Camera.Main!.ToScreen(node.Get<HitBox>().WorldCenter);
        return new(place.X, place.Y);
    }

    /// <summary>
    /// Returns the name of the node hit at the centre of this one, or null if there is none.
    /// "(Clone)" is removed so that names can be compared with those in the layout.
    /// </summary>
    static string? At(Node node) => Picking.At(PointOf(node))?.Name.Replace("(Clone)", "");

    [Fact]
    public void What_is_seen_is_hit()
    {
        // Both windows have the same size and place, so only their order decides who is hit. Each
        // step below changes one thing: the order of opening, then the depth, the hit box and the
        // activity.
        const string box = "NAME tip 200x200 0,0\n  button button 100x50 c \"a\"";
        var below = screen.Open(box.Replace("NAME", "below"));
        var above = screen.Open(box.Replace("NAME", "above"));
        above.Find("button").Name = "upper";
        Assert.Equal("upper", At(below.Find("button")));
        below.Get<Panel>().Depth = 1;
        Assert.Equal("button", At(above.Find("upper")));
        below.Find("button").Get<HitBox>().Enabled = false;
        // With its button switched off, the front window itself takes the hit. It must not fall
        // through to the button of the window behind.
        Assert.Equal("below", At(above.Find("upper")));
        below.Active = false;
        Assert.Equal("upper", At(above.Find("upper")));
        var question = screen.Open("question window modal 400x300\n  ok button \"ok\"");
        // Though moved aside, the modal window still gets the hit at the other window's button,
        // because it shields everything behind it.
        question.LocalPosition = new(300, 0, 0);
        Assert.Equal("question", At(above.Find("upper")));
        Assert.Equal("ok", At(question.Find("ok")));
    }

    [Fact]
    public void Words_that_hang_out_of_a_button_take_clicks_for_it()
    {
        var window = screen.Open("""
            window tip 400x200 0,0
              button button 100x50 c "a"
                caption label 80x20 b:0,-30 "below"
                inner button 20x20 br "b"
              words label 80x20 bl "alone"
            """);
        // Takes the place of the node itself, not of a hit box, because it is also asked about
        // labels.
        string? At(string path)
        {
            var place = Camera.Main!.ToScreen(window.Find(path).WorldPosition);
            return Picking.At(new(place.X, place.Y))?.Name.Replace("(Clone)", "");
        }

        // The caption hangs below the button and still counts as part of it. A button inside keeps
        // its own clicks, and a label outside of any button leaves them to the window.
        Assert.Equal("button", At("button/caption"));
        Assert.Equal("inner", At("button/inner"));
        Assert.Equal("window", At("words"));
        // A button that cannot be hit must not be reached through its caption either.
        window.Find("button").Get<HitBox>().Enabled = false;
        Assert.Equal("window", At("button/caption"));
    }

    [Fact]
    public void Clipped_cells_cannot_be_touched_until_they_are_scrolled_into_sight()
    {
        var list = screen.Open("""
            list tip 300x200
              view scroll
                cell{1..9} button *x50 "a"
            """);
        var view = list.Get<ScrollView>("view");
        var last = list.Find("view/cell9");
        Assert.NotEqual("cell9", At(last));
        // Aims far past the end, so the list has to stop at its last cell. The frames that follow
        // give it time to get there.
        view.ScrollTo(new(0, 10000));
        for (int i = 0; i < 90; i++) screen.Stage.Host.Step();
        Assert.Equal("cell9", At(last));
        // Nine cells of 50 and eight gaps of 8 are 514 high. The end is reached when this less the
        // height of the view is scrolled away: 314 for a view of 200.
        Assert.Equal(9 * 50 + 8 * 8 - view.Size.Y, view.Position.Y, 0.5);
        Assert.NotNull(UiPainter.BrushOf(view.Node.Get<ScrollBar>()));
        view.Reset();
        // No frame is stepped before this, so Reset must jump back at once instead of gliding.
        Assert.Equal("cell1", At(list.Find("view/cell1")));
    }

    [Fact]
    public void Dragging_moves_the_list_and_is_no_click()
    {
        int clicks = 0;
        var list = screen.Open("""
            list tip 300x200
              view scroll
                cell{1..9} button *x50 "a"
            """);
        var cell = list.Find("view/cell2");
        cell.Events.Click = _ => clicks++;
        var point = PointOf(cell);
        Input.Push(new(InputKind.Down, point));
        // Drags by 60 pixels in five frames. The list has to follow by the same way on the screen,
        // which is 60 / Scale in its own units.
        for (int i = 1; i <= 5; i++)
        {
            Input.Push(new(InputKind.Move, point + new Vector2(0, i * 12)));
            screen.Stage.Host.Step();
        }
        Assert.Equal(60 / UiRoot.Scale, list.Get<ScrollView>("view").Position.Y, 0.1);
        Input.Push(new(InputKind.Up, point + new Vector2(0, 60)));
        screen.Stage.Host.Step();
        Assert.Equal(0, clicks);
    }

    /// <summary>
    /// Three gestures on one list: a throw, a press that stops the glide, and a drag that rests
    /// before it is let go.
    /// </summary>
    [Fact]
    public void A_list_that_was_thrown_glides_on_until_it_is_pressed()
    {
        var list = screen.Open("list tip 300x200\n  view scroll\n    cell{1..99} button *x50 \"a\"");
        var view = list.Get<ScrollView>("view");
        string clicked = "";
        foreach (var cell in list.Find("view").Children) cell.Events.Click = node => clicked = node.Name;
        var point = PointOf(list);

        // The mouse reports sixteen steps in each frame.
        Input.Push(new(InputKind.Down, point));
        for (int i = 1; i <= 80; i++)
        {
            Input.Push(new(InputKind.Move, point + new Vector2(0, i)));
            // Five frames with 16 pixels each. The speed of the throw must come from the whole
            // frame and not from its last single pixel.
            if (i % 16 == 0) Step(1);
        }
        Input.Push(new(InputKind.Up, point + new Vector2(0, 80)));
        // Read before the release is handled, so that all further movement is the glide.
        float thrown = view.Position.Y;
        Step(12);
        Assert.True(view.Position.Y > thrown + 50);

        // Notes the cell at the moment of the press. If the list slid on under the held pointer
        // for the next 12 frames, another cell would be clicked.
        string? seen = Picking.At(point)?.Name;
        Input.Push(new(InputKind.Down, point));
        Step(12);
        Input.Push(new(InputKind.Up, point));
        Step(1);
        Assert.Equal(seen, clicked);

        Input.Push(new(InputKind.Down, point));
        Input.Push(new(InputKind.Move, point + new Vector2(0, 60)));
        // Twenty frames at rest use up the speed of the drag, so letting go must not throw the
        // list.
        Step(20);
        float held = view.Position.Y;
        Input.Push(new(InputKind.Up, point + new Vector2(0, 60)));
        Step(30);
        Assert.Equal(held, view.Position.Y, 1.0);

        void Step(int frames)
        {
            for (; frames > 0; frames--) screen.Stage.Host.Step();
        }
    }

    /// <summary>
    /// Two steps to the right or two down must both scroll to 140, which is 70 a step. The nine
    /// cells are at least 900 wide, so the end of the list does not cut this short.
    /// </summary>
    [Theory]
    [InlineData(0, -2)]
    [InlineData(2, 0)]
    public void A_list_that_lies_across_follows_any_wheel(float right, float up)
    {
        var view = screen.Open("list tip 300x200\n  view scroll across\n    grid grid grid=9\n      cell{1..9} button 100x50 \"a\"").Get<ScrollView>("view");
        // The wheel turns what lies below the pointer, so the pointer has to be put over the list
        // first.
        Input.Push(new(InputKind.Move, PointOf(view.Node.Find("grid/cell1"))));
        Input.Push(new(InputKind.Wheel, new(right, up)));
        for (int i = 0; i < 90; i++) screen.Stage.Host.Step();
        Assert.Equal(140, view.Position.X, 0.5);
    }

    /// <summary>
    /// The press begins at the centre of a button 200 wide, so with a Scale above 0.6 even 60
    /// pixels end on it. What counts is how far the pointer slipped, not only where it was let go.
    /// </summary>
    [Theory]
    [InlineData(20, 1)]
    [InlineData(60, 0)]
    public void A_click_may_slip_a_little_on_its_button(float pixels, int clicks)
    {
        int heard = 0;
        var button = screen.Open("list tip 300x200\n  button button 200x50 \"a\"").Find("button");
        button.Events.Click = _ => heard++;
        var point = PointOf(button);
        Input.Push(new(InputKind.Down, point));
        Input.Push(new(InputKind.Up, point + new Vector2(pixels, 0)));
        screen.Stage.Host.Step();
        Assert.Equal(clicks, heard);
    }

    [Fact]
    public void Cells_that_code_places_and_cells_of_the_grid_agree()
    {
        var bag = screen.Open("""
            bag window 600x500
              view scroll
                -item cell 88x88
                Grid grid grid=5 gap=8 left
            """);
        var grid = bag.Get<Grid>("view/Grid");
        var (item, start) = (bag.Find("view/item"), grid.Node.LocalPosition);
        for (int i = 0; i < 7; i++)
        {
            var cell = item.Clone(grid.Node);
            // Repeats the sum of the grid: 88 for a cell and 8 for the gap make 96. Cell 6 stands
            // in the second column of the second row, at (96, -96).
            cell.LocalPosition = new(i % 5 * 96, i / 5 * -96, 0);
            // The template in the layout is inactive, and so are its copies until this is set.
            cell.Active = true;
        }
        var placed = grid.Node.Children.Select(c => c.LocalPosition).ToArray();
        screen.Stage.Host.Step();
        Assert.Equal(placed, grid.Node.Children.Select(c => c.LocalPosition));
        // The first comparison covers the frame, this one an explicit call. Neither may shift the
        // cells or the grid itself, or code that places cells by hand would see them jump.
        grid.Arrange();
        Assert.Equal(placed, grid.Node.Children.Select(c => c.LocalPosition));
        Assert.Equal(start, grid.Node.LocalPosition);
        // A hidden cell takes no place, so the second moves to the start of the grid.
        grid.Node.Children[0].Active = false;
        grid.Arrange();
        Assert.Equal(default, grid.Node.Children[1].LocalPosition);
    }

    [Fact]
    public void The_flow_closes_gaps_but_leaves_alone_what_code_has_moved()
    {
        var window = screen.Open("""
            top node
              row node row
                {a,b,c} button 100x40 "x"
            """);
        float Across(string name) => window.Find("row/" + name).LocalPosition.X;
        float a = Across("a"), b = Across("b");
        window.Find("row/a").Active = false;
        screen.Stage.Host.Step();
        // The gap left by a is closed: b now stands where a stood.
        Assert.Equal(a, Across("b"));
        // From here on the place of c belongs to the code. When a returns, a and b get their old
        // places back, but c keeps its 7.
        window.Find("row/c").LocalPosition = new(7, 7, 0);
        window.Find("row/a").Active = true;
        screen.Stage.Host.Step();
        Assert.Equal((a, b, 7), (Across("a"), Across("b"), Across("c")));
    }

    [Fact]
    public void A_copy_stays_where_code_puts_it_when_its_text_changes()
    {
        var window = screen.Open("""
            top node
              -row node 200x tr:5,5
                name label "一"
            """);
        var copy = window.Find("row").Clone(window);
        // The layout ties the row to a corner. A place set by code has to win over this, even when
        // the longer text makes the copy grow and its layout is done again.
        copy.LocalPosition = new(30, 40, 0);
        copy.Active = true;
        screen.Stage.Host.Step();
        copy.Get<Label>("name").Text = new string('字', 20);
        screen.Stage.Host.Step();
        Assert.Equal(new Vector3(30, 40, 0), copy.LocalPosition);
        // The width stays at 200, so twenty characters can only make the label higher.
        Assert.Equal(200, copy.Get<Label>("name").Size.X);
        Assert.True(copy.Get<Label>("name").Size.Y > 40);
    }

    [Fact]
    public void A_text_makes_room_for_itself()
    {
        var window = screen.Open("""
            top node
              tip tip 300x
                text label "一"
                button button "ok"
            """);
        var (tip, text) = (window.Get<Image>("tip"), window.Get<Label>("tip/text"));
        // Sizes are read without a step in between, so a new text must be measured at once and its
        // parent must grow with it.
        float before = tip.Size.Y, line = text.Size.Y;
        text.Text = new string('字', 60);
        Assert.True(text.Size.Y >= line * 4);
        // The tip has a width but no height in the layout. It must grow by just as much as the
        // label did.
        Assert.Equal(before + text.Size.Y - line, tip.Size.Y, 0.1);
    }

    [Fact]
    public void Frames_in_which_nothing_changes_allocate_nothing()
    {
        screen.Open("""
            top node
              {a,b,c} button "字"
              list scroll 300x200 c
                row{1..20} card
                  name label "[f6d861]月下听风[-]"
                  value bar "50%"
              text input "写"
            """);
        // Puts the pointer in the middle of the list, so that the frames measured include a node
        // below the pointer.
        Input.Push(new(InputKind.Move, App.ScreenSize / 2));
        // The first frames may allocate while things are set up, so they are not measured. After
        // them, a single byte in a hundred frames on this thread fails the test.
        for (int i = 0; i < 60; i++) screen.Stage.Host.Step();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) screen.Stage.Host.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Tabs_put_each_other_out_and_tell_the_window()
    {
        var window = screen.Open("""
            top node +Listener
              {one,two} tab on=1| change=Turned "a|b"
            """);
        Assert.True(screen.Stage.Host.Tap(window.Find("two")));
        screen.Stage.Host.Step();
        Assert.False(window.Get<Toggle>("one").On);
        Assert.True(window.Get<Toggle>("two").On);
        // Exactly two calls, first for the tab that went out, then for the one that was tapped.
        // The state at the start is not reported.
        Assert.Equal([false, true], window.Get<Listener>().Told);
        // Tapping the tab that is already on must not turn it off, or none would be on.
        screen.Stage.Host.Tap(window.Find("two"));
        screen.Stage.Host.Step();
        Assert.True(window.Get<Toggle>("two").On);
    }

    /// <summary>
    /// The layout attaches this by its name with +Listener and names Turned in change=, so renaming
    /// either one here breaks the layout above.
    /// </summary>
    sealed class Listener : Component
    {
        public List<bool> Told { get; } = [];
        [Callable] void Turned(bool on) => Told.Add(on);
    }

    /// <summary>
    /// The shapes run from 4:3 over 16:9 to a very wide screen. Each has its own tight side for the
    /// large window or the nodes in the corners.
    /// </summary>
    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void Everything_stays_inside_of_any_screen(int width, int height)
    {
        var window = screen.Open("""
            top node
              tl node 300x100 tl
              br node 300x100 br:5,5
              big window 944x584 0,-9
            """);
        App.Resize(new(width, height));
        screen.Stage.Host.Step();
        foreach (var box in window.All<Box>())
        {
            var (x, y) = (box.Middle.X, box.Middle.Y);
            // Two opposite corners are enough for an upright box. They are computed in the space
            // of the node and go through its matrix and the camera to pixels, where half a pixel
            // is allowed for rounding.
            foreach (int side in (int[])[-1, 1])
            {
                var corner = Vector3.Transform(new(x + side * box.Size.X / 2, y + side * box.Size.Y / 2, 0), box.Node.WorldMatrix);
                var point = Camera.Main!.ToScreen(corner);
                Assert.InRange(point.X, -0.5f, width + 0.5f);
                Assert.InRange(point.Y, -0.5f, height + 0.5f);
            }
        }
    }
}
