using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The levels of the home. The ID is the level.</summary>
sealed class DataReadHomeBase() : HomeBuildReader(HomeSteadManager.Instance.XmlHomeBase);

/// <summary>The other buildings of the homestead. The ID is kind * 100 + level.</summary>
sealed class DataReadHomeBuild() : HomeBuildReader(HomeSteadManager.Instance.XmlHomeBuild);

abstract class HomeBuildReader(Dictionary<int, HomeBuildVo> home) : TableReader<HomeBuildVo>(columns, home)
{
    static readonly Columns<HomeBuildVo> columns = new()
    {
        HomeCost.Columns,
        { "ID", SetId },
        { "PosXZ", (row, text) => row.Pos = Vector(text) },
        { "BoxSize", SetSize },
    };

    static void SetId(HomeBuildVo row, string text)
    {
        row.Id = UInt(text);
        row.level = (int)(row.Id % 100);
        if (row.Id >= 100) row.type = (Home_Build_Type)(row.Id / 100);
    }

    static void SetSize(HomeBuildVo row, string text)
    {
        var size = Pair(text);
        row.boxSize = new() { Value = size.Id, Value2 = size.Value };
    }
}

/// <summary>A level of a building, with what the next level costs.</summary>
sealed class HomeBuildVo : HomeCost
{
    public uint Id;
    public string TemplatePath = "";
    public Vector3 Pos;
    public NodeSize boxSize = new();
    /// <summary>How many fields can be used at this level of the home.</summary>
    public int Tian;
}

/// <summary>The costs of something that the homestead builds or makes.</summary>
abstract class HomeCost
{
    public static readonly Columns<HomeCost> Columns = new()
    {
        { "Item#", 1, 5, (row, _, text) => row.itemID = UInt(text) },
        { "Num#", 1, 5, (row, _, text) => row.AddMaterial(UInt(text)) },
        { "GoldType", SetGold },
    };

    public string Name = "";
    /// <summary>The kind of building.</summary>
    public Home_Build_Type type = Home_Build_Type.Type_Home;
    public int level, DetailedType;
    public AlchemyType Refine;
    public List<ItemInfo> ConsumeItem = [];
    public eGoldType GoldType;
    public int GoldValue;
    /// <summary>The material that was read last. In a row, each material stands before its count.</summary>
    public uint itemID, num;

    void AddMaterial(uint count)
    {
        num = count;
        if (itemID != 0) ConsumeItem.Add(new(itemID, 0, count, 0));
    }

    static void SetGold(HomeCost row, string text)
    {
        string[] pieces = Texts(text);
        row.GoldType = (eGoldType)Int(pieces[0]);
        row.GoldValue = Int(pieces[1]);
    }
}

enum Home_Build_Type { Type_None, Type_Forging, Type_Gem, Type_Alchemy, Type_Cupola, Type_Depot = 8, Type_Home }

enum AlchemyType
{
    eNone,
    eLiquid,
    ePet,
    eDatum,
    eSymbol,
    eHickey,
    eWing,
    eStar,
    eQuality,
    eQualityUp,
    eCreateFe,
    eQualityBox,
    eAlchemyType_12,
    eAlchemyType_13,
    eAlchemyType_14,
    eJingMaiWuLianDan_15,
    eQianNengGuo_16,
    eWuZhiShi_17,
    eBeer_18,
    eStarToMoon_19,
    eExpStone_20,
    eSharpenStone_21,
    eFusionAdvancedStone_22,
    eFitPetEquipBaoHuQuan_23,
    ePetEquipStrengthenStone_24,
    eSanHuangDaoTi_25,
    eShangQingYuBi_26,
}
