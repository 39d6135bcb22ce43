using static Qinglan.ACTIVE_CHILD_TYPE;
using static Rules.TaskType;

namespace Qinglan;

/// <summary>How often an activity can still be joined today. Each kind keeps its count in another place.</summary>
static class ActivityCounts
{
    const int Bounties = 14, GuildEscort = 31;

    /// <summary>How often the player can join the activity in a day; 0 for any number. Only the bounties that he may take are counted.</summary>
    public static int Most(ActivitysDataItem vo) => vo.id != Bounties || ActivitysManager.Level < vo.level ? vo.MaxNum
        : MonsterRewardManager.Instance.MonsterRewardList.Where(bounty => bounty.CheckCondition).Sum(bounty => bounty.MaxClearNum);

    /// <summary>How often the player can still join the activity today. Only meant for activities with a daily limit.</summary>
    public static int LeftForRow(ActivitysDataItem vo) => Math.Max(0, vo switch
    {
        _ when ActivitysManager.Level < vo.level => vo.MaxNum,
        { childType: Active_Type_Find_NPC, id: 46 } => vo.MaxNum - Global.wdhConvoyCount,
        { childType: Active_Type_Find_NPC, id: 49 } => vo.MaxNum - Counter(20),
        { childType: Active_Type_Find_NPC } => Left(vo) ?? vo.MaxNum - Reported(vo),
        _ => Left(vo) ?? Reported(vo),
    });

    /// <summary>True if the activity has a daily limit and the player has used it up.</summary>
    public static bool IsUsedUp(ActivitysDataItem vo) => vo.MaxNum != 0 && LeftForRow(vo) == 0;

    /// <summary>True for activities whose count, as the server reports it, is that of the tasks done, not of the joins left.</summary>
    public static bool TellsDone(ActivitysDataItem vo) =>
        vo.childType is Active_Type22_ZhiYe or Active_Type27_XingYao or Active_Type28_GuanZhiHuangBangTask;

    /// <summary>The text that tells how often the player can join the activity in a day. The tasks of a guild are counted by the week.</summary>
    public static string Limit(ActivitysDataItem vo) =>
        vo.MaxNum != 0 ? $"{Most(vo)}次" : vo.childType == Active_Type_GuildTask ? "每周" : "无限次";

    static int? Left(ActivitysDataItem vo) => vo.childType switch
    {
        Active_Type_Danren => vo.MaxNum - Counter((int)DayCounter.SoloActivity),
        Active_Type_Find_NPC when vo.id == 8 => ChargeDartManager.Instance.RunsLeft(FairyType.FT_PERSON),
        Active_Type_Find_NPC when vo.id == 9 => ChargeDartManager.Instance.RunsLeft(FairyType.FT_TEAM),
        Active_Type_Find_NPC => Most(vo) - DoneAtPerson(vo.id),
        Active_Type_Find_TaoBao => TreasureMapManager.Instance.GetTreasurMapRMTime(),
        Active_Type_Daily_Task => TaskManager.Instance.GetDailyTaskRMTime(TaskType_Daily),
        Active_Type_Guild_Task => TaskManager.Instance.GetDailyTaskRMTime(TaskType_Guild),
        Active_Type_Dati => LolManager.Instance.isQuestionOver() ? 0 : 1,
        Active_Type_Guild => vo.MaxNum - DoneForGuild(vo.id),
        Active_Type_Guild_Bless => vo.MaxNum - Counter(1),
        _ when TellsDone(vo) => vo.MaxNum - Reported(vo),
        _ => null,
    };

    static int? DoneAtPerson(int activity) => activity switch
    {
        6 => Counter(5),
        11 => CityWarManager.Instance.MoBaiCount,
        14 => Counter(14),
        21 => Counter(16),
        22 => Counter(15),
        32 => Global.ddConvoyCount,
        33 => Global.zsConvoyCount,
        34 => Global.xkConvoyCount,
        35 => Global.tsConvoyCount,
        50 => Counter(22),
        51 => Counter(21),
        56 => Counter(36),
        _ => null,
    };

    static int? DoneForGuild(int activity) => activity switch
    {
        28 => DoneOfLine((TaskType)21),
        29 => DoneOfLine((TaskType)19),
        30 => DoneOfLine((TaskType)20),
        GuildEscort => Global.yyzfConvoyCount is 0 or 1 ? Global.yyzfConvoyCount : DoneOfLine((TaskType)22),
        _ => null,
    };

    static int DoneOfLine(TaskType line)
    {
        var tasks = TaskManager.Instance;
        return tasks.getTaskById((uint)tasks.getTaskId(line))?.finish_value1 == tasks.getTaskTimes(line) ? 1 : 0;
    }

    static int Counter(int number) => (int)Global.getDayByteMask(number);
    static int Reported(ActivitysDataItem vo) => ActivitysManager.Instance.GetActiveRemainTimeByID(vo.id);
}
