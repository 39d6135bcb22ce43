using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The gems: what they give, where they fit, how they merge. The ID is the item.</summary>
sealed class DataReadGem() : TableReader<GemVo>(columns, MergeManager.Instance.GemHash)
{
    static readonly Columns<GemVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "GemType", (row, text) => row.Type = (GemType)Int(text) },
        { "GemLevel", (row, text) => row.Level = Int(text) },
        { "NeedLevel", (row, text) => row.useLevel = Int(text) },
        { "StateType", (row, text) => row._StateType = (eFighintPropertyCate)Int(text) },
        { "GemUpNum", (row, text) => row.MergeNum = Int(text) },
        { "GemUpMoney", (row, text) => row.MergeGold = Int(text) },
        { "LuckStoneUsed", (row, text) => row.IsUseLuckStone = Flag(text) },
        { "GemUp", (row, text) => row.MergeNextId = Int(text) },
        { "GemResolved", SetResolved },
        { "isMaxLV", (row, text) => row.IsMergeGoing = Flag(text) },
    };

    readonly InlayManager inlays = InlayManager.Instance;

    /// <summary>For scripts: what tips of equipment can tell of a gem. The result has ID 0 if there is no such gem.</summary>
    public GemTemplate getTemplateData(int key) => MergeManager.Instance.GemHash.TryGetValue(key, out var gem)
        ? new((uint)gem.Id, gem._StateType, gem.StateValue, (uint)gem.Level)
        {
            successRate = (uint)gem.Successrate,
            upMoney = (uint)gem.MergeGold,
            gemUp = (uint)gem.MergeNextId,
        }
        : default;

    /// <summary>Reads the parts of the body on which a gem fits, and adds the gem's type to the list of each. The type has been read
    /// before.</summary>
    protected override void Other(GemVo row, string name, string value)
    {
        base.Other(row, name, value);
        if (name != "EquipmentType") return;
        foreach (string piece in Texts(value))
        {
            var part = (eEquipPart)Int(piece);
            row.Equips.Add(part);
            if (!inlays._equipPartGem.TryGetValue(part, out var types)) inlays._equipPartGem.Add(part, types = []);
            if (!types.Contains(row.Type)) types.Add(row.Type);
        }
    }

    static void SetResolved(GemVo row, string text)
    {
        if (text != "0") AddItems(row.ResolvedItems, text);
    }
}

sealed class GemVo
{
    public int Id, Level, useLevel, StateValue, StatePercent, Successrate, MergeGold;
    public List<AttributeValue> Attribute = [];
    public List<eEquipPart> Equips = [];
    public string Name = "";
    public GemType Type;
    public eFighintPropertyCate _StateType;
    public bool IsUseLuckStone, IsMergeGoing;
    /// <summary>How many gems one merge takes.</summary>
    public int MergeNum;
    /// <summary>The gem that a merge gives.</summary>
    public int MergeNextId;
    /// <summary>What breaking the gem gives; empty, as the game's gems can't be broken.</summary>
    public List<IdStruct> ResolvedItems = [];
    /// <summary>How many merges the gems in the bag allow.</summary>
    public int CanMergeCount;

    // The table has no columns for these values.
    public int ResolvedConsumeGold, GemTransformConsumeGold;
    public bool IsResolved;
    public List<int> GemTransformItem = [];
}

enum GemType
{
    None,
    Dodge,
    Exp,
    PhyDefense,
    MagicDefense,
    Magic,
    MaxHP,
    MaxMp,
    Hp,
    Precise,
    PhyAttack,
    Critical,
    MagicAttack,
    GemType_13,
}

/// <summary>For scripts: what tips of equipment can tell of a gem.</summary>
record struct GemTemplate(uint id, eFighintPropertyCate stateType1, int stateValue1, uint gemLevel)
{
    public uint successRate, upMoney, gemUp;

    // The table has no columns for these values.
    public eGemType type;
    public eFighintPropertyCate stateType2;
    public int stateValue2;
    public string? equipmentType;
    public uint upSuperDiamond;
}

enum eGemType
{
    eAttack = 1,
    eDefense,
    eCrit,
    eIceDamage,
    eIceResistances,
    eIceImmune,
    eFireDamage,
    eFireResistances,
    eFireImmune,
    ePoisonDamage,
    ePoisonResistances,
    ePoisonImmune,
}
