using System.Diagnostics.CodeAnalysis;

namespace Qinglan;

/// <summary>Keeps what the server has reported about the weekly war for the royal city.</summary>
sealed class CityWarManager
{
    public const string CONTENT_FMT = "可获得{0}点经验", ABSENCE = "暂无", WAITCITYWAR = "虚位以待";
    const int mapCity = MapIds.SiegePalace, mapFore = MapIds.SiegeOutside, mapBack = MapIds.SiegeOutside, FirstFlagMonster = 3;
    const float HistoryPause = 10;

    /// <summary>The player's score at the end of the battle.</summary>
    public int myScore;
    double _lastHistoryReqTime;

    public static CityWarManager Instance => One<CityWarManager>.Instance;

    public List<GuildBid> ContestList { get; set; } = [];
    public List<CityHistoryOwner> HistoryOwnerList { get; set; } = [];
    public List<WarGrade> PersonalGradeList { get; set; } = [];
    /// <summary>The scores of the guilds. The castellan's guild is always the first.</summary>
    public List<WarGrade> GuildGradeList { get; set; } = [];
    public Dictionary<FlagType, WarFlag> FlagsDic { get; set; } = [];
    /// <summary>True once the player's guild has held all flags. It becomes false again when the guild has lost all of them.</summary>
    public bool IsTempOccupy { get; set; }
    [AllowNull] public CastellanVo CurCastellanVo { get => field ??= new(); set; }
    /// <summary>The players whom the castellan has found by name, in order to use an edict on one of them.</summary>
    public List<SearchPlayer> SearchListVo { get; set; } = [];
    /// <summary>How often the player has worshipped today.</summary>
    public int MoBaiCount { get; set; }

    static CharacterProperty Me => CharacterPlayer.character_property;

    public static bool IsOwnGuild(int guild) => guild != 0 && guild == Me.getGuildID();
    public static bool IsInCityOwnerGroup() => Instance.CurCastellanVo.guildName is { Length: > 0 } owner && owner == Me.getGuildName();

    public static bool IsCityWarTime() => Global.IsBetween(GuildWarRules.SiegeDay, GuildWarRules.SiegeBegins, GuildWarRules.SiegeEnds);
    public static bool IsCityWarPrepareTime() =>
        Global.IsBetween(GuildWarRules.SiegeDay, GuildWarRules.SiegePreparation, GuildWarRules.SiegeBegins);
    public static string LatestBidTime() =>
        Global.GetNextWeekTime(GuildWarRules.SiegeDay, GuildWarRules.SiegeBidsClose, GuildWarRules.SiegeBidsClose);
    public static string NextWarTime() => Global.GetNextWeekTime(GuildWarRules.SiegeDay, GuildWarRules.SiegeBegins, GuildWarRules.SiegeEnds);

    public static string GetCostByNumb(int get) => ViewHelper.FormatLanguage(CONTENT_FMT, get);

    public void Forget()
    {
        CurCastellanVo = null;
        IsTempOccupy = false;
        myScore = 0;
        ContestList = [];
        PersonalGradeList = [];
        GuildGradeList = [];
        SearchListVo = [];
        FlagsDic = [];
    }

    // ---- requests

    /// <param name="isUseDiamod">True for the worship that costs crystals.</param>
    public void AskCityWarWorShip(bool isUseDiamod)
    {
        if (CurCastellanVo.bWorShipDay) ViewHelper.DisplayMessageLanguage("alrealyWarShip");
        else if (isUseDiamod && !(CharacterPlayer.character_asset?.Crystal >= WorshipRules.Price))
            ViewHelper.DisplayMessageLanguage("dungeon_diamond_not_enough");
        else
        {
            new GCAskCityWarWorShip(isUseDiamod).Send();
            ItemManager.GetInstance().NetSelfOtherInfo();
        }
    }

    public void SendReqBidInfo() => new GCQueryCityBattleInfo().Send();
    public void SendReqQueryCityInfo() => new GCQueryCityInfo().Send();
    public void SendCompeteAsset() => new GCCityBattleBidReq().Send();

    public void SendReqityHistoryReq()
    {
        if (Time.Now - _lastHistoryReqTime <= HistoryPause) return;
        _lastHistoryReqTime = Time.Now;
        new GCCityHistoryReq().Send();
    }

    public void SendGetAwardReq()
    {
        if (IsOwnGuild(CurCastellanVo.guildID)) new GCGetCityWarAward().Send();
        else ViewHelper.DisplayMessage("您没有领取权限！");
    }

    // ---- flags

    public void SetFlags(List<WarFlag> flags)
    {
        foreach (var flag in flags) FlagsDic[flag.type] = flag;
        int own = flags.Count(flag => IsOwnGuild(flag.ownGuildID));
        if (own == 0 || own == flags.Count) IsTempOccupy = own > 0;
        EDispatcher.GetInstance().UpdateCityWarFlags();
    }

    public WarFlag? GetFlagByID(int monsterType) =>
        (FlagType)(monsterType - FirstFlagMonster) is var type && Enum.IsDefined(type) ? FlagsDic.GetValueOrDefault(type) : null;

    public string GetFlagGuildByID(int monsterType) => GetFlagByID(monsterType)?.ownGuildName ?? "";
    public bool CanUsingFlagByID(int monsterType) => IsOwnGuild(GetFlagByID(monsterType)?.ownGuildID ?? 0);
    public bool CanUsingFlagByType(FlagType type) => IsOwnGuild(FlagsDic.GetValueOrDefault(type)?.ownGuildID ?? 0);

    /// <summary>Walks to a flag, also through the gate of the palace.</summary>
    public void FindCityMain(FlagType type)
    {
        if (MessageManager.Bound) return;
        var tasks = TaskManager.Instance;
        (int Map, int X, int Z)? place = type switch
        {
            FlagType.EFlagTypeMain => (mapCity, 25, 29),
            FlagType.EFlagTypeVice0 => (mapFore, 72, 20),
            FlagType.EFlagTypeVice1 => (mapBack, 36, 43),
            _ => null,
        };
        if (place is var (map, x, z)) tasks.PursuePos(map, AStarAlgorithm.GetInstance().GetPositionByIndexCoord(x, z));
        tasks.isCollectionTask = false;
        CharacterPlayer.sPlayerMe?.LeaveFight();
        if (tasks.FolllowPath.Count == 0) return;
        tasks.IsTaskFollow = true;
        TaskManager.WalkOn(tasks.FolllowPath);
    }

    // ---- windows

    public void OpenBalanceView() => FastOpenManager.Open(CityWarBalanceView.Window, closeOthers: true);

    /// <param name="act">The action that scripts may run when the window of edicts closes. The game itself never runs it, and other windows ignore
    /// it.</param>
    public static void OpenWindow(string name, Action? act)
    {
        UIManager.canOpenWindow = true;
        if (name == KingPowerView.Window) KingPowerView.OpenWinodw(act);
        else if (name == CityWarView.Window && FastOpenManager.Open(CityWarView.Activities))
        {
            var table = ActivitysManager.Table;
            int group = table.GetFatherList().ToList().FindIndex(group => table.GetChildByFatherName(group) is [{ uiNameOpen: CityWarView.Window }, ..]);
            Gate.Send(MsgConstant.MSG_ACTIVE_SWTICHING_TABLE, ActivitysView.TabOf(group));
        }
    }
}
