using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What strengthening gives to the equipment of pets, and costs. The IDs have no gaps.</summary>
sealed class DataReadPetEquipmentQiangHua() : TableReader<PetEquipmentQiangHuaTemplate>(columns)
{
    static readonly Columns<PetEquipmentQiangHuaTemplate> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "Level", (row, text) => row.Level = Int(text) },
        { "LimitLevel", (row, text) => row.LimitLevel = Int(text) },
        { "SpendMoney", (row, text) => row.SpendMoney = Int(text) },
        { "ItemUsed", (row, text) => row.ItemUsed = Pair(text) },
    };

    public PetEquipmentQiangHuaTemplate getTemplateData(int strengthLevel)
    {
        for (int id = 1; id <= data.Count; id++)
            if (data.TryGetValue(id, out var row) && row.Level == strengthLevel) return row;
        return new();
    }

    public bool IsHadThisLimitLevelAndStrengthLevel(int limitLevel, int strengthLevel) =>
        data.Values.Any(row => row.Level == strengthLevel && row.LimitLevel == limitLevel);

    protected override void Other(PetEquipmentQiangHuaTemplate row, string name, string value)
    {
        if (PartOf(name, "ZhanLi_") != ePetEquipPart.ePetNone) SePetPartZhanLiDic(name, row.ePetEquipPartZhanLiDic, Int(value));
        if (PartOf(name, "Part_") == ePetEquipPart.ePetNone) return;
        var attributes = new List<AttributeValue>();
        AddAttributes(attributes, value);
        SePetPartAttributeDic(name, row.ePetEquipPartAttrDic, attributes);
    }

    /// <summary>Stores what a column from "Part_1" to "Part_6" says of a part.</summary>
    public static void SePetPartAttributeDic(string name, Dictionary<ePetEquipPart, List<AttributeValue>> parts, List<AttributeValue> value)
    {
        if (PartOf(name, "Part_") is var part and not ePetEquipPart.ePetNone) parts[part] = value;
    }

    /// <summary>Stores what a column from "ZhanLi_1" to "ZhanLi_6" says of a part.</summary>
    public static void SePetPartZhanLiDic(string name, Dictionary<ePetEquipPart, int> parts, int value)
    {
        if (PartOf(name, "ZhanLi_") is var part and not ePetEquipPart.ePetNone) parts[part] = value;
    }

    static ePetEquipPart PartOf(string name, string prefix) =>
        name.Length == prefix.Length + 1 && name.StartsWith(prefix, StringComparison.Ordinal) && name[^1] is >= '1' and <= '6'
            ? (ePetEquipPart)(name[^1] - '0')
            : ePetEquipPart.ePetNone;
}

sealed class PetEquipmentQiangHuaTemplate
{
    public int Id, LimitLevel, SpendMoney;
    /// <summary>The level of strengthening.</summary>
    public int Level;

    /// <summary>An item and its count.</summary>
    public IdStruct? ItemUsed;
    /// <summary>What the level gives to each part.</summary>
    public Dictionary<ePetEquipPart, List<AttributeValue>> ePetEquipPartAttrDic = [];
    /// <summary>The strength that this adds.</summary>
    public Dictionary<ePetEquipPart, int> ePetEquipPartZhanLiDic = [];
}
