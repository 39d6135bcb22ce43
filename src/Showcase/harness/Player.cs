using System.Diagnostics;

namespace Showcase;

/// <summary>The hands and eyes of somebody who plays: he touches what lies on top, types, holds keys and waits. Whatever
/// he cannot do is a <see cref="Trouble"/>.</summary>
sealed class Player(Host host, Realm.Server realm, Problems problems)
{
    const float Frame = 1 / 30f, Patience = 40, RealPatience = 5, BetweenTries = 0.5f, Chest = 0.2f;
    const int Tries = 6;

    /// <summary>The game and its world go on by so many seconds.</summary>
    public void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= Frame)
        {
            host.Step(Frame);
            realm.Step(Frame);
        }
    }

    /// <summary>Waits until it is so.</summary>
    /// <param name="what">What he waits for, in case that it never comes.</param>
    public void Await(Func<bool> done, string what, float patience = Patience)
    {
        for (var clock = Stopwatch.StartNew(); !done(); patience -= Frame)
        {
            if (patience < 0 && clock.Elapsed.TotalSeconds > RealPatience) throw new Trouble($"waits in vain for {what}");
            Wait(Frame);
            // The web services answer in real time.
            if (!Global.m_bInGame) Thread.Sleep(1);
        }
    }

    /// <summary>Waits until there is such a node, by its name or a path.</summary>
    public Node See(string path)
    {
        Await(() => Scenes.Search(path) is not null, path);
        return Scenes.Search(path)!;
    }

    public void Gone(string path) => Await(() => Scenes.Search(path) is null, $"the end of {path}");

    /// <summary>Waits until these words can be read somewhere.</summary>
    public void Read(string words) => Await(() => Problems.Labels().Any(label => label.Text.Contains(words)), $"the words {words}");

    /// <summary>Does something again and again until it has worked: others live in the world too, and get in the way.</summary>
    public void Insist(Action deed, Func<bool> done, string what, int tries = 15, float every = 1)
    {
        while (!done())
        {
            if (tries-- == 0) throw new Trouble($"tries in vain for {what}");
            deed();
            for (float waited = 0; waited < every && !done(); waited += Frame) Wait(Frame);
        }
    }

    public void Tap(string path) => Tap(See(path));

    /// <summary>Presses the middle of the node. Tries again if something covers it: a window may still be opening.</summary>
    public void Tap(Node target)
    {
        for (int i = 0; !host.Tap(target); i++)
        {
            if (i == Tries) throw new Trouble($"cannot press {target.Name}: {problems.LastWarning}");
            Wait(BetweenTries);
        }
        Wait(Frame);
    }

    /// <summary>Turns the wheel over a list until the row is near its middle, or the list ends.</summary>
    public void ScrollTo(Node row)
    {
        var list = row.Parent!.Parent!.WorldPosition;
        var middle = UIManager.Instance.Camera2D!.Get<Camera>().ToScreen(list);
        Input.Push(new(InputKind.Move, new(middle.X, middle.Y)));
        for (float before = float.MinValue; row.WorldPosition.Y < list.Y && row.WorldPosition.Y > before; Wait(0.3f))
        {
            before = row.WorldPosition.Y;
            Input.Push(new(InputKind.Wheel, new(0, -1)));
        }
    }

    /// <summary>Writes over what stands in the input.</summary>
    public void Type(string path, string text)
    {
        Tap(path);
        See(path).Get<TextInput>().Text = "";
        Input.Push(new(InputKind.Text, Text: text));
        Wait(Frame);
    }

    public void Press(Key key) => Hold(key, Frame);

    public void Hold(Key key, float seconds)
    {
        Input.Push(new(InputKind.Down, Key: key));
        Wait(seconds);
        Input.Push(new(InputKind.Up, Key: key));
        Wait(Frame);
    }

    /// <summary>Points at a place of the map and presses.</summary>
    public void TapGround(Vector3 place) => Tap(Global.cameraMain!.ToScreen(place with { Y = 0 }));

    /// <summary>Presses on somebody in the world, at his chest.</summary>
    public void TapFigure(Node figure) => Tap(Global.camera!.ToScreen(figure.WorldPosition + new Vector3(0, Chest, 0)));

    void Tap(Vector3 screen)
    {
        var point = new Vector2(screen.X, screen.Y);
        foreach (var kind in (InputKind[])[InputKind.Move, InputKind.Down, InputKind.Up])
        {
            Input.Push(new(kind, point, kind == InputKind.Move ? Key.None : Key.Pointer));
            Wait(Frame);
        }
    }
}
