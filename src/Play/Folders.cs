namespace Play;

static class Folders
{
    public static string Content() => Rules.Checkout.FaultOfContent is { } fault ? throw new Refusal(fault, Refusal.Failure) : Rules.Checkout.Content;

    /// <summary>Before the window opens: the damaged archive may be the one that a message in the window would need. The scripts notice that
    /// it is missing, and make it anew.</summary>
    public static void CheckArchives(string content)
    {
        string[] damaged = Pack.FindDamaged(content);
        try
        {
            foreach (string file in damaged) File.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new Refusal($"The game's content is damaged, and cannot be mended: {e.Message}", Refusal.Failure);
        }
        if (damaged.Length > 0) throw new Refusal("The game's content was damaged. Start again with ./play, which mends it.", Refusal.Failure);
    }

    /// <summary>Where the player's settings and accounts are kept: below XDG_DATA_HOME or its usual place.</summary>
    public static string Data() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "qinglan");
}
