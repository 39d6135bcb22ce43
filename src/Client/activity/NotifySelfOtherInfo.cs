/*
 * Decodes one server message of fixed layout and spreads its values over the global masks and the
 * managers of escorts, treasure maps, guild, recharge, tasks and wings. Read only fills the fields
 * of the message, and Apply then hands them on. Read has to run first, because the lists start
 * empty and StoreEscorts takes nine entries by index. Apply raises the event of the new day last,
 * when all values are in place.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Brings the player's masks and the daily counts of many features. The client asks for it after the login and after a worship. The server
/// also sends it at midnight, when an escort begins, and when the player hands in his own cart or his team's.</summary>
[ServerMessage(eG2CType.G2C_GSSelfOtherInfoRes)]
sealed class NotifySelfOtherInfo : ServerMessage
{
    /// <summary>
    /// These counts are part of the message's layout: 20 bytes of name, 4 words (16 bytes) for each
    /// set of flags, 32 words (128 bytes) of counters and 9 escort bytes. A wrong count would shift
    /// every field read after it.
    /// </summary>
    const int GuildNameBytes = 20, FlagWords = 4, CounterWords = 32, EscortKinds = 9;

    string m_n32GuildName = "";
    uint[] dayFlags = [], dayCounters = [], onceFlags = [];
    List<byte> escorts = [];
    byte quality, cartLevel, path, runs, freeRefreshes, teamRuns, treasureJoins, treasureBuys, dailyTasks, worships;
    ushort pkValue, contributionSpent, sealings, serverLevel;
    uint escortEnd, diamondsBought, diamondsSpent, wing, opened, professionTasks;
    ulong loginAwards, loginAwardsTaken;

    /// <summary>
    /// The order of the reads is the order of the message. C# evaluates the parts of a tuple from
    /// left to right, so the tuple lines keep that order too. Values assigned to _ are still read,
    /// because the reader has to move past them to reach the next field.
    /// </summary>
    protected override void Read(ref FrameReader r)
    {
        (m_n32GuildName, pkValue, dayFlags) = (r.Text(GuildNameBytes), r.U16(), Words(ref r, FlagWords));
        quality = r.U8();
        cartLevel = r.U8();
        path = r.U8();
        runs = r.U8();
        freeRefreshes = r.U8();
        escortEnd = r.U32();
        (treasureJoins, treasureBuys, dayCounters) = (r.U8(), r.U8(), Words(ref r, CounterWords));
        (contributionSpent, _, onceFlags) = (r.U16(), r.U8(), Words(ref r, FlagWords));
        diamondsBought = r.U32();
        diamondsSpent = r.U32();
        dailyTasks = r.U8();
        sealings = r.U16();
        loginAwards = r.U64();
        loginAwardsTaken = r.U64();
        wing = r.U32();
        serverLevel = r.U16();
        opened = r.U32();
        (teamRuns, worships, escorts) = (r.U8(), r.U8(), r.List(EscortKinds, (ref FrameReader r) => r.U8()));
        (professionTasks, _) = (r.U32(), r.U32());
    }

    protected override void Apply()
    {
        // The arrays themselves are handed over, not copies. Read builds new ones for each
        // message, so a later message replaces them as a whole.
        Global.dayMask = dayFlags;
        Global.dayByteMask = dayCounters;
        Global.taskMaskOnce = onceFlags;
        StoreEscorts();
        TreasureMapManager.Instance.JoinCount = treasureJoins;
        TreasureMapManager.Instance.BuyCount = treasureBuys;
        GuildManager.Instance.CostContribute = contributionSpent;
        RechargeManager.Instance.DailyBuyDiamond = diamondsBought;
        RechargeManager.Instance.SumCostDiamond = diamondsSpent;
        RefreshOpeningGifts();
        TaskManager.Instance._dailyTaskTime = dailyTasks;
        TaskManager.Instance.fengmo = sealings;
        TaskManager.Instance.setTaskTimes(TaskType.TaskType_Daily, dailyTasks, notify: false);
        Global.loginAwardMask = loginAwards;
        Global.loginGetAwardMask = loginAwardsTaken;
        WingManager.Instance.setCurrentWing(wing);
        Global.ServerLevel = serverLevel;
        Global.ServerOpenTime = opened;
        CityWarManager.Instance.MoBaiCount = worships;
        S2C_459.Store((int)professionTasks);
        ShowName();
        Gate.Send(MSG_DRAGONSTONETIPS);
        MainView.mainView?.OfferTimedAward();
        // Raised for each of these messages, not only at midnight, so a listener must bear being
        // called several times on one day. It comes last, so that listeners see the new masks and
        // counts.
        EDispatcher.GetInstance().OnEventNewDayCome();
    }

    /// <summary>
    /// The reader is passed by reference, so the caller goes on reading behind these words.
    /// </summary>
    static uint[] Words(ref FrameReader r, int count) => [.. r.List(count, (ref FrameReader r) => r.U32())];

    void StoreEscorts()
    {
        var carts = ChargeDartManager.Instance;
        carts.ConvoyQuality = carts.CurPersonQuality = quality;
        // Level 0 leaves the stored level alone, which RestoreFairy needs to give the player his
        // cart's shape again. A level of 2, for example, becomes FL_LEVEL_2.
        if (cartLevel != 0) carts.ConvoylevelCurrent = (FairyLevel)cartLevel;
        carts.PathLine = path;
        carts.ConvoyCount = runs;
        carts.FreeTimes = freeRefreshes;
        carts.ConvoyEndTime = escortEnd;
        carts.ConvoyTeamCount = teamRuns;
        // The position in the list alone tells the kind of escort, so these indexes must follow
        // the order of the message. The last index, 8, fits the nine entries that Read asks for.
        Global.zConvoyCount = escorts[0];
        Global.yyzfConvoyCount = escorts[1];
        Global.tsConvoyCount = escorts[2];
        Global.xkConvoyCount = escorts[3];
        Global.xkConvoyCount2 = escorts[4];
        Global.zsConvoyCount = escorts[5];
        Global.zsConvoyCount2 = escorts[6];
        Global.ddConvoyCount = escorts[7];
        Global.ddConvoyCount2 = escorts[8];
    }

    static void RefreshOpeningGifts()
    {
        // The first notice goes out in any case; the other two only refresh pages, so they are
        // sent only while the window is open.
        Gate.Send(MSG_KAIFUYOULI_NOTIFY);
        if (!UIManager.Instance.isWindowOpen(UiNameConst.ui_kaiFuYouLi)) return;
        Gate.Send(MSG_REFRESH_PAGE_BUTTON);
        Gate.Send(MSG_KAIFUYOULI_REFRESH);
    }

    void ShowName()
    {
        // The record is filled before the check for the character, so the guild name and pkValue
        // are kept even when there is no character to show them on.
        var record = CharacterPlayer.character_property;
        (record.guild_name, record.pkValue) = (m_n32GuildName.Trim(), pkValue);
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        // The guild's ID does not come with this message but must already be in the record. With 0
        // the guild name is not drawn, while the name colour is renewed either way.
        if (record.guild_id != 0) me.m_hud?.GenerateGuildName();
        me.changeNameColor();
    }
}
