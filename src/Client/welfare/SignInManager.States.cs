using static Qinglan.EAwardType;
using static Qinglan.EGiftState;
using static Qinglan.MsgConstant;

namespace Qinglan;

// Computes the state of each row of the hub's tables, and the red dots.
partial class SignInManager
{
    public const int LuckyDialLevel = LotteryRules.WheelLevel;
    const int LuckyDialSeconds = 5 * 24 * 3600;

    static readonly EAwardType[] dotted =
    [
        eMonthAward, eLevelAward, eFightPoint, eOnLineAward, eExpGetBack, eWhiteOrPurpuse, eChengZhangJiJin,
    ];

    byte RetrieveFlag;

    /// <summary>The server time until which a new role may turn the lucky dial.</summary>
    public uint LuckyDialEndTime { get; set; }

    /// <summary>Entries of missed rewards that a script stores here; null before the first one.</summary>
    public List<IdStruct>? RetrieveData { get; private set; }

    /// <summary>1 if there are missed rewards that the player can get back, 2 if he has seen their list, else 0.</summary>
    public byte RetrieveFlag1
    {
        get => RetrieveFlag;
        set
        {
            RetrieveFlag = value;
            if (MainView.mainView.Exists) MainView.mainView.ShowZhaoHui(value == 1);
            RefreshActiveNotify();
            Gate.Send(MSG_SIGNIN_REFRESH_NOTIFY, eExpGetBack);
        }
    }

    public static bool IsSignedToday => Global.getDayMask((int)DayFlag.SignedIn);

    static int Level => CharacterPlayer.character_property.getLevel();

    public void addRetrieveItem(IdStruct item) => (RetrieveData ??= []).Add(item);
    public void ClearRetrieveData() => RetrieveData?.Clear();

    /// <summary>Today's day of the month.</summary>
    public int GetDateTime() => Global.Today.Day;

    /// <summary>The player's seconds online today.</summary>
    public int GetTotalOnLineTime() => (int)(onlineTime + nowTime - loginTime);

    /// <summary>For scripts: the seconds until the player reaches the next stage of the online gifts. Without scripts it is always below 0.</summary>
    public int GetOnLineGiftTime() => int.CreateSaturating((long)OnlineGiftTime - LocalTime);

    /// <summary>The state of a day's award. Its record counts the days of the month from 0.</summary>
    public EGiftState GetMonthAwardState(GiftVo vo) =>
        StateOf(eMonthAward, vo.day + 1, vo.day + 1 == GetDateTime()) is var state && state == eGiftState_None && vo.day + 1 < GetDateTime()
            ? eGiftState_ReReceive : state;

    public EGiftState GetAddMonthAwardState(GiftVo vo) => StateOf(eAddupSign, vo.day, havedSignDay >= vo.value);
    public EGiftState GetLevelAwardState(GiftVo vo) => StateOf(eLevelAward, vo.day, Level >= vo.value);
    public EGiftState GetFightPointAwardState(GiftVo vo) => StateOf(eFightPoint, vo.day, CharacterPlayer.character_property.getFightPower() >= vo.value);

    public EGiftState GetOnLineGiftState(GiftVo vo)
    {
        nowTime = (int)Global.getServetTime();
        return StateOf(eOnLineAward, vo.day, GetTotalOnLineTime() >= vo.value * 60L);
    }

    /// <summary>The award of the best quality; the first one, if several share it.</summary>
    public ItemInfo? GetMaxQuality(GiftVo vo) => vo.award_asset.Where(award => award.Id <= AwardCells.LastCurrency).Concat(vo.award_item)
        .Where(award => QualityOf(award) > 0).MaxBy(QualityOf);

    public bool IsHaveNotify(EAwardType type) => type switch
    {
        eMonthAward => !IsSignedToday,
        eLevelAward => IsHaveNotify_LevelAward(),
        eFightPoint => IsHaveNotify_FPAward(),
        eOnLineAward => IsHaveNotify_OnLine(),
        eExpGetBack => RetrieveFlag == 1,
        eWhiteOrPurpuse => S2C_453.Held.PackageWaits,
        eChengZhangJiJin => bGrowthFund && Any(GrowUpBonusHash, static step => Instance.FundPays(step)),
        _ => false,
    };

    public bool IsHaveNotify_LevelAward() => Any(LevelAwardHash, static row => Instance.GetLevelAwardState(row) == eGiftState_CanReceive);
    public bool IsHaveNotify_FPAward() => Any(FightPointAwardHash, static row => Instance.GetFightPointAwardState(row) == eGiftState_CanReceive);
    public bool IsHaveNotify_OnLine() => Any(OnlineGiftHash, static row => Instance.GetOnLineGiftState(row) == eGiftState_CanReceive);

    /// <summary>Whether the hub's button on the main window shows a red dot.</summary>
    public bool isHaveGiftNotify() => Array.Exists(dotted, static type => Instance.IsHaveNotify(type));

    public void RefreshGiftNotify()
    {
        foreach (var type in dotted) Gate.Send(MSG_SIGNIN_REFRESH_NOTIFY, type);
    }

    public void RedPointOfChengZhangJiJin() => Gate.Send(MSG_SIGNIN_REFRESH_NOTIFY, eChengZhangJiJin);
    public void RedPointOfWhiteOrPurpuse() => Gate.Send(MSG_SIGNIN_REFRESH_NOTIFY, eWhiteOrPurpuse);
    public void RefreshActiveNotify() => Gate.Send(MSG_ACTIVITY_NOTIFY);

    /// <param name="time">The server time at which the role was created.</param>
    public void SetLuckyDialEndTime(uint time) => LuckyDialEndTime = time + LuckyDialSeconds;

    public bool IsHaveNotify_LuckyDial() => IsLuckyDialThere && GetLuckyDialRmNum() > 0;

    /// <summary>The number of turns of the lucky dial that are left, and of those that the player has made.</summary>
    public int GetLuckyDialRmNum() => LuckDialHash.Values.Count(row => !Global.getMask(row.mask));
    public int GetLuckyDialCurTime() => LuckDialHash.Count - GetLuckyDialRmNum();

    bool IsLuckyDialThere => Global.getServetTime() < LuckyDialEndTime && Level >= LuckyDialLevel;

    static int QualityOf(ItemInfo award) => (int)ItemTemplate.Of(AwardCells.ItemOf(award.Id)).quality;

    // PERF: allocates nothing, as the main window asks in each frame.
    static bool Any<T>(Dictionary<int, T> table, Func<T, bool> test)
    {
        foreach (var row in table.Values)
            if (test(row)) return true;
        return false;
    }

    bool FundPays(GrowUpVo step) => step.id is >= RechargeRules.FirstFundStep and < MostGifts && step.level <= Level && bGrowthFundGift[step.id] != 1;

    EGiftState StateOf(EAwardType type, int id, bool reached) =>
        FindGiftVoByDayAndType(id, type) is not null ? eGiftState_HaveReceived : reached ? eGiftState_CanReceive : eGiftState_None;
}
