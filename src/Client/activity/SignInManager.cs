/*
 * Keeps the tables of the welfare window in dictionaries keyed by number, beside the state of the
 * player's recharge gift, in one shared instance. The tables start empty and are filled from
 * outside. The state is held in plain fields, so a change is announced only when
 * RefreshActiveNotify is called.
 */
namespace Qinglan;

/// <summary>Holds the tables of the welfare window for now.</summary>
[Unbuilt]
sealed partial class SignInManager
{
    public static SignInManager Instance => One<SignInManager>.Instance;

    /// <summary>
    /// The tables have no setter: they are filled or cleared in place, so a reference to one stays
    /// valid.
    /// </summary>
    public Dictionary<int, GiftVo> MonthHash { get; } = [];
    public Dictionary<int, GiftVo> AddMonthAwardHash { get; } = [];
    public Dictionary<int, GiftVo> NewRoleHash { get; } = [];
    public Dictionary<int, GiftVo> SevenDayHash { get; } = [];
    public Dictionary<int, GiftVo> LevelAwardHash { get; } = [];
    public Dictionary<int, GiftVo> OnlineGiftHash { get; } = [];
    public Dictionary<int, GiftVo> FightPointAwardHash { get; } = [];
    public Dictionary<int, TotalRechargeVo> TotalRechargeHash { get; } = [];
    public Dictionary<int, TotalCostVo> TotalCostHash { get; } = [];
    public Dictionary<int, SingleRechargeVo> SingleRechargeHash { get; } = [];
    public Dictionary<int, BackAwardVo> BackAwardHash { get; } = [];
    public Dictionary<int, GrowUpVo> GrowUpBonusHash { get; } = [];
    public Dictionary<int, luckyDialVo> LuckDialHash { get; } = [];

    /// <summary>New roles may turn the lucky dial until then.</summary>
    [Unbuilt] public void SetLuckyDialEndTime(uint time) { }

    /// <summary>Diamonds that the player has spent.</summary>
    public int TotalCost;

    public const int RechargeGiftWaits = 1, RechargeGiftTaken = 2;

    public int firstRecharge;
    /// <summary>
    /// Returned as it is by isHaveGiftNotify and not derived from firstRecharge, so both have to be
    /// kept in step.
    /// </summary>
    public bool GiftWaits;

    public bool isHaveGiftNotify() => GiftWaits;
    public void RefreshActiveNotify() => Gate.instance.sendNotification(MsgConstant.MSG_ACTIVITY_NOTIFY);
    [Unbuilt] public void OpenMonthAwardWindow() => FastOpenManager.Open("ui_welfare");

    // Called at the logout.
    [Unbuilt] public void Clear() => isGetDoubleExp = true;

    /// <summary>
    /// Goes through the method above, so both open ui_welfare and a new window name needs only one
    /// change.
    /// </summary>
    [Unbuilt] public void OpenGetBackTab() => OpenMonthAwardWindow();
}
