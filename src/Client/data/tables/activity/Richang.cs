using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The activities that return every day or on certain weekdays.</summary>
sealed class DataReadActivitys() : TableReader<ActivitysDataItem>(columns)
{
    static readonly Columns<ActivitysDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Name", (row, text) => row.name = text },
        { "Type", (row, text) => row.type = Int(text) },
        { "FatherName", (row, text) => row.fatherName = text },
        { "ChildType", (row, text) => row.childType = (ACTIVE_CHILD_TYPE)Int(text) },
        { "ChildParam", (row, text) => row.childParam = text },
        { "Level", (row, text) => row.level = Int(text) },
        { "Sort", (row, text) => row.sort = Int(text) },
        { "Time", (row, text) => row.time = text },
        { "Time_priority", (row, text) => row.showActiTime = Int(text) },
        { "UI", (row, text) => row.ui = text },
        { "UIName", (row, text) => row.uiNameOpen = text },
        { "Icon", (row, text) => row.icon = text },
        { "ActiveIcon", (row, text) => row.activeIcon = text },
        { "Num", (row, text) => row.MaxNum = Int(text) },
        { "Activity", (row, text) => TwoInts(text, ref row.xishu, ref row.activeValue) },
        { "Award", (row, text) => AddBoundAwards(row.ConsumeItem, text) },
        { "VictoryAward", (row, text) => AddWinnings(row.AwardVictory, text) },
        { "FailAward", (row, text) => AddWinnings(row.AwardFailed, text) },
        { "GuideID", (row, text) => row.guideID = Int(text) },
        { "Desc", (row, text) => row.desc.AddRange(Texts(text, '|')) },
        { "DescTwo", (row, text) => row.desctwo = text },
        { "CloseLevel", (row, text) => row.uplimitLevel = Int(text) },
        { "Action", (row, text) => row.actionId = UInt(text) },
        { "Mapid", (row, text) => row.mapId = Int(text) },
        { "OpenType", (row, text) => row.openType = Int(text) },
        { "Desc_1", (row, text) => row.noticeDesc = text },
        { "Week", AddDays },
        { "begin_guide", SetGuide },
    };

    const int currencies = 19;

    readonly List<string> _fatherList = [];
    readonly Dictionary<string, List<ActivitysDataItem>> activeDataByFatherName = [];

    /// <summary>The groups of activities, in the order of the table.</summary>
    public List<string> GetFatherList() => _fatherList;
    public List<ActivitysDataItem>? GetChildByFatherName(string name) => activeDataByFatherName.GetValueOrDefault(name);
    public ActivitysDataItem getActivitysData(int key) => RowOrNew(key);
    public ActivitysDataItem? Find(int key) => RowOrNull(key);
    public List<ActivitysDataItem> GetAllActivitys() => [.. data.Values];

    /// <summary>The first activity of a type; null if there is none.</summary>
    public ActivitysDataItem? getActivityDataByChildType(ACTIVE_CHILD_TYPE type)
    {
        foreach (var activity in data.Values)
            if (activity.childType == type) return activity;
        return null;
    }

    /// <summary>The first activity of a group; null if there is none.</summary>
    public ActivitysDataItem? getActiveByType(int type)
    {
        foreach (var activity in data.Values)
            if (activity.type == type) return activity;
        return null;
    }

    /// <summary>For scripts: the activities of a group that are listed at the player's level.</summary>
    public List<ActivitysDataItem> getActivitysByType(int type)
    {
        int level = CharacterPlayer.character_property.getLevel();
        var listed = data.Values.Where(activity => activity.type == type && activity.IsListed(level));
        return [.. listed.OrderBy(activity => activity.sort)];
    }

    public override void appendOver(int key)
    {
        var row = data[key];
        if (!activeDataByFatherName.TryGetValue(row.fatherName, out var group))
        {
            activeDataByFatherName.Add(row.fatherName, group = []);
            _fatherList.Add(row.fatherName);
        }
        row.type = _fatherList.IndexOf(row.fatherName);
        group.Add(row);
    }

    /// <summary>Adds the awards of a victory or a defeat. Low IDs stand for currencies, not for items.</summary>
    static void AddWinnings(List<ItemInfo> list, string text)
    {
        var winnings = new List<ItemInfo>();
        AddBoundAwards(winnings, text);
        foreach (var item in winnings)
            list.Add(item.Id < currencies ? new(CurrencyItems.First + item.Id, 0, item.Num, item.Bind) : item);
    }

    /// <summary>Reads the weekdays on which an activity opens. Sunday is written as 7, but comes first in the list.</summary>
    static void AddDays(ActivitysDataItem row, string text)
    {
        row.openWeeks ??= [];
        foreach (string day in Texts(text))
        {
            if (Int(day) == 7) row.openWeeks.Insert(0, DayOfWeek.Sunday);
            else row.openWeeks.Add((DayOfWeek)Int(day));
        }
    }

    /// <summary>Reads where players are led: "map,x,z" is a place, a single number is an NPC.</summary>
    static void SetGuide(ActivitysDataItem row, string text)
    {
        if (text == "xianshi") row.isOpenWindows = true;
        else if (Texts(text) is [var map, var x, var z, ..])
            (row.begin_guideMap, row.begin_guidePos) = (Int(map), PathGrid.Center(Int(x), Int(z)));
        else row.begin_guideNPC = Int(text);
    }
}

sealed class ActivitysDataItem
{
    const uint wholeDayTask = 800000003;

    public int id, sort, showActiTime, MaxNum, guideID, mapId;
    public uint actionId, relatedTaskId;
    public string award = "", name = "", fatherName = "", childParam = "", ui = "", uiNameOpen = "", icon = "",
        activeIcon = "", desctwo = "", noticeDesc = "", mapIdList = "", begin_tips = "";
    public ACTIVE_CHILD_TYPE childType;
    public List<ItemInfo> ConsumeItem = [], AwardVictory = [], AwardFailed = [];
    public List<string> desc = [];
    /// <summary>The place of the activity's group in the list of groups.</summary>
    public int type;
    /// <summary>The level from which the activity is open.</summary>
    public int level;
    /// <summary>The level above which the activity is no longer listed; 0 for none.</summary>
    public int uplimitLevel;
    /// <summary>For scripts: 1 if the activity is listed only for players who have its level.</summary>
    public int openType;
    /// <summary>The hours in which the activity is open: "hour:minute-hour:minute", or "0" for all day.</summary>
    public string time = "";

    /// <summary>The weekdays on which the activity is open, Sunday first; null if it is open every day.</summary>
    public List<DayOfWeek>? openWeeks;
    /// <summary>The map, the NPC or the place to which players are led when the activity begins.</summary>
    public int begin_guideMap, begin_guideNPC;
    public Vector3 begin_guidePos;
    /// <summary>True if players are not led anywhere: the window that lists all activities opens instead.</summary>
    public bool isOpenWindows;
    /// <summary>The points that the activity brings each time, and the most that it brings in a day.</summary>
    public int xishu, activeValue;

    /// <summary>True once the player was asked to join. He is not asked again until the client has been closed.</summary>
    public bool isOpenTip;
    /// <summary>When the activity opens and closes. This is its present opening, or else the next one.</summary>
    public uint nextOpenTime, nextCloseTime;

    /// <summary>True if the activity opens at certain times only.</summary>
    public bool isTimeActive =>
        time is not ("" or "0" or "00:00-24:00") ||
        openWeeks is { Count: not 7 } ||
        relatedTaskId is not (0 or wholeDayTask);

    /// <summary>Sorts activities by their levels, the highest first.</summary>
    public static int Compare(ActivitysDataItem actone, ActivitysDataItem acttwo) => acttwo.level.CompareTo(actone.level);

    public static int ComplareActiveTime(ActivitysDataItem actone, ActivitysDataItem acttwo) =>
        acttwo.showActiTime.CompareTo(actone.showActiTime);

    public bool IsListed(int playerLevel) =>
        (uplimitLevel <= 0 || playerLevel <= uplimitLevel) && (openType != 1 || playerLevel >= level);
}

enum ACTIVE_CHILD_TYPE
{
    Active_Type_None,
    Active_Type_Danren,
    Active_Type_Duoren_match,
    Active_Type_Duoren_Normal,
    Active_Type_Find_NPC,
    Active_Type_Find_TaoBao,
    Active_Type_Danren_match,
    Active_Type_Action_Alone,
    Active_Type_Duoren_Single,
    Active_Type_Find_QuMo,
    Active_Type_Daily_Task,
    Active_Type_Guild_Task,
    Active_Type_Guild_Active,
    Active_Type_Dati,
    Active_Type_Guild,
    Active_Type_HookTask = 16,
    Active_Type_Guild_Boss,
    Active_Type_GuildTask,
    Active_Type_Guild_Bless,
    Active_Type_Rongyao_ZhanChang,
    Active_Type_KillTask,
    Active_Type22_ZhiYe,
    Active_Type27_XingYao = 27,
    Active_Type28_GuanZhiHuangBangTask,
}
