using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the buildings of the homestead make. The ID is kind of building * 10000 + level of the recipe * 100 + number.</summary>
sealed class DataReadHomePrescription() :
    TableReader<HomePrescriptionVo>(columns, HomeSteadManager.Instance.XmlHomePrescription)
{
    static readonly Columns<HomePrescriptionVo> columns = new()
    {
        HomeCost.Columns,
        { "ID", SetId },
        { "Item", (row, text) => row.GoodsID = Int(text) },
        { "Num", (row, text) => row.GoodsNum = Int(text) },
        { "type", (row, text) => row.DetailedType = Int(text) },
        { "AlchemyType", (row, text) => row.Refine = (AlchemyType)Int(text) },
        { "SuccessPercent", (row, text) => row.percent_success = Float(text) },
        { "SpecialMaterial", (row, text) => row.specialIdStruct = Pair(text) },
    };

    static void SetId(HomePrescriptionVo row, string text)
    {
        row.Id = Int(text);
        row.type = (Home_Build_Type)(row.Id / 10000);
        row.level = row.Id % 10000 / 100;
    }
}

sealed class HomePrescriptionVo : HomeCost
{
    public int Id, Sort;
    /// <summary>The item that the recipe gives, and its count.</summary>
    public int GoodsID, GoodsNum;
    public float percent_success;
    /// <summary>An item that the recipe can take in addition, and its count.</summary>
    public IdStruct specialIdStruct = new();
}
