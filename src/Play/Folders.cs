namespace Play;

static class Folders
{
    public static string Content() => Rules.Checkout.FaultOfContent is { } fault ? throw new Refusal(fault, Refusal.Failure) : Rules.Checkout.Content;

    /// <summary>Looks for damaged archives before the window opens, as a message in the window may need just the damaged one.</summary>
    public static void CheckArchives(string content)
    {
        string[] damaged = Pack.FindDamaged(content);
        if (damaged.Length == 0) return;
        // Without these stamps, the scripts make the content anew at the next start. Archives that are not damaged are kept.
        string stamps = Path.Combine(Path.GetDirectoryName(content)!, "stamps");
        foreach (string file in (string[])[.. Directory.GetFiles(stamps, "content*"), .. damaged]) File.Delete(file);
        throw new Refusal("The game's content was damaged. Start again with ./play, which mends it.", Refusal.Failure);
    }

    /// <summary>Where the player's settings and accounts are kept: below XDG_DATA_HOME or its usual place.</summary>
    public static string Data() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "qinglan");
}
