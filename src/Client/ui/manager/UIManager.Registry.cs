using System.Xml.Linq;

namespace Qinglan;

// The registry of windows. Each layout in content/ui tells its own row.
partial class UIManager
{
    const string RegistryPath = "Assets/Resources/Conf/Ui_Path.xml";

    Dictionary<string, UiSourceVo>? sources;

    public IEnumerable<string> RegisteredWindows => Sources.Keys;

    /// <summary>How a window is registered; null if it is not.</summary>
    public UiSourceVo? getSourceVo(string uiName) => Sources.GetValueOrDefault(uiName);

    internal Dictionary<string, UiSourceVo> Sources
    {
        get
        {
            if (sources is null) loadSourceXml();
            return sources ?? [];       // before the content is there, a question may already be asked
        }
    }

    /// <summary>Reads the registry anew. A later row of a window overwrites what it repeats.</summary>
    public void loadSourceXml()
    {
        if (ConfigDataManager.GetInstance().read(RegistryPath) is not { } text) return;
        sources = [];
        foreach (var row in XDocument.Parse(text).Root!.Elements())
        {
            if (row.Attribute("Name")?.Value is not { } name) continue;
            if (!sources.TryGetValue(name, out var window)) sources.Add(name, window = new());
            foreach (var cell in row.Attributes()) Fill(window, cell.Name.LocalName, cell.Value);
        }
    }

    static void Fill(UiSourceVo window, string column, string text)
    {
        try
        {
            UiSourceVo.Columns[column]?.Invoke(window, text);
        }
        catch (Exception e) when (e is FormatException or OverflowException or IndexOutOfRangeException)
        {
            Log.Error($"Ui_Path.xml: {window.name}, {column}=\"{text}\": {e.Message}");
        }
    }
}
