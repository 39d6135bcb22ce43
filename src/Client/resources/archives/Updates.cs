namespace Qinglan;

/// <summary>Where the archives that the server has sent are kept: each server's apart, so that none can spoil the game on another.</summary>
static class Updates
{
    public static string Folder => Path.GetFullPath(PlaceOf(""), Files.Folder).TrimEnd(Path.DirectorySeparatorChar);

    /// <summary>The path in the data folder of a file of the update.</summary>
    public static string PlaceOf(string path) => ClientSettings.Current.ServerFolder + path;

    /// <summary>The program's own archives count again in place of those that cannot be opened.</summary>
    public static void SetDamagedAside()
    {
        foreach (string file in Pack.FindDamaged(Folder)) Files.SetAside(file);
    }
}
