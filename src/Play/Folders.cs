namespace Play;

static class Folders
{
    public static string Content() => Showcase.BuiltContent.Folder ?? throw new Refusal("The content is not built yet: start the game with ./play.");

    /// <summary>Where the player's settings and accounts are kept: below XDG_DATA_HOME or its usual place.</summary>
    public static string Data() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "qinglan");
}
