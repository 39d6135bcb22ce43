using System.Text;

namespace Qinglan;

/// <summary>For scripts: writes lists of the map's archives and templates in memory to files, for developers who look after the use of
/// memory.</summary>
static class MemoryStatic
{
    const string Bundles = "MemBundleInfo.txt", Templates = "MemRawObjectInfo.txt";
    static readonly string end = new('*', 68);

    static int m_nPrintTime;

    public static void PrintMemInfo()
    {
        PrintMemoryBundleInfo();
        PrintMemoryRawObjectInfo();
        m_nPrintTime++;
    }

    public static void PrintMemoryBundleInfo() => Write(Bundles, "BUNDLE_INFO", BundleMemManager.Instance.AllSceneBundles
        .Select(static b => b.Value.Archive is { } archive ? $"loaded: {b.Key} {archive.Name}" : $"listed: {b.Key} {b.Value.Item.bundleName}"));

    public static void PrintMemoryRawObjectInfo() =>
        Write(Templates, "RAWOBJ_INFO", BundleMemManager.Instance.sceneTemplates.Select(static t => $"template: {t.Key} {t.Value.Name}"));

    static void Write(string file, string title, IEnumerable<string> lines) =>
        Files.Write(file, Encoding.UTF8.GetBytes(string.Join('\n', [$"{title} {m_nPrintTime} TIME", .. lines, end, ""])));
}
