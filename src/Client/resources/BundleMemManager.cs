namespace Qinglan;

/// <summary>Leads to the loaded archives. Holds only the one with the static tables for now.</summary>
sealed partial class BundleMemManager
{
    public static BundleMemManager Instance => One<BundleMemManager>.Instance;

    /// <summary>Tables and texts; null until it is loaded.</summary>
    public Pack? ConfigBundle { get; set; }

    /// <summary>False if the archive is missing or broken.</summary>
    public bool loadConfig()
    {
        ConfigBundle ??= Pack.Open(Path.Combine(App.ContentFolder, "assets/resources/config.trove"));
        return ConfigBundle is not null;
    }

    /// <summary>Null if there is no such template.</summary>
    public Template? getTemplateByName(string path) => Pack.BuiltIn.Load<Template>(path);
}
