/*
 * Reads the stages through a map from attribute names to fields of petDreamLandVo. The base reader
 * is given PetDreamLandManager's PetDreamLandHash, and this class adds no lookup of its own.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The stages of the dreamland of pets.</summary>
sealed class DataReadPetDreamland() :
    TableReader<petDreamLandVo>(columns, PetDreamLandManager.Instance.PetDreamLandHash)
{
    static readonly Columns<petDreamLandVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "icon_id", (row, text) => row.icon = text },
        { "maxLevel", (row, text) => row.uplimitLevel = Int(text) },
        { "minLevel", (row, text) => row.downLimitLevel = Int(text) },
    };
}

sealed class petDreamLandVo
{
    public int id, uplimitLevel, downLimitLevel;
    public string name = "", icon = "";
}
