namespace Showcase;

// What the player does with the windows. He can tap only what nothing covers, and waits for a while if a control is not there yet.
partial class Playing
{
    /// <summary>Seconds to wait after a tap, in which the realm answers.</summary>
    const float AfterTap = 0.1f;
    const float WhileCovered = 5;
    /// <summary>Taps within this distance count as taps at the same place, since a list may still scroll. As a part of the screen's height.</summary>
    const float NearLastTap = 0.1f;

    Vector2 lastTap;

    /// <summary>The active node at a path such as "ui_bag/close", in the topmost window that has one, or null. The path may leave out
    /// levels.</summary>
    public static Node? Find(string path) => TopFirst().Select(top => Below(top, path.Split('/'))).FirstOrDefault(node => node is not null);

    public static bool CanTap(Node node) => Tapping.Obstacle(node, out _) is null;

    /// <summary>Whether these words can be read anywhere on the screen.</summary>
    public static bool Shows(string words) => LabelsWith(words).Any();

    /// <summary>Opens a window in the same way as its sample does.</summary>
    public Playing Open(string window)
    {
        var sample = Sample.Find(window) ?? throw new Trouble($"The window {window} has no sample.");
        sample.Play(this);
        See(sample.Window);
        return this;
    }

    /// <summary>Opens a window directly. Only for windows that nothing but a script of the server opens.</summary>
    public Playing OpenAsScript(string window, object? args = null)
    {
        UIManager.Instance.openWindowUI(window, args);
        return Wait(AfterTap);
    }

    /// <summary>Waits until there is an active node at this path.</summary>
    public Node See(string path)
    {
        Await(() => Find(path) is not null, what: path);
        return Find(path)!;
    }

    public Playing Gone(string path) => Await(() => Find(path) is null, what: $"the end of {path}");

    /// <summary>Waits until these words can be read anywhere on the screen.</summary>
    public Playing Read(string words) => Await(() => Shows(words), what: $"the words {words}");

    /// <summary>The text of the label at this path, or of the first label below it.</summary>
    public string TextOf(string path) =>
        See(path).All<Label>() is [var label, ..] ? label.Text : throw Complaints.Failure($"{path} has no text.");

    public Playing Tap(string path) => Tap(() => Find(path), path);

    public Playing DoubleTap(string path) => Tap(path).TapAgain();

    /// <summary>Taps at the place of the last tap, whatever lies there by now. This tap comes faster than a person can tap twice on
    /// purpose.</summary>
    public Playing TapAgain() => Drag(lastTap, lastTap, Frame);

    /// <summary>Whether another tap at the place of the last one would hit this node.</summary>
    public bool MeetsAgain(Node node) => ReferenceEquals(Picking.At(lastTap), node);

    /// <summary>Taps at the place of a node without waiting until it is free, like a finger that is already on its way.</summary>
    public Playing TapBlindly(string path) => TapAt(PointOf(See(path)));

    /// <summary>Taps a node. If its list is redrawn before the tap, the new node at the same place is tapped.</summary>
    public Playing Tap(Node target)
    {
        string place = target.Place;
        return Tap(() => target.Exists ? target : Find(place), place);
    }

    /// <summary>Taps the control with these words. A control with exactly this text is preferred to a longer one.</summary>
    public Playing TapText(string words) => Tap(() =>
    {
        Node[] controls = [.. LabelsWith(words).OrderBy(label => label.Text != words).Select(label => ControlOf(label.Node)).OfType<Node>()];
        return controls.FirstOrDefault(CanTap) ?? controls.FirstOrDefault();
    }, $"the words {words}");

    public static IEnumerable<string> OpenWindows =>
        UIManager.Instance._openWindowName.Where(name => UIManager.Instance.getUIFromMemory(name) is { Active: true });

    /// <summary>Whether any window is open that Escape would close.</summary>
    public static bool AsksForEscape => OpenWindows.Any(UIManager.ClosesByEscape);

    public Playing CloseWindows() => Insist(() => Press(Key.Escape), () => !IsInWorld || !AsksForEscape, every: 0.3f);

    /// <summary>The window that was opened last.</summary>
    public static Node TopWindow => TopFirst().First();

    /// <summary>The controls below a node that carry these words and can be tapped now.</summary>
    public static IEnumerable<Node> ControlsOn(Node top, string words) => top.All<Label>()
        .Where(label => label.Alpha > 0 && label.Text.Contains(words)).Select(label => ControlOf(label.Node)).OfType<Node>().Distinct().Where(CanTap);

    /// <summary>Answers the question on the screen with yes.</summary>
    public Playing Confirm() => Tap("btn_sure");

    /// <summary>Replaces the text of an input field.</summary>
    public Playing Type(string path, string text)
    {
        Tap(path).See(path).Get<TextInput>().Text = "";
        return Write(text);
    }

    /// <summary>Types a text into the input field that has the focus.</summary>
    public Playing Write(string text)
    {
        Note($"writing {text}");
        Input.Push(new(InputKind.Text, Text: text));
        return Wait(Frame);
    }

    public Playing Press(Key key) => Hold(key, Frame);

    public Playing Hold(Key key, float seconds)
    {
        Note($"the key {key}");
        Input.Push(new(InputKind.Down, Key: key));
        Wait(seconds);
        Input.Push(new(InputKind.Up, Key: key));
        return Wait(AfterTap);
    }

    /// <summary>Presses a control for some seconds.</summary>
    public Playing Hold(string path, float seconds)
    {
        var point = PointOf(Reach(() => Find(path), path));
        return Drag(point, point, seconds);
    }

    public Playing Drag(string from, string to) => Drag(PointOf(Reach(() => Find(from), from)), PointOf(See(to)), 0.3f);

    /// <summary>Unlocks the screen, which locks itself after a minute without a touch, or by a button.</summary>
    public void Unlock()
    {
        if ((Find("ScreenLockPanel/Button_Deblocking") ?? Find("ScreenLockPanel/mask")) is { } key && Tapping.Tap(key)) Wait(AfterTap);
    }

    Playing Tap(Func<Node?> find, string what)
    {
        var target = Reach(find, what);
        for (; IsTooSoon(target); target = Reach(find, what)) Wait(Frame);
        Note($"a tap on {what}");
        Tapping.Tap(target);
        Wait(AfterTap);
        // The place of the pointer is kept, since a scrolling list may have moved the control before the tap.
        lastTap = Input.Pointer;
        return this;
    }

    static bool IsTooSoon(Node target) => SecondClick.MayBe(target, PointOf(target), NearLastTap)
        || SecondClick.MeetsSomethingNew(target, PointOf(target), NearLastTap) || SecondClick.TurnsBack(target, PointOf(target));

    /// <summary>Waits until the node is there and nothing covers it, and scrolls to it. The node is searched anew in each frame, as lists are
    /// redrawn.</summary>
    Node Reach(Func<Node?> find, string what)
    {
        Await(() => find() is not null, what: what);
        for (float waited = 0; ; waited += Frame, Wait(Frame))
        {
            var target = find();
            string? obstacle = target is null ? "it has gone" : Tapping.Obstacle(target, out _);
            if (obstacle is null) return target!;
            if (waited > WhileCovered) throw Complaints.Failure($"The player cannot tap {what}: {obstacle}");
            if (target is not null) ScrollTo(target);
            Unlock();
        }
    }

    public Playing Drag(Vector2 from, Vector2 to, float seconds)
    {
        Note(from == to ? $"a press at {from}" : $"a drag from {from} to {to}");
        Input.Push(new(InputKind.Move, from));
        Input.Push(new(InputKind.Down, from, Key.Pointer));
        for (float passed = 0; passed < seconds; Wait(Frame))
        {
            passed += Frame;
            Input.Push(new(InputKind.Move, Vector2.Lerp(from, to, MathF.Min(passed / seconds, 1))));
        }
        Input.Push(new(InputKind.Up, to, Key.Pointer));
        return Wait(AfterTap);
    }

    /// <summary>Drags the node by a distance in pixels, with y pointing up.</summary>
    public Playing Drag(Node from, Vector2 by) => Drag(PointOf(from), PointOf(from) + by, 0.3f);

    /// <summary>Taps the character at an index of the label's text.</summary>
    public Playing TapLetter(Label label, int index)
    {
        var place = new Vector3(label.PlaceOf(index) + new Vector2(label.FontSize / 2f, 0), 0);
        return TapAt(Picking.CameraFor(label.Node)!.ToScreen(Vector3.Transform(place, label.Node.WorldMatrix)).AsVector2());
    }

    public static Vector2 PointOf(Node node) => Picking.CameraFor(node)!.ToScreen(node.GetOrNull<HitArea>()?.WorldCenter ?? node.WorldPosition).AsVector2();

    /// <summary>Scrolls the list that holds the node, if there is one, until the node is in its middle.</summary>
    static void ScrollTo(Node node)
    {
        if (node.Parent?.Above<ScrollView>() is not { } list || !Matrix4x4.Invert(list.Node.WorldMatrix, out var toList)) return;
        var (at, clip) = (Vector3.Transform(node.WorldPosition, toList), list.ClipArea);
        list.ScrollTo(list.Position + new Vector2(at.X - (clip.Left + clip.Right) / 2, -at.Y - (clip.Top + clip.Bottom) / 2), strength: 60);
    }

    static Node? ControlOf(Node node) => node.IsTitle() ? null : node.Above<HitArea>()?.Node;

    static IEnumerable<Label> LabelsWith(string words) =>
        TopFirst().SelectMany(top => top.All<Label>()).Where(label => label.Alpha > 0 && label.Text.Contains(words) && HasCamera(label.Node));

    /// <summary>Whether a camera shows the layer of this node. If the interface has cameras of its own, those of the world don't count, as they
    /// look at another place.</summary>
    static bool HasCamera(Node node)
    {
        int layer = 0;
        for (Node? above = node; layer == 0 && above is not null; above = above.Parent) layer = above.Layer;
        var root = node.Above<UiRoot>()?.Node;
        var own = Camera.InOrder.FindAll(camera => root is not null && camera.Node.IsWithin(root));
        return (own is [] ? Camera.InOrder : own).Exists(camera => (camera.Layers >> layer & 1) != 0);
    }

    static IEnumerable<Node> TopFirst() => UIManager.Instance._openWindowName.Where(name => name != "ui_root").Reverse()
        .Select(UIManager.Instance.getUIFromMemory).OfType<Node>().Concat(World.Roots);

    /// <summary>Finds a node by the names of its path. A node whose path leaves out no level is preferred.</summary>
    static Node? Below(Node node, ReadOnlySpan<string> names)
    {
        if (!node.ActiveInTree) return null;
        if (node.Name == names[0])
        {
            if (names.Length == 1) return node;
            if (node.FindOrNull(string.Join('/', names[1..])) is { ActiveInTree: true } exact) return exact;
            names = names[1..];
        }
        foreach (var child in node.ChildList)
            if (Below(child, names) is { } found) return found;
        return null;
    }
}
