namespace Qinglan;

/// <summary>Shown in place of missing models and missing pieces of ground, so that the game goes on and everybody sees what is missing. The log names
/// the path.</summary>
static class Substitutes
{
    const string Model = "Models/missing", Ground = "Maps/missing";

    public static T? For<T>(string path) where T : Asset
    {
        path = AssetBundleLoadManager.ContentPath(path);
        return typeof(T) == typeof(Template) && Begins("Models/") ? Own(Model)
            : typeof(T) == typeof(Texture) && Begins("Maps/") ? Own(Ground)
            : null;

        bool Begins(string folder) => path.StartsWith(folder, StringComparison.OrdinalIgnoreCase);
        static T? Own(string substitute) => Pack.BuiltIn.Load<T>(substitute);
    }
}
