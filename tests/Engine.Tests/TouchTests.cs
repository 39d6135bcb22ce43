/*
 * Sends pointer, wheel and key events through Input to nodes with hit boxes and checks who is told
 * what, and in which order. Button makes a node whose handlers write each event into the list
 * told, and Told reads and empties that list between steps. Events are queued first and looked at
 * after the host has stepped, so Push does both. Sliding and Paper stand in for a list that takes
 * drags and a field that takes keys. Disposing the stage fails a test that logged complaints and
 * never looked at them.
 */
namespace EngineTests;

public sealed class TouchTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> told = [];

    /// <summary>With this camera, one unit is half the height of the screen.</summary>
    public TouchTests() => new Node("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(c => c.Touches = true);

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The box is 0.4 wide, so nodes 0.6 apart do not overlap, while nodes 0.1 apart do. A test
    /// that assigns a handler with = replaces the one that records.
    /// </summary>
    Node Button(string name, Vector3 at, Node? parent = null)
    {
        var node = new Node(name, parent) { LocalPosition = at };
        node.Add<HitBox>(box => box.Size = new(0.4f));
        node.Events.Click = n => told.Add($"{n.Name} clicked");
        node.Events.DoubleClick = n => told.Add($"{n.Name} clicked twice");
        node.Events.Press = (n, down) => told.Add($"{n.Name} {(down ? "down" : "up")}");
        node.Events.Hover = (n, on) => told.Add($"{n.Name} {(on ? "below" : "no longer below")} the pointer");
        node.Events.Select = (n, on) => told.Add($"{n.Name} {(on ? "selected" : "left")}");
        node.Events.Drop = (n, what) => told.Add($"{n.Name} gets {what.Name}");
        return node;
    }

    /// <summary>
    /// Projects the node through the main camera and drops the depth. The point holds only for
    /// where the node is now, so a test that moves it must keep the old one.
    /// </summary>
    static Vector2 PointOf(Node node)
    {
        var place = Camera.Main!.ToScreen(node.WorldPosition);
        return new(place.X, place.Y);
    }

    /// <summary>
    /// Each event gets a frame of its own. Tests that need several events in one frame call
    /// Input.Push directly.
    /// </summary>
    void Push(InputKind kind, Vector2 point)
    {
        Input.Push(new(kind, point, Key.Pointer));
        stage.Host.Step();
    }

    /// <summary>
    /// Copies before it clears, so the next call returns only what came since.
    /// </summary>
    string[] Told()
    {
        string[] all = [.. told];
        told.Clear();
        return all;
    }

    [Fact]
    public void A_click_goes_to_the_nearest_node_alone()
    {
        // The camera stands at z = -10, so the node at z = 0 is in front of the one at z = 1. The
        // centre of far, 0.1 aside, lies behind near, which reaches 0.2 to each side.
        var (near, far) = (Button("near", default), Button("far", new(0.1f, 0, 1)));
        Assert.True(stage.Host.Tap(near));
        Assert.Equal(["near selected", "near down", "near up", "near clicked", "near below the pointer"], Told());
        Assert.False(stage.Host.Tap(far));
        // A tap on a covered node is refused with a message. Reading Complaints here also keeps
        // Dispose from failing the test because of it.
        Assert.Equal(["far cannot be tapped: near covers it"], stage.Complaints);
        near.Active = false;
        Assert.True(stage.Host.Tap(far));
        Assert.Contains("far clicked", Told());
        Assert.Same(far, Input.Selected);
        stage.Host.Tap(far);
        Assert.Contains("far clicked twice", Told());
        // The third click starts anew: two clicks make a double click, and the second of them does
        // not count again as the first of another pair.
        stage.Host.Tap(far);
        Assert.DoesNotContain("far clicked twice", Told());
    }

    [Fact]
    public void Letting_go_elsewhere_is_no_click_but_may_be_a_drop()
    {
        var (item, cell) = (Button("item", default), Button("cell", new(0.6f, 0, 0)));
        var way = Vector2.Zero;
        item.Events.Drag = (_, delta) => way += delta;
        Push(InputKind.Down, PointOf(item));
        // One pixel each way is still a trembling hand, so no drag is reported yet.
        Push(InputKind.Move, PointOf(item) + new Vector2(1, 1));
        Assert.Equal(Vector2.Zero, way);
        Push(InputKind.Move, PointOf(cell));
        Push(InputKind.Up, PointOf(cell));
        // Once the drag begins, the pixel held back before is made up for, and the sum is the
        // whole way from item to cell.
        Assert.Equal(PointOf(cell) - PointOf(item), way);
        Assert.Contains("cell gets item", told);
        Assert.DoesNotContain("item clicked", told);
        Assert.DoesNotContain("cell clicked", told);
    }

    [Fact]
    public void Who_walks_on_before_the_button_is_let_go_is_clicked_all_the_same()
    {
        var walker = Button("walker", default);
        var point = PointOf(walker);
        Push(InputKind.Down, point);
        // The node moves 0.6 away, more than the 0.2 from its centre to its edge, so nothing of it
        // is left below the pointer. What counts is that the pointer itself slipped by only 12
        // pixels.
        walker.LocalPosition = new(0.6f, 0, 0);
        Push(InputKind.Up, point + new Vector2(12, 0));
        Assert.Contains("walker clicked", told);
    }

    [Fact]
    public void Another_window_that_takes_the_focus_ends_a_press_without_a_click()
    {
        var button = Button("button", default);
        Push(InputKind.Down, PointOf(button));
        Input.Push(new(InputKind.Down, Key: Key.W));
        stage.Host.Step();
        // Leaving lets go of everything at once: the button hears "up" without a click, and
        // neither the pointer nor W stays held. The real Up that comes later must then tell nobody
        // anything.
        Push(InputKind.Leave, default);
        Assert.Contains("button up", Told());
        Assert.False(Input.Held(Key.Pointer) || Input.Held(Key.W) || Input.Touches > 0);
        Push(InputKind.Up, PointOf(button));
        Assert.Empty(Told());
        stage.Host.Tap(button);
        Assert.Contains("button clicked", Told());
    }

    sealed class Sliding : Component, ITakesDrags
    {
        public Vector2 Way;
        /// <summary>
        /// Claims only drags that are steeper than wide. At equal lengths it declines.
        /// </summary>
        public bool Wants(Vector2 way) => MathF.Abs(way.Y) > MathF.Abs(way.X);
        public void DragBegins(Vector2 start) { }
        public void Drag(Vector2 delta) => Way += delta;
        public void DragEnds() { }
        public void Turn(float wheel) => Way.Y += wheel;
    }

    [Fact]
    public void A_list_slides_when_its_content_is_dragged_along_it()
    {
        var list = new Node("list").Add<Sliding>();
        var row = Button("row", default, list.Node);
        // The press lands on the row, but its parent takes over the drag. It gets all 20 pixels,
        // and the row loses its click.
        Push(InputKind.Down, PointOf(row));
        Push(InputKind.Move, PointOf(row) + new Vector2(0, 20));
        Push(InputKind.Up, PointOf(row) + new Vector2(0, 20));
        Assert.DoesNotContain("row clicked", told);
        Assert.Equal(new(0, 20), list.Way);
        // The wheel event carries no new place for the pointer, which still lies over the list.
        // Turn adds 3 to the 20 of the drag.
        Input.Push(new(InputKind.Wheel, new(0, 3)));
        stage.Host.Step();
        Assert.Equal(new(0, 23), list.Way);
    }

    sealed class Paper : Component, ITakesKeys
    {
        public string Text = "";
        public void Type(string text) => Text += text;
        /// <summary>
        /// True means that the key is used up here. By the order of Key, A is taken, while Escape
        /// and Enter are left to others.
        /// </summary>
        public bool Press(Key key) => key < Key.F1;
    }

    [Fact]
    public void Keys_belong_to_the_input_method_then_to_the_selected_text_then_to_all()
    {
        var paper = new Node("paper").Add<Paper>();
        var heard = new List<Key>();
        paper.Node.Events.Key = (_, key) => heard.Add(key);
        Assert.Equal([true, true], Hears(Key.A, Key.Escape));
        Input.Selected = paper.Node;
        Assert.Equal([false, true], Hears(Key.A, Key.Escape));
        Input.Push(new(InputKind.Compose, Text: "ni"));
        Assert.Equal([false, false], Hears(Key.A, Key.Enter));
        Input.Push(new(InputKind.Compose));
        Input.Push(new(InputKind.Text, Text: "你"));
        Assert.Equal([false, true], Hears(Key.A, Key.Enter));
        Assert.Equal("你", paper.Text);
        // The node hears just the keys that Paper declined while it was selected: Escape in the
        // second round, Enter in the last. Those pressed while composing reach nobody.
        Assert.Equal([Key.Escape, Key.Enter], heard);

        // Returns for each key whether Input.Down reports it to the rest of the program. It lets
        // all keys go again, so that the rounds do not influence each other.
        bool[] Hears(params Key[] keys)
        {
            foreach (var key in keys) Input.Push(new(InputKind.Down, Key: key));
            stage.Host.Step();
            bool[] down = [.. keys.Select(Input.Down)];
            foreach (var key in keys) Input.Push(new(InputKind.Up, Key: key));
            stage.Host.Step();
            Assert.DoesNotContain(true, keys.Select(Input.Held));
            return down;
        }
    }

    [Fact]
    public void Who_writes_while_his_field_goes_away_plays_nothing_until_he_pauses_or_clicks()
    {
        var paper = new Node("paper");
        paper.Add<Paper>();
        Write(Key.H);
        // The pause counts from the last key, even a swallowed one: the second W comes more than
        // 1.4 seconds after the H and is still refused, but a gap of 1.1 is enough.
        Assert.Equal([false, false, true], [Plays(Key.W, 0.7f), Plays(Key.W, 0.7f), Plays(Key.W, 1.1f)]);
        Write(Key.H);
        Push(InputKind.Down, default);
        Assert.True(Plays(Key.W));
        // Enter ends the writing, so the next key plays at once. In the fourth round even an Enter
        // that is itself swallowed does so.
        Write(Key.H, Key.Enter);
        Assert.True(Plays(Key.W));
        Write(Key.H);
        Assert.Equal([false, false, true], [Plays(Key.W), Plays(Key.Enter), Plays(Key.W)]);
        Write(Key.H);
        // The gaps are all alike and too short for a pause, yet the fourth key plays, so keys are
        // not swallowed without end.
        Assert.Equal([false, false, false, true], [Plays(Key.Q, 0.9f), Plays(Key.Q, 0.9f), Plays(Key.Q, 0.9f), Plays(Key.Q, 0.9f)]);

        // The input field disappears right after the typing.
        void Write(params Key[] keys)
        {
            Input.Selected = paper;
            foreach (var key in keys) Plays(key);
            Input.Selected = null;
        }

        // Waits, presses the key for one frame and lets it go. The result is what Input.Down said
        // in that frame.
        bool Plays(Key key, float later = 0.1f)
        {
            stage.Host.Step(later);
            Input.Push(new(InputKind.Down, Key: key));
            stage.Host.Step();
            bool heard = Input.Down(key);
            Input.Push(new(InputKind.Up, Key: key));
            stage.Host.Step();
            return heard;
        }
    }

    [Fact]
    public void A_handler_that_fails_or_destroys_its_node_stops_nobody()
    {
        var (first, second) = (Button("first", default), Button("second", new(0.6f, 0, 0)));
        first.Events.Press = (n, _) => n.Destroy();
        second.Events.Click = _ => throw new InvalidOperationException("a broken button");
        // An ordinary call of a delegate would stop at the first exception and never reach this
        // handler. The failure must be logged and the next handler called all the same.
        second.Events.Click += n => told.Add("still told");
        stage.Host.Tap(first);
        stage.Host.Tap(second);
        Assert.Contains("still told", told);
        // The node is gone after the press, so no click may follow.
        Assert.DoesNotContain("first clicked", told);
        Assert.Equal(["InvalidOperationException: a broken button"], stage.Complaints);
    }
}
