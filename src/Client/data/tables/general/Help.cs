using System.Xml;
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The pages of the help window. The child elements of a row are the lines of its page.</summary>
sealed class DataReadHelp() : TableReader<HelpInfo>(columns)
{
    static readonly Columns<HelpInfo> columns = new()
    {
        { "ID", (row, text) => row.helpID = Int(text) },
        { "help_name", (row, text) => row.helpTitle = text },
        { "help_icon", (row, text) => row.helpIcon = text },
    };

    public override void appendChild(int key, XmlElement child) => Row(key).helpContent.Add(child.Attributes[0].Value);

    public HelpInfo getHelpInfo(int key) => RowOrNew(key);
    public List<HelpInfo> getHelpList() => [.. data.Values];
}

sealed class HelpInfo
{
    public int helpID;
    public string helpTitle = "", helpIcon = "";
    public readonly List<string> helpContent = [];
}
