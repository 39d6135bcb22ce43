/*
 * Computes on each read whether a recharge tab is open and how its reward rows and special offers
 * stand. A tab holds its start and end against the server time or the role's day, and may outlast
 * its days through StillPays, which asks the rows for their State. Rows in turn look up their
 * tab's MaskValue through HasFund, so the two types depend on each other by way of
 * RechargeManager.
 */
using static Qinglan.RechargeLabs;

namespace Qinglan;

// How the rows of the recharge window stand for the player.

partial class RechargeActivyOpen
{
    const int ByRoleDay = 1, ByServerTime = 2;

    public RechargeLabs Label => (RechargeLabs)id;

    /// <summary>The fund is bought, or the gift for the first recharge is taken.</summary>
    public bool MaskValue => RechargeManager.getMaskValue(maskType, mask);

    /// <summary>
    /// A tab that runs by role day outlasts its range only while its mask value is set and its rows
    /// still pay.
    /// </summary>
    public bool BOpen => type switch
    {
        ByServerTime => Covers(Global.getServetTime()),
        ByRoleDay => Covers(RoleDay) || MaskValue && StillPays,
        _ => false,
    };

    static long RoleDay => Global.CreateRoleTime_Day + 1L;

    /// <summary>
    /// For RechargeLabs_dh the last row decides: with condition 7 it pays on day 7 but not on day
    /// 8. Other tabs pay until each row is Taken. An empty list pays nothing.
    /// </summary>
    bool StillPays => RechargeManager.Instance.GetRechargetList(Label) is var rows && Label == RechargeLabs_dh
        ? rows is [.., var last] && last.condition >= RoleDay
        : rows.Exists(row => row.State != RechargeNormlVo.Taken);

    /// <summary>
    /// With endTime 7, day 5 shows 2 and day 7 shows 0.
    /// </summary>
    public string countDown() => type == ByRoleDay && Covers(RoleDay) ? $"剩余{endTime - RoleDay}天" : "";

    bool Covers(long time) => startTime <= time && time <= endTime;
}

partial class RechargeNormlVo
{
    public const int NotReached = 1, Claimable = 2, Taken = 3;
    const int LoginAwards = 6;

    public bool MaskValue => RechargeManager.getMaskValue(maskType, mask);
    /// <summary>
    /// Reach is tested first, so a set mask value can't make an unreached row Taken.
    /// </summary>
    public int State => !IsReached ? NotReached : MaskValue ? Taken : Claimable;

    static RechargeManager Manager => RechargeManager.Instance;

    bool HasFund => Manager.GetOpenData((int)ownLab, false) is { MaskValue: true };

    bool IsReached => ownLab switch
    {
        RechargeLabs_lc => Manager.SumBuyDiamond >= condition,
        RechargeLabs_lx => Manager.SumCostDiamond >= condition,
        RechargeLabs_cj => HasFund && CharacterPlayer.character_property.getLevel() >= condition,
        RechargeLabs_dh => HasFund && RechargeManager.getMaskValue(LoginAwards, condition - 1),
        RechargeLabs_cf => Manager.DailyBuyDiamond >= condition,
        _ => false,
    };
}

partial class RechargeSpecialVo
{
    /// <summary>Purchases made today.</summary>
    public int state => maskType == 1 ? (int)Global.getDayByteMask(mask) : 1;
    /// <summary>Purchases left today.</summary>
    public int count => day_limit - (int)Global.getDayByteMask(mask);
    /// <summary>Sold out for today.</summary>
    public bool State => state >= day_limit;
}
