namespace Qinglan;

enum MonsterRewardNumType { Item = 1, Resource }

// How far the player is with a bounty.
partial class MonsterRewardVo
{
    const int StarsToPass = 3;

    /// <summary>How often the player has chased this bounty today.</summary>
    public int CurrentClearNum;
    /// <summary>Whether the player has won this bounty once. Then a high VIP level lets him chase it without a fight.</summary>
    public bool HasPass;

    public ItemTemplate UseItem => ItemTemplate.Of(ItemId);
    public MapDataItem Map => ConfigDataManager.GetInstance().getMapConfig().getMapData((int)MapId);
    public int MaxClearNum => VipManager.Instance.MonsterRewardCount;
    public int ChasesLeft => Math.Max(MaxClearNum - CurrentClearNum, 0);
    public bool IsCanQuick => HasPass && VipManager.Instance.MonsterRewardQuick;
    public bool IsCanOneClear => HasPass && VipManager.Instance.MonsterRewardOneClear;

    public bool CheckCondition => Type switch
    {
        MonsterRewardType.None => true,
        MonsterRewardType.Level => CharacterPlayer.character_property.getLevel() >= TypeValue,
        MonsterRewardType.Vip => VipManager.Instance.VipLevel >= TypeValue,
        // The last digit of the number of a gate's map is the gate's difficulty.
        MonsterRewardType.Raid => RaidManager.Instance.PassMapHash.TryGetValue(TypeValue / 10, out var gate)
            && (TypeValue % 10) switch { 0 => gate.easy, 1 => gate.normal, _ => 0 } >= StarsToPass,
        _ => false,
    };

    /// <summary>The price of a chase, by default of the next one. When the list of prices has ended, its last price goes on holding.</summary>
    public int Item(MonsterRewardNumType kind, int? index = null) =>
        kind switch { MonsterRewardNumType.Item => NumList, MonsterRewardNumType.Resource => ResourceNumList, _ => [] } is [_, ..] prices
            ? prices[Math.Clamp(index ?? CurrentClearNum, 0, prices.Count - 1)] : 0;

    /// <summary>The price of all chases that are left today.</summary>
    public int SumOf(MonsterRewardNumType kind) => Enumerable.Range(CurrentClearNum, ChasesLeft).Sum(index => Item(kind, index));
}
