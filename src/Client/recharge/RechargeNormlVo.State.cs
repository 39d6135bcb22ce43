/*
 * Derives the claim state of a reward row on each read: ownLab picks which figure of the player is
 * held against condition, and the row's mask value then tells Taken from Claimable.
 */
using static Qinglan.RechargeLabs;

namespace Qinglan;

partial class RechargeNormlVo
{
    public const int NotReached = 1, Claimable = 2, Taken = 3;
    const int LoginAwards = 6;

    public bool MaskValue => RechargeManager.getMaskValue(maskType, mask);
    public int State => !IsReached ? NotReached : MaskValue ? Taken : Claimable;

    static RechargeManager Manager => RechargeManager.Instance;

    bool HasFund => Manager.GetOpenData((int)ownLab, false) is { MaskValue: true };

    /// <summary>
    /// A tab without a case is never reached. For RechargeLabs_dh, condition 1 reads index 0 of the
    /// mask.
    /// </summary>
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
