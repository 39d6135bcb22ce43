using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each level of strengthening costs and gives.</summary>
sealed class DataReadStrengthen() : EquipLevelReader<StrengthenTemplate>(StrengthenEquipManager.Instance.StrengthenEquipData);

/// <summary>What each star of equipment costs and gives.</summary>
sealed class DataReadAsceningStar() : EquipLevelReader<AsceningStarTemplate>(AsceningStarManager.Instance.AsceningStarData);

/// <summary>Reads the tables of strengthening and of stars, which have the same columns. The ID is career * 100 + level.</summary>
abstract class EquipLevelReader<TRecord>(Dictionary<int, TRecord> home) : TableReader<TRecord>(columns, home)
    where TRecord : EquipLevelTemplate, new()
{
    static readonly Columns<TRecord> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "UsedZhiYe", (row, text) => row.Career = (CHARACTER_CAREER)Int(text) },
        { "StrengthLv", (row, text) => row.Level = Int(text) },
        { "LimitLevel", (row, text) => row.LimitLevelMax = Int(text) },
        { "SpendMoney", (row, text) => row.SpendGoldMoney = Int(text) },
        { "BaseItemUsed", SetItem },
        { "LuckyItemUsed", (row, text) => TwoInts(text, ref row.LuckyItemUsed, ref row.LuckyItemUsed_Weight, '|') },
    };

    static void SetItem(TRecord row, string text)
    {
        string[] pieces = Texts(text);
        row.ConsumeItem = new(UInt(pieces[0]), 0, UInt(pieces[1]), 0);
    }

    /// <summary>"Part_3" holds what the level gives an item of part 3: "property,amount|property,amount".</summary>
    protected override void Other(TRecord row, string name, string value)
    {
        base.Other(row, name, value);
        if (!name.StartsWith("Part", StringComparison.Ordinal)) return;
        var part = (eEquipPart)Int(Texts(name, '_')[1]);
        var attributes = new List<AttributeValue>();
        foreach (string attribute in Texts(value, '|')) AddAttributes(attributes, attribute);
        row.Values.Add(part, attributes);
    }
}

abstract class EquipLevelTemplate
{
    public int Id;
    public CHARACTER_CAREER Career;
    public int Level;
    /// <summary>The chance of success in percent.</summary>
    public int Weight;
    /// <summary>The level that an item must have to be raised this far.</summary>
    public int LimitLevelMax;
    public int SpendGoldMoney;
    public ItemInfo? ConsumeItem;
    /// <summary>An item that adds to the chance, and how much it adds.</summary>
    public int LuckyItemUsed, LuckyItemUsed_Weight;
    public int BlessItemUsed, TransferMoney;
    public readonly Dictionary<eEquipPart, List<AttributeValue>> Values = [];
}

sealed class StrengthenTemplate : EquipLevelTemplate
{
    public int StrengthenLevel => Level;
    /// <summary>What the level gives to each part.</summary>
    public Dictionary<eEquipPart, List<AttributeValue>> StrengthenValue => Values;
}

sealed class AsceningStarTemplate : EquipLevelTemplate
{
    public int AsceningStarLevel => Level;
    /// <summary>What the star gives to each part.</summary>
    public Dictionary<eEquipPart, List<AttributeValue>> AsceningStarValue => Values;
}
