using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The effects that monsters need, so that they can be loaded in advance. No table is registered for this reader: the code that creates it
/// must also fill it.</summary>
sealed class DataReadPreloadEffects() : TableReader<PreloadEffectItem>(columns)
{
    static readonly Columns<PreloadEffectItem> columns = new()
    {
        { "ID", (row, text) => row.unMonsterID = UInt(text) },
        { "MonsterModel", (row, text) => row.szMonsterModel = text },
        { "EffectTemplates", (row, text) => row.MonsetEffectsList.AddRange(Texts(text, ';')) },
    };

    public PreloadEffectItem GetPreloadEffectDataByID(int key) => RowOrNew(key);

    public PreloadEffectItem? GetPreloadEffectData(string szModelName) =>
        data.Values.FirstOrDefault(row => row.szMonsterModel == szModelName);

    /// <summary>The effects of all monsters, each once.</summary>
    public List<string> GetPreloadEffectList() => [.. data.Values.SelectMany(row => row.MonsetEffectsList).Distinct()];
}

sealed class PreloadEffectItem
{
    /// <summary>The monster's template.</summary>
    public uint unMonsterID;
    public string? szMonsterModel;
    public List<string> MonsetEffectsList = [];
}
