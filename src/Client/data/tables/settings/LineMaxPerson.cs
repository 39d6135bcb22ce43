using static Qinglan.Cells;

namespace Qinglan;

/// <summary>For scripts: how many other players each map can show. Row 0 is for the maps without a row. The game itself goes by the number in the
/// settings window.</summary>
sealed class DataReadSettingDisplay() : TableReader<SettingVo>(columns, SettingManager.Instance.DisplayHash)
{
    static readonly Columns<SettingVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "MapID", (row, text) => row.MapId = Int(text) },
        { "Option", (row, text) => row.DefaultOption = row.CurOption = Int(text) },
        { "DisplayNum", (row, text) => AddInts(row.Options, text) },
    };

    public override void appendAttribute(int key, string name, string value) =>
        XmlHelper.CallTry(() => base.appendAttribute(key, name, value));
}

sealed class SettingVo
{
    public int Id, MapId;
    public string Name = "";
    /// <summary>The numbers of players from which the user can choose.</summary>
    public List<int> Options = [];
    /// <summary>The chosen number and the default, as places in the list of options.</summary>
    public int CurOption, DefaultOption;
    /// <summary>The place that was chosen last. Choosing place 0 does not change it.</summary>
    public int LastOption;

    public int DisplayPeopleCount => Options.ElementAtOrDefault(CurOption);
}
