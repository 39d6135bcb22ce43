/*
 * Decides what happens when the player joins an activity, and holds the selected activity, the
 * matched one and the chosen difficulty. matchDuorenActive checks for following, a match elsewhere
 * and the level; Join then picks by childType between a script action, a walk to an NPC, a task, a
 * match and another window. The setters of IsMatching and LevType send messages by which the
 * window redraws itself. MatchActiveID has to be set before IsMatching becomes true, because that
 * setter opens the window for it.
 */
using static Qinglan.ACTIVE_CHILD_TYPE;
using static Qinglan.MsgConstant;
using static Rules.TaskType;

namespace Qinglan;

/// <summary>Lets the player join any activity. What happens then depends on the activity's kind.</summary>
sealed class DuorenActiveManager
{
    public const string Window = "ui_duorenActive";
    const int FullTeam = 4, GuildEscort = 31, HeroTrial = 57;

    public static DuorenActiveManager Instance => One<DuorenActiveManager>.Instance;
    public static bool IsInGuild => CharacterPlayer.character_property.guild_id != 0;

    public int SelectActiveID { get; set; }
    /// <summary>The activity for which the server seeks a match; 0 for none.</summary>
    public int MatchActiveID { get; set; }

    public bool IsMatching
    {
        get;
        set
        {
            // Stored before anything is sent, as the handlers of the messages below read
            // IsMatching back through isMatchingActive.
            field = value;
            // Also moves the selection to the matched activity, so isMatchingActive is true by the
            // time the view redraws.
            if (value) OpenWindow(MatchActiveID);
            Gate.Send(MSG_ACTIVE_SHOW_MATCHING);
            Gate.Send(MSG_SET_MATCH_BTN_STATE);
        }
    }

    /// <summary>The difficulty, from 1 to 3; 0 for none.</summary>
    public int LevType
    {
        get;
        set
        {
            field = value;
            Gate.Send(MSG_UPDATE_DIFFICULTY_BTN_STATE, value);
        }
    }

    static TaskManager Tasks => TaskManager.Instance;

    public void OpenWindow(int id)
    {
        // An open window is not opened again; the message below is enough to show the other
        // activity in it.
        if (!UIManager.Instance.isWindowOpen(Window)) FastOpenManager.Open(Window);
        SelectActiveID = id;
        Gate.Send(MSG_ACTIVE_DISPLAY_LEFT_DESC, id);
    }

    public bool isMatchingActive() => IsMatching && SelectActiveID == MatchActiveID;
    /// <summary>
    /// A row with id 0 counts as no row, so callers need to test for null only.
    /// </summary>
    public ActivitysDataItem? getActivitysDataItem() => ActivitysManager.Table.getActivitysData(SelectActiveID) is { id: not 0 } row ? row : null;

    public void updateDuorenTeamList()
    {
        if (getActivitysDataItem()?.childType is Active_Type_Duoren_match or Active_Type_Duoren_Normal) Gate.Send(MSG_UPDATE_TEAM_DESC);
    }

    /// <param name="activity">The activity to join; null for that of <see cref="SelectActiveID"/>.</param>
    public void matchDuorenActive(ActivitysDataItem? activity = null)
    {
        if (TeamManager.Instance.BFollowState(true)) return;
        activity ??= getActivitysDataItem();
        // Only a match for another activity blocks the join. The matched one passes, so that the
        // same button can reach MatchAlone and cancel.
        if (IsMatching && SelectActiveID != MatchActiveID) Refuse("eActive_IsMatchingCanJoinAnother");
        else if (activity is not null && ActivitysManager.Instance.IsEnterLvEnough(activity.id)) Join(activity);
    }

    void Join(ActivitysDataItem vo)
    {
        // The order of the cases matters. When a guard fails, the later cases are still tried, and
        // a kind that finds none does nothing. Guards can have effects of their own: IsTeamReady
        // shows the player why it refuses.
        switch (vo.childType)
        {
            case Active_Type_Find_NPC or Active_Type28_GuanZhiHuangBangTask:
            // Of the Active_Type_Guild activities only the one with ID 31 leads to a person; the
            // others go on to the script action below.
            case Active_Type_Guild when vo.id == GuildEscort:
                WalkToPerson(vo);
                break;
            case Active_Type_Danren or Active_Type_Action_Alone or Active_Type_Guild when vo.actionId != 0 && MayLeave():
            // With fewest at 1 the size check cannot refuse, since an empty team is turned away
            // before it. The player must still lead a team whose members all reach the level.
            case Active_Type_Duoren_Normal when MayLeave() && IsTeamReady(vo, fewest: 1):
                LuaAction.sendAction(vo.actionId, 0, 0);
                break;
            case Active_Type_Duoren_match when MayLeave():
                IsTeamReady(vo, FullTeam);
                break;
            case Active_Type_Duoren_Single when vo.actionId != 0 && MayLeave():
                // LevType must be read before the reset below, whose message takes the mark off
                // all three difficulties.
                LuaAction.sendAction(vo.actionId, (uint)LevType, 0);
                LevType = 0;
                break;
            // Players without a guild are caught here and in the case after the next, so the later
            // cases for these kinds can count on a guild.
            case Active_Type_Guild_Task or Active_Type_Guild_Active when !IsInGuild:
                CloseAll();
                GuildListManager.Instance.OpenWindow();
                Refuse("eNotGuild_cannot_join_active");
                break;
            case Active_Type_Guild_Boss or Active_Type_GuildTask or Active_Type_Guild_Bless when !IsInGuild: Refuse("eNot_have_guild"); break;
            case Active_Type_Find_TaoBao: TakeTreasureTask(); break;
            case Active_Type_Danren_match: MatchAlone(vo); break;
            case Active_Type_Daily_Task: FollowOrTake(vo, "eDailyTask_CanNotGet"); break;
            case Active_Type_Guild_Task: FollowOrTake(vo, "eGuildTask_CanNotGet"); break;
            case Active_Type22_ZhiYe: FollowOrTake(vo, "[ff0000]今日职业任务已经完成,请明天继续哦[-]"); break;
            case Active_Type27_XingYao: FollowOrTake(vo, "lianrenwu_has_gived"); break;
            case Active_Type_HookTask: HookTaskManager.Instance.AskForWindow(); break;
            case Active_Type_Guild_Boss: GuildBossManager.Instance.OpenWindow(); break;
            case Active_Type_GuildTask: GuildTaskManager.Instance.OpenWindows(); break;
            case Active_Type_KillTask: KillTaskManager.Instance.OpenWindows(); break;
            case Active_Type_Guild_Active:
                CloseAll();
                GuildManager.Instance.openWindow((Table)Cells.Int(vo.childParam));
                break;
            case Active_Type_Dati:
                Tasks.StopCurrentTask();
                // This flag stops the player at the next point of his way. If it were set while he stands, it would stop his next walk instead.
                if (CharacterPlayer.sPlayerMe?.PathFinding is { m_bArrived: false } way) way._stopCurrenPathFind = true;
                LolManager.Instance.open();
                break;
            case Active_Type_Guild_Bless:
                GuildManager.Instance.SendAskMyGuildInfo();
                UIManager.Instance.closeWindow(ActivitysManager.Window);
                GuildManager.Instance.OpenWindowGuildDonate();
                break;
            case Active_Type_Rongyao_ZhanChang:
                CloseAll();
                GloryFieldManager.Instance.OpenWindowAsy();
                break;
        }
    }

    /// <summary>
    /// Works as a switch: the first call asks for a match, and a call while one is running cancels
    /// it. A player who has a team is refused in both cases.
    /// </summary>
    void MatchAlone(ActivitysDataItem vo)
    {
        if (TeamManager.Instance.TeamMemList.Count > 0) Refuse("eTeam_HaveTeam");
        else if (!MayLeave() || vo.childParam != "ui_lifeTree") return;
        else if (IsMatching) BattltprotectLifeTree.Instance.SendAskLifeTreeCancelMatch();
        else BattltprotectLifeTree.Instance.SendAskLifeTreeMatchTeam();
    }

    static void TakeTreasureTask()
    {
        // The count is checked first, so a player with 0 left reads that it is used up even while
        // he holds the task.
        if (TreasureMapManager.Instance.GetTreasurMapRMTime() <= 0) Refuse("今日次数已耗尽!");
        else if (Tasks.getTaskType(TaskType_TaoBao)) Refuse("任务已经接取");
        else Tasks.getTaskByType(TaskType_TaoBao);
    }

    /// <param name="refusal">The message for a player who has begun the activity's tasks today but holds none of them at the moment.</param>
    static void FollowOrTake(ActivitysDataItem vo, string refusal)
    {
        // Each kind that Join sends here needs a task line from LineOf; without one this throws.
        var line = ActivitysManager.LineOf(vo)!.Value;
        // A held task is followed even when today's count would refuse a new one. With none held,
        // a count other than 0 refuses, and with 0 a guild task means a walk to its giver, while
        // the other lines are requested at once.
        if (Tasks.GetTaskItemByType(line) is [var held, ..])
        {
            CloseList();
            Tasks.TaskFollowPathFinding(held);
        }
        else if (Tasks.getTaskTimes(line) != 0) Refuse(refusal);
        else if (line == TaskType_Guild) WalkToPerson(vo);
        else
        {
            // The XingYao task is requested only when activity 57 has no times left today: with 2
            // left nothing is requested, with 0 it is. The windows close either way.
            if (line != TaskType26_XingYao || ActivitysManager.Instance.GetActiveRemainTimeByID(HeroTrial) <= 0) Tasks.getTaskByType(line);
            CloseAll();
        }
    }

    static void WalkToPerson(ActivitysDataItem vo)
    {
        // A childParam that is no number, an unknown NPC or a refusal by MaySetOutTo ends the call
        // here, before windows are closed or the current task is stopped.
        if (!uint.TryParse(vo.childParam, out uint id) || NPCManager.Instance.getNPCByID(id) is not { } npc || !TaskManager.MaySetOutTo(npc)) return;
        CloseList();
        Tasks.StopCurrentTask();
        Tasks.FindPathByNPC(npc);
    }

    /// <summary>
    /// Runs its checks in order and shows only the first refusal. A leader with 3 members in the
    /// list and fewest at 4 gets eTeam_NotIsFUll, whatever their levels.
    /// </summary>
    static bool IsTeamReady(ActivitysDataItem vo, int fewest)
    {
        var team = TeamManager.Instance;
        if (team.TeamMemList.Count == 0) return Refuse("eTeam_NotTeam");
        if (!team.BSelfLeader()) return Refuse("eTeam_NotIsTeamLeader");
        if (team.TeamMemList.Count < fewest) return Refuse("eTeam_NotIsFUll");
        // True when no member is below the activity's level; otherwise the message names the first
        // one found and the result is false.
        return team.TeamMemList.Find(member => member.lev < vo.level) is not { } low || Refuse("eTeam_SomeOneNotLevEnough", low.name);
    }

    static bool MayLeave() => MessageManager.Instance.CheckChangeScene();
    static void CloseAll() => UIManager.Instance.closeAllUI(false, false);

    /// <summary>Closes the list of activities and all other windows, so that nothing covers the world while the player walks.</summary>
    static void CloseList()
    {
        Gate.Send(MSG_CLOSE_ACTIVITYS);
        CloseAll();
    }

    /// <summary>
    /// Returns false each time, so that a check can show its message and fail in one expression.
    /// </summary>
    static bool Refuse(string key, params object[] values)
    {
        ViewHelper.DisplayMessageLanguage(key, values);
        return false;
    }
}
