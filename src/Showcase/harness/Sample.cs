using System.Reflection;

namespace Showcase;

/// <summary>Opens a window in the player's way. Pictures of the window are taken from samples, and all its controls are pressed in them.</summary>
sealed class Sample(MethodInfo method, SampleAttribute mark) : Script(method, mark)
{
    public static Sample[] All { get; } = [.. Marked<SampleAttribute>().Select(found => new Sample(found.Method, found.Mark))];

    public string Window => mark.Window;
    public bool Stays => mark.Stays;
    public string? Refusal => mark.Refusal;
    /// <summary>The name of the sample's picture. For the first sample of a window, that is the window's name.</summary>
    public string PictureName => Find(Window) == this ? Window : $"{Window}-{OwnName}";

    /// <summary>The first sample of the window with this name, or else the sample with this name.</summary>
    public static Sample? Find(string name) => Array.Find(All, one => one.Window == name) ?? Array.Find(All, one => one.Matches(name));

    /// <summary>Saves a picture of the window in the file, and beside it one for each further tab and for each moment that the sample itself
    /// pictures. Complains of whatever looks broken.</summary>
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
                // A tab may have closed the window, such as one that leads to another window.
                if (Playing.Find(Window) is not { } window) return;
                foreach (string fault in LookCheck.Of(window).Concat(LookCheck.OfSampleTexts(window))) game.Complaints.Add(fault);
            }
        });
    }

    /// <summary>Taps a tab that was not open yet, and returns its path, or null if no such tab is left.</summary>
    public string? OpenNextTab(Playing game, HashSet<string> seen)
    {
        if (NextTab(seen) is not { } tab) return null;
        game.Tap(tab.Node);
        return tab.Node.Place;
    }

    /// <summary>The next tab to open. Tabs inside the shown page come first, as they vanish with the page.</summary>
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
