using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The equipment that the forge of a homestead makes.</summary>
sealed class DataEquipProduce() : TableReader<HomeSteadEquipProduceVo>(columns, HomeSteadManager.Instance.XmlEquipProduce)
{
    static readonly Columns<HomeSteadEquipProduceVo> columns = new()
    {
        { "ID", SetId },
        { "type", (row, text) => row.daType = Int(text) },
        { "zhiye", (row, text) => row.career = (CHARACTER_CAREER)Int(text) },
        { "smith_name", (row, text) => row.name = text },
        { "normalSmith_production", SetNormalProduct },
        { "advancedSmith_production", (row, text) => row.specialProduce = Products(Ints(text)) },
        { "sort", (row, text) => row.sortIndex = Int(text) },
        { "specialmaterial1", (row, text) => row.specialMeterial = Material(text) },
        { "material#", 1, 4, (row, n, text) => row.noramlMeterial[n - 1] = Material(text) },
    };

    /// <summary>Reads the ID. Its digits are the part of the body, three for the level, the sex and the career.</summary>
    static void SetId(HomeSteadEquipProduceVo row, string text)
    {
        row.id = Int(text);
        row.type = row.id / 100000 % 100;
        row.level = row.id / 100 % 1000;
        row.usesex = (eUseSex)(row.id / 10 % 10);
    }

    static void SetNormalProduct(HomeSteadEquipProduceVo row, string text)
    {
        int[] numbers = Ints(text);
        row.normalProduce = Products(numbers);
        if (numbers.Length <= 5) row.isSuit = true;
    }

    static IdStruct[] Products(int[] numbers) =>
        [.. numbers.Chunk(2).Where(pair => pair.Length == 2).Select(pair => new IdStruct(pair[0], pair[1]))];

    /// <summary>Reads a material: "item,count,diamonds". The diamonds are the price for each missing item.</summary>
    static IdStruct Material(string text)
    {
        int[] numbers = Ints(text);
        return new(numbers[0], numbers[1], numbers[2]);
    }
}

sealed class HomeSteadEquipProduceVo
{
    public int id, level, sortIndex, goldCost;
    public string name = "";
    /// <summary>The page of the window: 1 for normal equipment, 2 for suits.</summary>
    public int daType;
    /// <summary>The part of the body.</summary>
    public int type;
    public CHARACTER_CAREER career;
    public eUseSex usesex;
    public bool isSuit;
    /// <summary>The products as items and counts: those of a normal make, and those of a reinforced one.</summary>
    public IdStruct[] normalProduce = [], specialProduce = [];
    public IdStruct?[] noramlMeterial = new IdStruct?[4];
    public IdStruct? specialMeterial;
}
