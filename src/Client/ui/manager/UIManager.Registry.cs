using System.Xml.Linq;

namespace Qinglan;

// The registry of windows. Pack writes it, with a row for each layout in content/ui.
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
            return sources ?? [];       // a window may be asked for before the registry can be read
        }
    }

    /// <summary>Reads the registry again. If a window has several rows, a later row overwrites the values that it repeats.</summary>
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
