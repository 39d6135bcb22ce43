namespace Qinglan;

/// <summary>Where the archives that a server has sent are kept. Each server has a folder of its own, so that none can damage the game on another
/// server.</summary>
static class Updates
{
    public static string Folder => Path.GetFullPath(PlaceOf(""), Files.Folder).TrimEnd(Path.DirectorySeparatorChar);

    /// <summary>The path of an update's file in the data folder.</summary>
    public static string PlaceOf(string path) => ClientSettings.Current.ServerFolder + path;

    /// <summary>Sets aside downloaded archives that cannot be opened, so that the program's own archives are used instead.</summary>
    public static void SetDamagedAside()
    {
        foreach (string file in Pack.FindDamaged(Folder)) Files.SetAside(file);
    }
}
