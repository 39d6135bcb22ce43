/*
 * Plays scripted samples and chapters, or a prepared role, and turns the outcome into an exit
 * code. Run takes the first request that applies: a tour of chapters, pictures of the samples,
 * then a single window or role. Scripts that keep pictures go through PlayEach, which reports each
 * one and carries on after a failure. Otherwise one Playing is opened, which either saves a
 * picture after a wait or is handed over.
 */
using System.Diagnostics;
using Showcase;

namespace Play;

/// <summary>Plays samples, chapters and prepared roles in a window, each in a world of its own that is thrown away.</summary>
sealed class ShowcasePlayer(Options options)
{
    readonly Setup setup = new() { Window = true, Width = options.Width, Height = options.Height, Date = options.Date };

    public static bool IsAskedFor(Options options) => (options.Tour ?? options.Windows ?? options.Window) is not null || options.Role is not null;

    /// <summary>Plays what the options ask for, and returns the program's exit code.</summary>
    public static int Run(Options options)
    {
        try
        {
            return new ShowcasePlayer(options).Run();
        }
        catch (Trouble e)
        {
            throw new Refusal(e.Message, Refusal.Failure);
        }
    }

    int Run()
    {
        if (options.Tour is { } tour) return PlayEach(Chapter.All.Where(one => one.Matches(options.Chapter)), one => KeepPictures(one, tour));
        if (options.Windows is { } folder)
            return PlayEach(Sample.All, one => one.KeepPictures(setup, Path.Combine(folder, one.Feature, one.PictureName + ".png")));
        // The throw belongs only to a failed lookup, as ?? binds tighter than ?:. So a null sample
        // means that no window was named, and by IsAskedFor a role must then be set.
        var sample = options.Window is not { } window ? null : Sample.Find(window)
            ?? throw new Refusal($"The window {window} has no sample in src/Showcase; --layout {window} shows its bare layout.");
        if (sample is not null && options.Picture is { } file) return PlayEach([sample], one => one.KeepPictures(setup, file));

        using var game = new Playing(setup with { Rich = true, Lenient = options.Picture is null });
        if (options.Picture is null) ConsoleLog.Open(options.Verbose);
        if (sample is not null) sample.Play(game);
        else game.Enter(PreparedRole.InOpenWorld(options.Role!.Value));
        // Declared after the game, so that it is disposed of first.
        using var signals = new EndSignals(App.Quit);
        if (options.Picture is { } picture) game.Wait(options.After).Host.SavePicture(picture);
        else game.HandOver();
        return 0;
    }

    int PlayEach<T>(IEnumerable<T> all, Action<T> play) where T : Script
    {
        // The feature filter applies to every batch, even to a single sample.
        T[] chosen = [.. all.Where(one => one.IsOf(options.Feature))];
        if (chosen.Length == 0) throw new Refusal("Nothing in src/Showcase has this name.");
        int failed = 0;
        foreach (var one in chosen)
            try
            {
                var clock = Stopwatch.StartNew();
                play(one);
                Console.WriteLine($"{one.Name} ({clock.Elapsed.TotalSeconds:0.0} s)");
            }
            catch (Exception e)
            {
                // A Trouble explains itself by its message; other exceptions are printed whole,
                // with their stack trace.
                Console.Error.WriteLine($"{one.Name} FAILED: {(e is Trouble ? e.Message : e)}");
                failed++;
            }
        Console.WriteLine($"{chosen.Length} played, {failed} failed");
        return failed == 0 ? 0 : 1;
    }

    /// <summary>Plays a chapter and keeps its pictures in a folder of the same name. Old pictures there are deleted.</summary>
    void KeepPictures(Chapter chapter, string tour)
    {
        var folder = Directory.CreateDirectory(Path.Combine(tour, chapter.Name));
        // File names depend on number and words, so pictures of an earlier run could otherwise
        // remain among the new ones.
        foreach (var old in folder.GetFiles("*.png")) old.Delete();
        int number = 0;
        // The count rises with each call and starts anew for each chapter: the words "gate" and
        // then "bridge" give 01-gate.png and 02-bridge.png.
        chapter.Run(setup with { PictureFile = words => Path.Combine(folder.FullName, $"{++number:00}-{words}.png") });
    }
}
