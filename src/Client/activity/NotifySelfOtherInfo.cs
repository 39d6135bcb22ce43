using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The player's masks and the daily counts of many features. It comes in each new map, and at midnight.</summary>
[ServerMessage(eG2CType.G2C_GSSelfOtherInfoRes)]
sealed class NotifySelfOtherInfo : ServerMessage
{
    const int GuildNameBytes = 20, FlagWords = 4, CounterWords = 32, EscortKinds = 9;

    string m_n32GuildName = "";
    uint[] dayFlags = [], dayCounters = [], onceFlags = [];
    List<byte> escorts = [];
    byte quality, cartLevel, path, runs, freeRefreshes, teamRuns, treasureJoins, treasureBuys, dailyTasks, worships;
    ushort pkValue, contributionSpent, sealings, serverLevel;
    uint escortEnd, diamondsBought, diamondsSpent, wing, opened, professionTasks;
    ulong loginAwards, loginAwardsTaken;

    protected override void Read(ref FrameReader r)
    {
        (m_n32GuildName, pkValue, dayFlags) = (r.Text(GuildNameBytes), r.U16(), Words(ref r, FlagWords));
        (quality, cartLevel, path, runs, freeRefreshes, escortEnd) = (r.U8(), r.U8(), r.U8(), r.U8(), r.U8(), r.U32());
        (treasureJoins, treasureBuys, dayCounters) = (r.U8(), r.U8(), Words(ref r, CounterWords));
        (contributionSpent, _, onceFlags) = (r.U16(), r.U8(), Words(ref r, FlagWords));
        (diamondsBought, diamondsSpent, dailyTasks, sealings) = (r.U32(), r.U32(), r.U8(), r.U16());
        (loginAwards, loginAwardsTaken, wing, serverLevel, opened) = (r.U64(), r.U64(), r.U32(), r.U16(), r.U32());
        (teamRuns, worships, escorts) = (r.U8(), r.U8(), r.List(EscortKinds, (ref FrameReader r) => r.U8()));
        (professionTasks, _) = (r.U32(), r.U32());
    }

    protected override void Apply()
    {
        (Global.dayMask, Global.dayByteMask, Global.taskMaskOnce) = (dayFlags, dayCounters, onceFlags);
        StoreEscorts();
        (TreasureMapManager.Instance.JoinCount, TreasureMapManager.Instance.BuyCount) = (treasureJoins, treasureBuys);
        GuildManager.Instance.CostContribute = contributionSpent;
        (RechargeManager.Instance.DailyBuyDiamond, RechargeManager.Instance.SumCostDiamond) = (diamondsBought, diamondsSpent);
        RefreshOpeningGifts();
        (TaskManager.Instance._dailyTaskTime, TaskManager.Instance.fengmo) = (dailyTasks, sealings);
        TaskManager.Instance.setTaskTimes(TaskType.TaskType_Daily, dailyTasks, notify: false);
        (Global.loginAwardMask, Global.loginGetAwardMask) = (loginAwards, loginAwardsTaken);
        WingManager.Instance.setCurrentWing(wing);
        (Global.ServerLevel, Global.ServerOpenTime) = (serverLevel, opened);
        CityWarManager.Instance.MoBaiCount = worships;
        S2C_459.Store((int)professionTasks);
        ShowName();
        Gate.Send(MSG_DRAGONSTONETIPS);
        MainView.mainView?.OfferTimedAward();
        EDispatcher.GetInstance().OnEventNewDayCome();
    }

    static uint[] Words(ref FrameReader r, int count) => [.. r.List(count, (ref FrameReader r) => r.U32())];

    void StoreEscorts()
    {
        var carts = ChargeDartManager.Instance;
        carts.ConvoyQuality = carts.CurPersonQuality = quality;
        if (cartLevel != 0) carts.ConvoylevelCurrent = (FairyLevel)cartLevel;
        (carts.PathLine, carts.ConvoyCount, carts.FreeTimes) = (path, runs, freeRefreshes);
        (carts.ConvoyEndTime, carts.ConvoyTeamCount) = (escortEnd, teamRuns);
        (Global.zConvoyCount, Global.yyzfConvoyCount, Global.tsConvoyCount) = (escorts[0], escorts[1], escorts[2]);
        (Global.xkConvoyCount, Global.xkConvoyCount2, Global.zsConvoyCount) = (escorts[3], escorts[4], escorts[5]);
        (Global.zsConvoyCount2, Global.ddConvoyCount, Global.ddConvoyCount2) = (escorts[6], escorts[7], escorts[8]);
    }

    static void RefreshOpeningGifts()
    {
        Gate.Send(MSG_KAIFUYOULI_NOTIFY);
        if (!UIManager.Instance.isWindowOpen(UiNameConst.ui_kaiFuYouLi)) return;
        Gate.Send(MSG_REFRESH_PAGE_BUTTON);
        Gate.Send(MSG_KAIFUYOULI_REFRESH);
    }

    void ShowName()
    {
        var record = CharacterPlayer.character_property;
        (record.guild_name, record.pkValue) = (m_n32GuildName.Trim(), pkValue);
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        if (record.guild_id != 0) me.m_hud?.GenerateGuildName();
        me.changeNameColor();
    }
}
