namespace Qinglan;

/// <summary>Texts that players read, by their keys. A key that is missing in the table is shown itself, so the code may use a text as its own
/// key.</summary>
static class LanguageManager
{
    public static readonly Dictionary<string, string> dictLang = [];
    public static bool needLoad = true;

    public static void LoadTxt()
    {
        if (!needLoad) return;
        Read(ConfigDataManager.GetInstance().read(PathConst.LANGUAGE_PATH) ?? "");
        needLoad = false;
        One.AtEnd(() =>
        {
            dictLang.Clear();
            needLoad = true;
        });
    }

    public static string GetText(string name) => Raw(name).Replace(@"\n", "\n");

    /// <summary>Shows a text on a label exactly as it stands in the file, without turning "\n" into a new line.</summary>
    public static void SetText(Label label, string name) => label.Text = Raw(name);

    public static void showFloatMessage(string key) =>
        FloatMessage.GetInstance().PlayNewFloatMessage(GetText(key), true, UIManager.Instance.getRootTrans(), false);

    static string Raw(string name) => dictLang.GetValueOrDefault(name.Trim(), name);

    /// <summary>Takes the lines of the form "key=text". The first text of a key stays.</summary>
    static void Read(string file)
    {
        foreach (var line in file.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split('=') is not [var key, var text]) continue;
            if (!dictLang.TryAdd(key.Trim(), text.Trim())) Log.Error($"-----zh_cn exit repeat key: {key.Trim()}------");
        }
    }
}
