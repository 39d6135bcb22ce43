using static Qinglan.EAwardType;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The tables of the welfare hub, and which of their rows the player has claimed. For most tables the server sends a mask, in
/// which bit n stands for the row with the ID n + 1; in the mask of the daily packs, bit n stands for the product with the ID n. For the awards for
/// recharging and spending, it sends lists of the claimed rows.</summary>
sealed partial class SignInManager
{
    const int MaskBits = 32, NewRoleBits = 8, NewRoleDays = 7;

    /// <summary>The gifts whose state the server has reported.</summary>
    readonly List<GiftVo> _gifts = [];
    /// <summary>True until the first masks of the server have been read. Then all their bits are read, later only those that have changed.</summary>
    bool bFirst = true;
    uint _bFirstRecharge;

    public uint lastMonthGift, lastNewRoleGift, lastGetLevelGift, lastFPScoreGift, lastAddupSignGift, lastGetOnlineGift, lastDayPBuy;
    /// <summary>The number of days on which the player has signed in this month.</summary>
    public uint havedSignDay;
    /// <summary>The player's seconds online today as the server has last counted them, and the server time of that report.</summary>
    public uint onlineTime, loginTime;
    /// <summary>For scripts: the number of online gifts that count as claimed, the seconds to wait for the next one, and the local time at which that
    /// wait ends.</summary>
    public uint lastOnlineGift, OnlineGiftSecond, OnlineGiftTime;
    /// <summary>The server time at which the player's time online was last computed.</summary>
    public int nowTime;
    /// <summary>1 if the hub shows the button for gift codes.</summary>
    public uint IsOrNotShowJiHuoButton = 2;
    /// <summary>True if today's free hour of double experience can still be claimed.</summary>
    public bool isGetDoubleExp;

    public bool HasFreeHour => isGetDoubleExp && Level >= ActivityRules.FreeHourLevel;

    public static SignInManager Instance => One<SignInManager>.Instance;

    public Dictionary<int, GiftVo> MonthHash { get; } = [];
    public Dictionary<int, GiftVo> AddMonthAwardHash { get; } = [];
    public Dictionary<int, GiftVo> NewRoleHash { get; } = [];
    public Dictionary<int, GiftVo> SevenDayHash { get; } = [];
    public Dictionary<int, GiftVo> LevelAwardHash { get; } = [];
    public Dictionary<int, GiftVo> OnlineGiftHash { get; } = [];
    public Dictionary<int, GiftVo> FightPointAwardHash { get; } = [];
    public Dictionary<int, luckyDialVo> LuckDialHash { get; } = [];

    static uint LocalTime => Global.ToUnixTimeStamp(Time.Utc);

    public GiftVo? FindGiftVoByDayInMonthHash(int day) => MonthHash.GetValueOrDefault(day);
    public GiftVo? FindGiftVoByKeyInAddMonthHash(int key) => AddMonthAwardHash.GetValueOrDefault(key);
    public GiftVo? FindGiftVoByDayInSevenDayHash(int day) => SevenDayHash.GetValueOrDefault(day);
    public GiftVo? FindGiftVoByDayInNewRoleHash(int day) => NewRoleHash.GetValueOrDefault(day);
    public GiftVo? FindGiftVoByKeyLevelAwardHash(int key) => LevelAwardHash.GetValueOrDefault(key);
    public GiftVo? FindGiftVoByKeyFPAwardHash(int key) => FightPointAwardHash.GetValueOrDefault(key);
    public GiftVo? FindGiftVoByKeyOnlineGiftHash(int key) => OnlineGiftHash.GetValueOrDefault(key);
    public luckyDialVo? GetLuckyDialDataByKey(int key) => LuckDialHash.GetValueOrDefault(key);

    public List<GiftVo> FindGiftVosByType(EAwardType type) => _gifts.FindAll(gift => gift.type == type);
    public int GetGiftVoSizeByType(EAwardType type) => _gifts.Count(gift => gift.type == type);
    public Dictionary<int, GiftVo> GetGiftVoMapByType(EAwardType type) => FindGiftVosByType(type).ToDictionary(gift => gift.day);

    // PERF: a plain loop, as the main window asks for the red dot in each frame.
    public GiftVo? FindGiftVoByDayAndType(int day, EAwardType type)
    {
        foreach (var gift in _gifts)
            if (gift.day == day && gift.type == type) return gift;
        return null;
    }

    public uint GetMonthSignCount() => uint.PopCount(lastMonthGift);
    public bool CheckNewAwardGetOver() => GetGiftVoSizeByType(eNewRoleAward) == NewRoleDays;

    public int GetNewAwardDay() =>
        FindGiftVosByType(eNewRoleAward).Where(gift => gift.state == EGiftState.eGiftState_CanReceive).Min(gift => (int?)gift.day) ?? 0;

    public bool IsSevenDayAwardExist() => FindGiftVosByType(eSevenDayAward).Exists(gift => gift.state != EGiftState.eGiftState_HaveReceived);
    public bool GetOnlineGiftOver() => lastOnlineGift != 0 && !OnlineGiftHash.ContainsKey((int)lastOnlineGift);

    /// <summary>True if the player has not bought the daily pack with this product ID today.</summary>
    public bool isFristRecharge(int index) => (_bFirstRecharge >> index & 1) == 0;

    /// <param name="day">The index of the gift, counted from 0.</param>
    /// <param name="bOneState">True if the state is a bit of a mask. A set bit says that the gift is claimed, an unset one says nothing.</param>
    public void AddGiftInfo(int state, int day, EAwardType type, bool bOneState)
    {
        if (bOneState && state == 0) return;
        var record = FindGiftVoByDayAndType(day + 1, type);
        bool changed = (int?)record?.state != state;
        if (record is null) _gifts.Add(record = new() { day = day + 1, type = type });
        record.state = bOneState ? EGiftState.eGiftState_HaveReceived : (EGiftState)state;
        if (!changed && type is not (eLevelAward or eFightPoint)) return;
        RefreshAwardState(record);
        Gate.Send(MSG_SIGNIN_REFRESH_NOTIFY, type);
        RefreshActiveNotify();
    }

    public void RefreshAwardState(GiftVo vo) => Gate.Send(MSG_SIGNIN_REFRESH_AWARD, vo);

    /// <summary>Stores all masks of the server, which arrive at the login and at midnight.</summary>
    public void updateServerData(uint u32MonthGift, ushort u16NewRoleGift, uint u32GetLevelGift, uint u32FPScoreGift, uint u32AddupSignGift,
        uint u32GiftLoginDay, uint u32OnlineTime, uint u32OnlineGift, uint u32DayPBuy)
    {
        havedSignDay = u32GiftLoginDay;
        onlineTime = u32OnlineTime;
        loginTime = Global.getServetTime();
        _bFirstRecharge = u32DayPBuy;
        Replace(eMonthAward, ref lastMonthGift, u32MonthGift);
        Replace(eNewRoleAward, ref lastNewRoleGift, u16NewRoleGift);
        Replace(eLevelAward, ref lastGetLevelGift, u32GetLevelGift);
        Replace(eFightPoint, ref lastFPScoreGift, u32FPScoreGift);
        Replace(eAddupSign, ref lastAddupSignGift, u32AddupSignGift);
        Replace(eOnLineAward, ref lastGetOnlineGift, u32OnlineGift);
        Replace(eDailyBuy, ref lastDayPBuy, u32DayPBuy);
        bFirst = false;
    }

    /// <param name="u8operator">The number of days on which the player has signed in this month. If it is 0, the known number stays.</param>
    public void UpdataGiftData(EAwardType type, uint u32GiftData, uint u8operator)
    {
        uint changed = type switch
        {
            eMonthAward => Store(ref lastMonthGift, u32GiftData),
            eLevelAward => Store(ref lastGetLevelGift, u32GiftData),
            eFightPoint => Store(ref lastFPScoreGift, u32GiftData),
            eOnLineAward => Store(ref lastGetOnlineGift, u32GiftData),
            eAddupSign => Store(ref lastAddupSignGift, u32GiftData),
            eDailyBuy => Store(ref lastDayPBuy, _bFirstRecharge = u32GiftData),
            _ => 0,
        };
        if (u8operator != 0) havedSignDay = u8operator;
        Record(type, bFirst ? u32GiftData : u32GiftData & changed, MaskBits);
        bFirst = false;
    }

    /// <summary>For scripts: stores the stage of the online gifts. All gifts before this stage count as claimed.</summary>
    public void updateOnLineData(uint onlineGiftStage, uint onlineGiftWaitSecond)
    {
        OnlineGiftSecond = OnlineGiftHash.ContainsKey((int)onlineGiftStage) ? onlineGiftWaitSecond : 0;
        OnlineGiftTime = LocalTime + OnlineGiftSecond;
        uint passed = Math.Max(onlineGiftStage, 1) - 1;
        for (uint i = lastOnlineGift; i < Math.Min(passed, MaskBits); i++) AddGiftInfo(1, (int)i, eOnLineAward, true);
        if (passed != lastOnlineGift) Gate.Send(MSG_REFRESH_ONLINE_GIFT_TIME);
        lastOnlineGift = passed;
    }

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection. The server's reports then replace
    /// the values that are not reset here.</summary>
    public void Clear()
    {
        _gifts.Clear();
        ClearHistorySingleRecharge();
        foreach (var list in Enum.GetValues<ERechargeActivityType>()) ForgetClaims(list);
        isGetDoubleExp = true;
        lastOnlineGift = 0;
        RetrieveFlag = 0;
        bFirst = true;
    }

    /// <returns>The bits that have changed.</returns>
    static uint Store(ref uint held, uint mask)
    {
        uint changed = held ^ mask;
        held = mask;
        return changed;
    }

    void Replace(EAwardType type, ref uint held, uint mask)
    {
        if (Store(ref held, mask) == 0 && !bFirst) return;
        // These gifts can be claimed again each day or month, so the old records must go.
        if (type is eMonthAward or eAddupSign or eOnLineAward) _gifts.RemoveAll(gift => gift.type == type);
        Record(type, mask, type == eNewRoleAward ? NewRoleBits : MaskBits);
    }

    void Record(EAwardType type, uint mask, int bits)
    {
        for (int i = 0; i < bits; i++) AddGiftInfo((int)(mask >> i & 1), i, type, true);
    }
}
