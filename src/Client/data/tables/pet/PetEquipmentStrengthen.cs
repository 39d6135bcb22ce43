using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What strengthening gives to the equipment of pets, and costs. The IDs have no gaps.</summary>
sealed class DataReadPetEquipmentQiangHua() : TableReader<PetEquipmentQiangHuaTemplate>(columns)
{
    static readonly Columns<PetEquipmentQiangHuaTemplate> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "ItemUsed", (row, text) => row.ItemUsed = Pair(text) },
        { "Part_#", 1, 6, SetAttributes },
        { "ZhanLi_#", 1, 6, (row, part, text) => row.ePetEquipPartZhanLiDic[(ePetEquipPart)part] = Int(text) },
    };

    public PetEquipmentQiangHuaTemplate getTemplateData(int strengthLevel)
    {
        for (int id = 1; id <= data.Count; id++)
            if (data.TryGetValue(id, out var row) && row.Level == strengthLevel) return row;
        return new();
    }

    public bool IsHadThisLimitLevelAndStrengthLevel(int limitLevel, int strengthLevel) =>
        data.Values.Any(row => row.Level == strengthLevel && row.LimitLevel == limitLevel);

    static void SetAttributes(PetEquipmentQiangHuaTemplate row, int part, string text)
    {
        var attributes = new List<AttributeValue>();
        AddAttributes(attributes, text);
        row.ePetEquipPartAttrDic[(ePetEquipPart)part] = attributes;
    }
}

sealed class PetEquipmentQiangHuaTemplate
{
    public int Id, LimitLevel, SpendMoney;
    /// <summary>The level of strengthening.</summary>
    public int Level;
    /// <summary>The item that the step to the next level takes, and its count.</summary>
    public IdStruct? ItemUsed;
    /// <summary>What the level gives to each part.</summary>
    public Dictionary<ePetEquipPart, List<AttributeValue>> ePetEquipPartAttrDic = [];
    /// <summary>For scripts: the power that the level gives to each part. The game has no such numbers.</summary>
    public Dictionary<ePetEquipPart, int> ePetEquipPartZhanLiDic = [];
}
