namespace Play;

static class Folders
{
    public static string Content() => Rules.Checkout.FaultOfContent is { } fault ? throw new Refusal(fault, Refusal.Failure) : Rules.Checkout.Content;

    /// <summary>Before the window opens: the damaged archive may be the one that a message in the window would need.</summary>
    public static void CheckArchives(string content)
    {
        if (Pack.FindDamaged(content) is [var file, ..])
            throw new Refusal($"The game's content is damaged: delete {file} and start the game with ./play.", Refusal.Failure);
    }

    /// <summary>Where the player's settings and accounts are kept: below XDG_DATA_HOME or its usual place.</summary>
    public static string Data() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "qinglan");
}
