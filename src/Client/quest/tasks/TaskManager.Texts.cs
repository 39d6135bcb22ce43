/*
 * Turns a task into the words and NPC mark that the player sees, without storing anything, so
 * callers must ask again after a change. Both progress getters first filter by state and then
 * share Progress, which picks the wording by finish type. The numbers come either from
 * curCondition, which the server's reports fill, or live from the bag, the level and the VIP
 * level.
 */
using static Qinglan.eTaskState;
using static Rules.eTaskFinish;

namespace Qinglan;

// What the player reads of a task.
partial class TaskManager
{
    /// <summary>How far a task is: a line for each of its conditions.</summary>
    public string getTastState(Task task) => task.taskState switch
    {
        eCanAccept => "可领取",
        eInProgress or eFinish => Progress(task, onBoard: false),
        _ => "",
    };

    /// <summary>How far a task is on the office board, which shows tasks that are not taken yet, too.</summary>
    public string getHuangBangTastState(Task task) => task.taskState is >= eInit and <= eFinish ? Progress(task, onBoard: true) : "";

    /// <summary>The mark above an NPC whose most urgent task this is.</summary>
    public string? getTagMark(Task? task) => task?.taskState switch
    {
        null => "getTagMark:task == null",
        eFinish when !task.IsTimeLimitTask =>
            task.taskLine == TaskType.TaskType_Daily ? NPCManager.SIMBOL_COMPLETELV : NPCManager.SIMBOL_COMPLETE,
        eInProgress or eFinish => NPCManager.SIMBOL_PROCESSING,
        eCanAccept => task.notEnoughLevel ? NPCManager.SIMBOL_ACCENT_FAIL : NPCManager.SIMBOL_ACCENT,
        _ => null,
    };

    /// <summary>
    /// Only three states have a colour. In any other state the name is left out as well, and just
    /// the ending chosen by showInList remains.
    /// </summary>
    public string setTaskTitle(Task task, bool showInList)
    {
        string? colour = task.taskState switch
        {
            eCanAccept => task.notEnoughLevel ? "cant_accept_title_color" : "accept_title_color",
            eInProgress => "progressing_title_color",
            eFinish => "award_title_color",
            _ => null,
        };
        return (colour is null ? "" : $"{LanguageManager.GetText(colour)}{task.taskName}[-]") + (showInList ? "" : "  [-]");
    }

    /// <summary>
    /// With onBoard, a talk task stays at 0 until it is finished, and getItem counts stacks instead
    /// of pieces, except for equipment.
    /// </summary>
    string Progress(Task task, bool onBoard)
    {
        bool done = task.taskState == eFinish;
        string first = task.finish_Des.FirstOrDefault() ?? "", goal = task.Param(1), once = Line(first, done ? 1 : 0, 1);
        // Built for each finish type before the switch, so it has to work without conditions too:
        // a reported 3 with a goal of 10 gives (3/10), an empty curCondition (0/10).
        string counted = Line(first, Count(0), goal);
        // The first matching arm wins, so guarded arms must stay above the general ones for the
        // same type. A finished killEnemy task drops conditions that were exceeded: 12 of 10 gives
        // no line, 10 of 10 does. For getItem the number is capped, so 7 held of 5 reads (5/5),
        // and a finished task shows the full number without looking in the bag.
        return task.finishType switch
        {
            finishGate when !done && task.taskLine == TaskType.TaskType_QuMo => $"{first}  (0/1)",
            npcDialog => Line(first, onBoard && !done ? 0 : goal, goal),
            killEnemy when done && task.curCondition.Count == 0 => "",
            killEnemy when done => EachCondition(task, (k, need) => Count(k) <= need.Value ? Count(k) : null),
            killEnemy or getBindItem => EachCondition(task, (k, _) => Count(k)),
            getItem => EachCondition(task, (_, need) => done ? need.Value : Math.Min(CountHeld(need.Id, byStacks: onBoard), need.Value)),
            levelUp => Line(first, Level, task.Param(0)),
            vipUp => Line(first, VipManager.Instance.VipLevel, task.Param(0)),
            finishGate or equipPlus or equipAdvance or equipXiLian or addFriend or joinArena or chongZhiNum or jiNengLevel
                or tianFuLevel or worldBoss or shop => counted,
            wingUp or petUp => task.FirstOfParam(0) switch { 1 => counted, 2 => once, _ => "" },
            rongLu => task.FirstOfParam(0) switch { 1 or 2 => counted, 3 => once, _ => "" },
            medalUp or eMoDongKu or epic => once,
            goblin => Line(first, Count(0), task.Param(0)),
            guaji when done => Line(first, getTaskTimes(task.taskLine), goal),
            >= finish_type_45 and <= finish_type_55 when !done => first,
            xingyao when task.GetTaskCondition() is [var need, ..] => Line(first, done ? need.Value : Candidates(task).Count, need.Value),
            _ => "",
        };

        // Conditions are matched by position, not by id; one that has not been reported counts as
        // 0.
        int Count(int condition) => task.curCondition.ElementAtOrDefault(condition)?.Value ?? 0;
    }

    /// <param name="count">Counts what the player has of a condition. If the result is null, the condition gets no line.</param>
    static string EachCondition(Task task, Func<int, IdStruct, int?> count) => string.Concat(task.finish_Des.Zip(task.GetTaskCondition())
        .Select((pair, k) => count(k, pair.Second) is { } have ? Line(pair.First, have, pair.Second.Value) : ""));

    /// <summary>
    /// The closing line break lets EachCondition join its lines without a separator.
    /// </summary>
    static string Line(string words, object have, object need) => $"{words}  ({have}/{need})\n";
}
