namespace Play;

static class Folders
{
    /// <summary>The built content lies in the checkout from which the program runs.</summary>
    public static string Content()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, ".build", "content");
            if (Directory.Exists(content)) return content;
        }
        throw new Refusal("The content is not built yet: start the game with ./play.");
    }

    /// <summary>Where the player's settings and accounts are kept: below XDG_DATA_HOME or its usual place.</summary>
    public static string Data() => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "qinglan");
}
