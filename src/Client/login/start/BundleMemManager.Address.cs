namespace Qinglan;

partial class BundleMemManager
{
    /// <summary>Where changed archives are downloaded from, with a "/" at its end; empty until the version check has asked.</summary>
    public static string ASSET_URL_SERVER { get; set; } = "";
}
