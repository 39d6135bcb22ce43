/*
 * Reads the treasure maps into rows that name a map and a spot on it, with Pos turned into a
 * position by CellCenter and showpos kept as raw text.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Where treasure maps lead.</summary>
sealed class DataReadTaoBaoConfig() : TableReader<TreasureMap>(columns)
{
    static readonly Columns<TreasureMap> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "MapID", (row, text) => row.mapId = Int(text) },
        { "Pos", (row, text) => row.des = CellCenter(text) },
        { "showpos", (row, text) => row.serverDes = text },
    };

    /// <summary>
    /// The result can be null, so callers must check it.
    /// </summary>
    public TreasureMap? getTreasureMap(int id) => RowOrNull(id);
}

sealed class TreasureMap
{
    public int id, mapId;
    public Vector3 des;
    public string serverDes = "";
}
