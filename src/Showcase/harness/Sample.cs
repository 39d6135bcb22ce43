using System.Reflection;

namespace Showcase;

/// <summary>A way into a window, from which its pictures are taken and all its controls are pressed.</summary>
sealed class Sample(MethodInfo method, SampleAttribute mark) : Script(method, mark)
{
    public static Sample[] All { get; } = [.. Marked<SampleAttribute>().Select(found => new Sample(found.Method, found.Mark))];

    public string Window => mark.Window;
    public bool Stays => mark.Stays;
    public string? Refusal => mark.Refusal;
    /// <summary>The first sample of a window goes by the window's name.</summary>
    public string PictureName => Find(Window) == this ? Window : $"{Window}-{OwnName}";

    /// <summary>The first one of this window, or the one of this name.</summary>
    public static Sample? Find(string name) => Array.Find(All, one => one.Window == name) ?? Array.Find(All, one => one.Matches(name));

    /// <summary>Keeps the window's picture in the file, and beside it one for each further tab and those that the sample takes itself. What looks
    /// broken is a fault.</summary>
    public void KeepPictures(Setup setup, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        string FileOf(string words) => words == "" ? file : $"{Path.ChangeExtension(file, null)}-{words}.png";
        Run(setup with { Rich = true, PictureFile = FileOf }, game =>
        {
            game.See(Window);
            Look("");
            HashSet<string> seen = [];
            while (OpenNextTab(game, seen) is { } tab) Look(Path.GetFileName(tab));

            void Look(string words)
            {
                game.Picture(words);
                // A tab may lead out of it, such as that of another line.
                if (Playing.Find(Window) is not { } window) return;
                foreach (string fault in LookCheck.Of(window).Concat(LookCheck.OfSampleTexts(window))) game.Complaints.Add(fault);
            }
        });
    }

    /// <summary>Taps a tab that was not seen yet, and names its place; null if there is none left.</summary>
    public string? OpenNextTab(Playing game, HashSet<string> seen)
    {
        if (NextTab(seen) is not { } tab) return null;
        game.Tap(tab.Node);
        return tab.Node.Place;
    }

    /// <summary>Deeper tabs belong to the page that is shown, so they go first.</summary>
    Toggle? NextTab(HashSet<string> seen)
    {
        if (Playing.Find(Window) is not { } window) return null;
        Toggle[] tabs = [.. window.All<Toggle>().Where(toggle => toggle.Tab && Playing.CanTap(toggle.Node))];
        seen.UnionWith(tabs.Where(tab => tab.On).Select(tab => tab.Node.Place));
        var next = tabs.Where(tab => !seen.Contains(tab.Node.Place)).MaxBy(tab => tab.Node.Place.Count('/'));
        if (next is not null) seen.Add(next.Node.Place);
        return next;
    }
}
