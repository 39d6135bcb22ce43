/*
 * Turns the single Cost cell of each row into an asset type and an amount, and looks rows up by
 * ID.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each page of the warehouse costs.</summary>
sealed class DataReadDepotConfig() : TableReader<DepotVo>(columns)
{
    static readonly Columns<DepotVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "Cost", SetCost },
    };

    public DepotVo? GetDepotVoByID(int id) => RowOrNull(id);

    static void SetCost(DepotVo row, string text)
    {
        // The cell must hold at least two pieces, the type first; further pieces are ignored.
        string[] pieces = Texts(text);
        row.Type = (EAssetType)Int(pieces[0]);
        row.Num = Int(pieces[1]);
    }
}

sealed class DepotVo
{
    public int Id, Num;
    public EAssetType Type;
    public string Name = "";
}
