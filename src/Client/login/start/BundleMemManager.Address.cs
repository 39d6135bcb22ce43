namespace Qinglan;

partial class BundleMemManager
{
    /// <summary>The address from which changed archives are downloaded, with a "/" at its end; empty until the version check has asked for
    /// it.</summary>
    public static string ASSET_URL_SERVER { get; set; } = "";
}
