namespace Qinglan;

static partial class AssetBundleManager
{
    /// <summary>What the start-up has to wait for; nothing, since archives open when they are asked for.</summary>
    public static Wait? Initialize() => null;
}
