using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the furnace makes.</summary>
sealed class DataReadFormula() : TableReader<FormulaVo>(columns, FormulaManager.Instance.FormulaHash)
{
    static readonly Columns<FormulaVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "TypeRank", (row, text) => row.OrderId = Int(text) },
        { "materialID", (row, text) => row.MaterialID = Int(text) },
        { "materialNum", (row, text) => row.MaterialNum = Int(text) },
        { "productPrice", SetPrice },
        { "LuckStoneUsed", (row, text) => row.IsUsedLuckStone = Flag(text) },
        { "productID", (row, text) => row.MergeNextId = Int(text) },
        { "gonggaoID", (row, text) => row.GonggaoID = Int(text) },
    };

    /// <summary>Reads the price, and adds it to the material, which stands before the price in a row.</summary>
    static void SetPrice(FormulaVo row, string text)
    {
        row.ConsumeGold = Int(text);
        row.ConsumeItem.Add(new(row.MaterialID, row.MaterialNum, row.ConsumeGold));
    }
}

sealed class FormulaVo
{
    public int Id, ConsumeGold, OrderId, MaterialID, MaterialNum, Successrate, MergeNextId, GonggaoID;
    public string Name = "";
    public FormulaType Type;
    public bool IsUsedLuckStone;
    /// <summary>What the product takes: the material, its count and the gold.</summary>
    public List<IdStruct> ConsumeItem = [];
    /// <summary>How many times the material in the bag is enough.</summary>
    public int CanMergeCount;
}

enum FormulaType { None, Type1 }
