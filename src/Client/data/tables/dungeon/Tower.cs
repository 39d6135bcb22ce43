using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The floors of the tower. The ID is difficulty * 10000 + number.</summary>
sealed class DataReadTower() : TableReader<DemonVo>(columns, DemonManager.Instance.DemonHash)
{
    static readonly Columns<DemonVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "towerType", (row, text) => row.eTowerType = (TowerDataItem.ETowerType)Int(text) },
        { "battlePref", (row, text) => row.BattleTemplate = text },
        { "unlockLV", (row, text) => row.UnLockLevel = Int(text) },
        { "unlock", (row, text) => row.UnLockId = Int(text) },
        { "itemID", (row, text) => AddItems(row.ConsumeItems, text) },
        { "ResourceID", AddMoney },
        { "boxType", (row, text) => row.BoxType = text },
        { "dorpOut", (row, text) => row.DropOutBoxId = Int(text) },
    };

    const string none = "-1";

    readonly DemonManager tower = DemonManager.Instance;

    /// <summary>A summary of a floor. For an unknown floor, the summary is empty.</summary>
    public TowerDataItem getTowerData(int key) => !tower.DemonHash.TryGetValue(key, out var floor) ? new() : new()
    {
        id = floor.Id,
        itemNum = floor.ConsumeItems.Count > 0 ? (int)floor.ConsumeItems[0].Num : 0,
        battlePref = floor.BattleTemplate,
        boxPref = floor.BoxType,
        drop = floor.DropOutBoxId,
    };

    /// <summary>Adds floors with a reward to the list of their difficulty, too.</summary>
    public override void appendAttribute(int key, string name, string value)
    {
        base.appendAttribute(key, name, value);
        if (name != "towerReward" || value == none) return;
        AddItems(Row(key).RankRewards, value);
        int difficulty = key / 10000;
        var floors = tower.GetLevelHash((DemonDiffEnum)difficulty) ?? throw new FormatException($"the tower has no difficulty {difficulty}");
        floors[key] = Row(key);
    }

    static void AddItems(List<ItemInfo> items, string text)
    {
        if (text != none) AddBoundItems(items, text);
    }

    static void AddMoney(DemonVo row, string text)
    {
        if (text != none) EachPair(text, (type, amount) => row.ConsumeGolds.Add(new(Int(type), Int(amount))));
    }
}

sealed partial class DemonVo
{
    public int Id, UnLockLevel, DropOutBoxId;
    public string BattleTemplate = "";
    public TowerDataItem.ETowerType eTowerType;
    /// <summary>The floor that the player must have reached.</summary>
    public int UnLockId;
    /// <summary>The box that holds the reward.</summary>
    public string BoxType = "";

    /// <summary>The items that entering the floor takes.</summary>
    public List<ItemInfo> ConsumeItems = [];
    public List<DemonVoItem> ConsumeGolds = [];
    public List<ItemInfo> RankRewards = [];

    // Only scripts use these two values.
    public bool IsReceive, IsComplate;
}

/// <summary>An amount of a currency.</summary>
record struct DemonVoItem(int Id, int Nums);

sealed class TowerDataItem
{
    public enum ETowerType { TT_NONE, TT_E_MONG, TT_E_MO, TT_LIAN_YU }

    public int id, itemNum, drop;
    public ETowerType eTowerType;
    public string battlePref = "";
    public string? boxPref;
}
