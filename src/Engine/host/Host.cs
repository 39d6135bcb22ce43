using System.Diagnostics;
using System.Reflection;

namespace Engine;

/// <param name="Content">Folder of the packs.</param>
/// <param name="Data">Folder for everything that the game writes.</param>
/// <param name="Game">The game's assembly, whose component classes can be named in layouts.</param>
/// <param name="Headless">Runs without a window and without sound.</param>
/// <param name="RemembersWindow">The window opens as the player left it, with its size or in full screen.</param>
/// <param name="KeepsAssets">Keeps all loaded assets in memory until the end, so that no frame depends on when the garbage collector runs.</param>
/// <param name="Start">The date and time at which the game starts; null stands for the real ones.</param>
/// <param name="LatinTitle">The title in Latin letters, for desktops that show the name of a window's class and garble other letters.</param>
public record HostOptions(string Title, string Content, string Data, Assembly Game,
    int Width = 1334, int Height = 750, bool Headless = false, bool RemembersWindow = false, bool KeepsAssets = false, DateTime? Start = null,
    string? LatinTitle = null);

/// <summary>Runs the frames, in a window or without one. There is one host at a time.</summary>
public sealed class Host : IDisposable
{
    /// <summary>Most seconds by which a frame moves the game on. After a longer hang the game goes on from where it was instead of leaping
    /// ahead.</summary>
    const float LongestFrame = 1;

    static Host? current;
    readonly Window? window;

    public Host(HostOptions options)
    {
        if (current is not null) throw new InvalidOperationException("There is a host already: dispose of it first");
        Files.Open(options.Data);
        if (options.RemembersWindow) options = WindowMemory.Recall(options);
        Options = options;
        if (!options.Headless) window = new Window(options);
        current = this;
        Time.Begin(options.Start);
        App.Open(new(options.Width, options.Height));
        ClassNames.Load(options.Game);
        AssetKinds.Load(options.Game);
    }

    internal static bool Running => current is not null;
    internal static HostOptions Options { get; private set; } = null!;
    internal static bool Headless => current?.window is null;

    /// <summary>Plays in real time until the window is closed or <see cref="App.Quit"/> is called.</summary>
    public void Run()
    {
        var clock = Stopwatch.StartNew();
        double last = 0;
        Time.FollowWallClock();
        while (!App.QuitAsked && window is not { Closing: true })
        {
            double now = clock.Elapsed.TotalSeconds;
            float seconds = (float)(now - last);
            last = now;
            Frame(seconds, Math.Min(seconds, LongestFrame), stepped: false);
            window?.WaitForNextFrame();
        }
    }

    /// <summary>Plays one frame, which moves every clock on by exactly so many seconds. What is being loaded is waited for.</summary>
    public void Step(float seconds = 1f / 60) => Frame(seconds, seconds, stepped: true);

    /// <summary>Steps until the condition holds; false if it does not within so many seconds of game time.</summary>
    public bool StepUntil(Func<bool> done, float limit = 30)
    {
        for (double end = Time.RealNow + limit; Time.RealNow < end;)
        {
            if (done()) return true;
            Step();
        }
        return done();
    }

    /// <summary>Presses and releases on the middle of the node and plays the frame in which that happens; false and a
    /// log line if something covers it.</summary>
    public bool Tap(Node target)
    {
        while (RestsAtFirst.Holds(target)) Step();
        if (!Tapping.Tap(target)) return false;
        Step();
        return true;
    }

    /// <summary>Types as a player would: taps the input and commits the text.</summary>
    public void Type(Node input, string text)
    {
        if (!Tap(input)) return;
        Input.Push(new(InputKind.Text, Text: text));
        Step();
    }

    /// <summary>Gives the screen of a headless host another size, as a player does with his window.</summary>
    public void Resize(int width, int height)
    {
        if (window is not null) throw new InvalidOperationException("Only the player changes the size of a real window");
        App.Resize(new(width, height));
    }

    /// <summary>Saves what the window shows as PNG.</summary>
    public void SavePicture(string file)
    {
        if (window is null) throw new InvalidOperationException("A host without a window has no picture");
        window.SavePicture(file);
    }

    public void Dispose()
    {
        if (current != this) return;
        // A test may end on another thread than the one on which it ran. Only a window is bound to its thread.
        if (Headless) App.MoveToThisThread();
        // The scene is destroyed before the game resets its singletons, which the objects of the scene still need at their end.
        App.TellQuitting();
        World.Reset();
        App.Close();
        foreach (var reset in (Action[])[Graveyard.Reset, Routines.Reset, TimedCalls.Reset, Scenes.Reset, Input.Reset, UiRoot.Reset, Triggers.Reset,
                     Mixer.Reset, Pack.Reset, Pool.Reset, Uploads.Reset, StandIns.Reset, Picture.Reset, Prefs.Reset, Time.Reset, Log.Reset])
            reset();
        window?.Dispose();
        current = null;
    }

    internal void Frame(float seconds, float gameSeconds, bool stepped)
    {
        Time.Advance(seconds, gameSeconds);
        window?.ReadEvents(stepped);
        Input.Deliver();
        Uploads.Advance(all: stepped);
        if (stepped) Routines.WaitForTasks();
        App.RunPosted();
        Time.RunFixedSteps(static () =>
        {
            World.FixedUpdate();
            Triggers.Check();
            Routines.Resume(Wait.Stage.Fixed);
        });
        World.Start();
        World.Update();
        Input.EndActs();
        Routines.Resume(Wait.Stage.Update);
        TimedCalls.Run();
        ClipPlayer.AdvanceAll();
        Tween.AdvanceAll();
        World.LateUpdate();
        UiRoot.ArrangeAll();
        Mixer.Advance();
        Visual.AdvanceAll();
        // Nobody watches stepped frames, so they are drawn only when a picture of them is saved.
        if (!stepped) window?.Show();
        Routines.Resume(Wait.Stage.FrameEnd);
        Graveyard.Sweep();
        Pool.AdvanceAll();
        Scenes.ChangeIfAsked();
        Prefs.SaveIfDue();
    }
}
