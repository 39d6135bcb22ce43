using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The player's escorts, alone and with a team: what the server has told of them, and whether the player may begin one.</summary>
sealed partial class ChargeDartManager
{
    public const string Window = "ui_chargeDart";
    public const int MAX_QUALITY = EscortRules.BestGrade, MAX_ConvoyGuilCount = 1;
    const int FirstLevel = 20, HintActivity = 8, sendDelay = 15;
    const string CallForHelp =
        "[523c27]帮派的伙伴们，本人在[-][0099cc]{0}[-]<7_{1}_({2},{3})_{4}>[523c27]押镖被劫，请速度前来救援！[-]";

    public enum Material { InBag = 1, Ordered, TooDear, NotSold }

    public static readonly string[] chargeDartPersonName = ["优秀物资", "精良物资", "史诗物资", "传说物资"],
        chargeDartTeamName = ["初级", "中级", "高级"];

    public static ChargeDartManager Instance => One<ChargeDartManager>.Instance;

    /// <summary>How many escorts the player can make each day. The number holds for escorts alone, and again for those with a team.</summary>
    public int MAX_ConvoyCount = 3;
    /// <summary>The kind of escort that the player has chosen last. The cart that he is escorting can be of another kind.</summary>
    public FairyType ConvoyTypeCurrent = FairyType.FT_PERSON;
    public FairyLevel ConvoylevelCurrent;
    /// <summary>The quality that the server keeps for the player's next cart.</summary>
    public int CurPersonQuality;
    public int ConvoyCount, ConvoyTeamCount, ConvoyGuildCount, FreeTimes, PathLine;
    public uint ConvoyEndTime;
    /// <summary>Options of the window: to repeat the refresh until the best quality is reached, and to buy the tokens for it.</summary>
    public bool qualitySelect, materialSelect;
    /// <summary>True if the next refresh uses a token.</summary>
    public bool isUseShuaXinLing;
    /// <summary>How many refreshes the server has answered.</summary>
    public int Refreshes { get; private set; }

    uint LastSendTime;

    /// <summary>The quality of the player's own cart, or the chosen level of his team's cart.</summary>
    public int ConvoyQuality
    {
        get;
        set
        {
            field = value;
            ConvoylevelCurrent = (FairyLevel)value;
        }
    }

    /// <summary>The table row for the player's level. Null without a level: a player who leaves the world loses his some frames before the window
    /// closes.</summary>
    public ChargeDart? CurChargeDart => Me.getLevel() is > 0 and var level ? getChargeDartData(level, ConvoyTypeCurrent) : null;

    static CharacterProperty Me => CharacterPlayer.character_property;
    static ConfigDataManager Tables => ConfigDataManager.GetInstance();

    public static ChargeDart? getChargeDartData(int lev, FairyType ftype)
    {
        int id = lev * 10 + (int)ftype;
        if (Tables.GetChargeDartConfig().HasRecord(id)) return Tables.GetChargeDartConfig().getBagData(id);
        Log.Error($"{id}没有找到此id对应的押镖配置表");
        return null;
    }

    // ---- the window

    public void open()
    {
        initMaxTimes();
        UIManager.Instance.openWindow(Window);
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.DisplayInfo;
    }

    void initMaxTimes()
    {
        if (Me.getLevel() >= FirstLevel && CurChargeDart is { } row) MAX_ConvoyCount = row.times;
    }

    public static void close() => UIManager.Instance.closeWindow(Window);
    public static void showDes() => Gate.Send(MSG_CONVOY_SHOWDES);

    // ---- requests

    public void startReq() => new GCConvoyGetReq(ConvoyTypeCurrent, (byte)ConvoyQuality).Send();

    /// <summary>Asks the server to refresh the quality; false if no request was sent.</summary>
    public bool refreshReq(bool hasFreeTimes)
    {
        if (hasFreeTimes || CurChargeDart is not { } row) return false;
        if (isUseShuaXinLing && !ViewHelper.CheckIsHave(row.itemId, 1, true)) return false;
        if (!isUseShuaXinLing && Cost.BalanceOf(eGoldType.shuijing) < row.itemNum) return Refuse("-99999966");
        new GCConvoyRefreshReq(isUseShuaXinLing).Send();
        return true;
    }

    /// <summary>Hands the cart to the NPC to whom the player is talking. After a restart the client no longer knows the cart's goal, and leaves it to
    /// the server to check the NPC.</summary>
    public void submitReq()
    {
        uint npc = NPCManager.Instance.openNPC?.npcID ?? 0;
        if (!IsInChargeDart(false)) Refuse("convoy_notHave");
        else if (CheckCanSubmitByNPC(npc)) new GCConvoySubmitReq().Send();
        else
        {
            Log.Error($"openNpcID[{npc}],End_NpcCurrent[{End_NpcCurrent}],finishNpcIdx[{finishNpcIdx}]");
            if (finishNpcIdx < 0) new GCConvoySubmitReq().Send();
        }
    }

    public void giveUpConvoy()
    {
        if (IsInChargeDart(false)) new GCConvoyGiveUpReq().Send();
        else ViewHelper.DisplayMessage("没有押镖");
    }

    public static void TeamConvoyGiveUp()
    {
        new GCConvoyGiveUpReq().Send();
        TaskManager.Instance.FolllowPath.Clear();
        CharacterPlayer.sPlayerMe?.PathFinding?.StopPathFinding(false);
    }

    /// <summary>Calls the player's guild for help, with a link that brings its members to him.</summary>
    public void TeamConvoyHelp()
    {
        if (!CheckCDTime()) Refuse("convoy_help_CD");
        else if (Me.guild_id == 0) Refuse("convoy_cannot_ask_for_help");
        else if (CharacterPlayer.sPlayerMe is { } me)
        {
            int map = Me.getServerMapID();
            AStarAlgorithm.GetInstance().GamePointToIndex(me.mirroPos, out int x, out int z);
            string place = Tables.getMapConfig().getMapData(map).name;
            var call = new GCAskChat(EChatChanel.eChatChannel_Guild, ViewHelper.FormatLanguage(CallForHelp, place, map, x, z, Me.GetInstanceID()));
            call.SetWhisperName(Me.GetName() ?? "");
            TalkManager.Instance.Send(call);
        }
    }

    bool CheckCDTime()
    {
        uint now = Global.getServetTime();
        if (now - LastSendTime < sendDelay) return false;
        LastSendTime = now;
        return true;
    }

    /// <summary>The shop's offer for a token. If the player has allowed this, the automatic refresh buys a token whenever he has none.</summary>
    public ShopVo? OfferOfMaterial => ShopManager.Instance.FindVoByItemId(CurChargeDart?.itemId ?? 0);

    public Material autoBuyMaterial()
    {
        if (CurChargeDart is not { } row) return Material.NotSold;
        if (ItemManager.GetInstance().GetItemByTempId(row.itemId) is not null) return Material.InBag;
        if (OfferOfMaterial is not { } offer) return Material.NotSold;
        if (offer.SellPrice == 0 || Cost.BalanceOf(eGoldType.zuanshi) < offer.SellPrice)
        {
            ViewHelper.DisplayMessage(ShopManager.BoundWouldDo(offer, offer.SellPrice) ? ViewHelper.FormatLanguage("shop_takes_bound", "灵玉") : "灵玉不足");
            return Material.TooDear;
        }
        new GCAskBuyShopItem { m_unShopItemID = (uint)offer.Id, u16ShopNum = 1 }.Send();
        return Material.Ordered;
    }

    // ---- answers

    public void refreshView(int result, byte quality, byte refreshCount)
    {
        if (result != 0)
        {
            ViewHelper.DisplayMessage("刷新失败");
            return;
        }
        if (quality != ConvoyQuality) ConvoyQuality = CurPersonQuality = quality;
        FreeTimes = refreshCount;
        Refreshes++;
        Gate.Send(MSG_CONVOY_REFRESH, true);
    }

    public void updateConvoyGetRes(int result, byte pathline, byte convoyCount)
    {
        if (result is -99999708 or -99999490 or -99999489 or -99999488) Refuse($"{result}");
        if (result == -99999936) Log.Error("服务端配置表没有找到对应数据");
        if (result != 0) return;
        PathLine = pathline;
        switch (ConvoyTypeCurrent)
        {
            case FairyType.FT_PERSON: ConvoyCount = convoyCount; break;
            case FairyType.FT_TEAM: ConvoyTeamCount = convoyCount; break;
            case FairyType.FT_GUILD: ConvoyGuildCount = convoyCount; break;
        }
        convoy(true);
    }

    public void updateSubmitRes(int result)
    {
        UIManager.Instance.ResetTopCameraCullingMask();
        if (result != 0) Refuse($"{result}");
        else
        {
            Gate.Send(MSG_SHOW_YABIAO_BTN, false);
            PathLine = 0;
        }
    }

    // ---- rules

    public bool IsInChargeDart(bool showTips)
    {
        bool escorts = CharacterPlayer.sPlayerMe?.HasBuff(BUFF_TYPE.BT_CONVOY) == true;
        if (escorts && showTips) Refuse("YaBiao_CanNotDoThis");
        return escorts;
    }

    public bool CheckCanSubmitByNPC(uint endNpcID) => IsInChargeDart(false) && endNpcID == End_NpcCurrent;

    public int GetDartRmTime() => RunsLeft(ConvoyTypeCurrent);

    /// <summary>The number of escorts that are left today. It is below 0 if the server has counted more than the limit.</summary>
    public int RunsLeft(FairyType kind) => kind switch
    {
        FairyType.FT_TEAM => MAX_ConvoyCount - ConvoyTeamCount,
        FairyType.FT_GUILD => MAX_ConvoyGuilCount - ConvoyGuildCount,
        _ => MAX_ConvoyCount - ConvoyCount,
    };

    /// <summary>Always 0, as the client does not count free refreshes.</summary>
    public static int GetFreeRmTime() => 0;

    public bool CheckDartRMTime() => GetDartRmTime() > 0 && Me.getLevel() >= ActivitysManager.Table.getActivitysData(HintActivity).level;

    /// <summary>Tells whether the player can take a cart of this kind. For the cart of a team or a guild a mounted player dismounts.</summary>
    public bool CheckCanAcceptFairyByType(FairyType ft)
    {
        if (ft is not (FairyType.FT_TEAM or FairyType.FT_GUILD)) return ft == FairyType.FT_PERSON && ConvoyCount < MAX_ConvoyCount;
        if (CharacterPlayer.sPlayerMe is { m_mount.Exists: true }) new GCAskUnmounting().Send();
        return ft == FairyType.FT_GUILD || IsTeamReady() && CheckCanFairyByLevel(ft, ConvoylevelCurrent) && CanPayForTeam();
    }

    public static bool CheckCanFairyByLevel(FairyType ftype, FairyLevel flevel)
    {
        int least = EscortRules.LevelsOfGrade * (int)flevel;
        return ftype == FairyType.FT_TEAM
            && (TeamManager.Instance.TeamMemList.TrueForAll(member => member.lev >= least) || Refuse("convoy_Team_Level_NotEnougth", least));
    }

    public bool isInDoubleTime() => CurChargeDart is { } row && (IsNow(row.doubleTime1) || IsNow(row.doubleTime2));

    /// <summary>Only scripts call this method. It tells whether the day's first period of double awards is running, which does not apply to
    /// guilds.</summary>
    public bool InFairyTime(FairyType ftype) =>
        ftype is FairyType.FT_PERSON or FairyType.FT_TEAM && CurChargeDart is { } row && IsNow(row.doubleTime1);

    static bool IsNow(int[]? span) => span is [var start, var end] && Global.DatetimeToSecond() is var now && start < now && now < end;

    bool IsTeamReady()
    {
        var team = TeamManager.Instance;
        if (ConvoyTeamCount >= MAX_ConvoyCount) return Refuse("convoy_Team_Count_notHave");
        if (team.TeamMemList.Count == 0) return Refuse("convoy_Team_NotHave");
        if (team.TeamMemList.Count < EscortRules.SmallestTeam) return Refuse("convoy_Team_Count_Need", EscortRules.SmallestTeam);
        return team.MyselefIsTeamLeader() || Refuse("convoy_Team_Not_Leader");
    }

    bool CanPayForTeam()
    {
        if (CurChargeDart is not { } row) return false;
        var currency = (eGoldType)row.needAssetTypeId;
        return currency is eGoldType.gold or eGoldType.zuanshi or eGoldType.shuijing
            && (Cost.BalanceOf(currency) >= OfGrade(row.needAssetNum, (int)ConvoylevelCurrent) || Refuse("msg_money_not_enough"));
    }

    /// <summary>Finds the value for a grade, counted from 1. The value is 0 if the list has none for it.</summary>
    public static int OfGrade(int[]? values, int grade) => values?.ElementAtOrDefault(grade - 1) ?? 0;

    static bool Refuse(string key, params object[] values)
    {
        ViewHelper.DisplayMessageLanguage(key, values);
        return false;
    }
}
