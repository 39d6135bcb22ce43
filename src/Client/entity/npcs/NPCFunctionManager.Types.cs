/*
 * Carries out the NPC function that the player has chosen. showFunction remembers it in
 * npcfunction and looks up its type in byType; a type without an entry does nothing. Most handlers
 * first check a condition on the client and tell the player why he is refused, then open a window
 * or call Perform, which sends an action number to the server. Forgiving kills takes two steps:
 * Prison only shows a question, and DialogSure, hooked up by RegisterEvent, later reads
 * npcfunction and calls Free.
 */
using System.Globalization;

namespace Qinglan;

// What the functions of NPCs do, by their type.
partial class NPCFunctionManager
{
    const int LeaveJail = 402, ForgiveKills = 401;
    /// <summary>How often guild tasks can be done and heavenly books be bought in a day.</summary>
    const int EachDay = 10;
    const int OwnTeamTasksRow = 8251003;

    /// <summary>
    /// Type 2 is split further by functionid, and an id without a handler is ignored. Entries
    /// wrapped in Alone close all windows before they open their own.
    /// </summary>
    static readonly Dictionary<int, Action<npcFunction>> byType = new()
    {
        [1] = Prison,
        [2] = static function => byFeature!.GetValueOrDefault(function.functionid)?.Invoke(function),
        [3] = static _ => GuildTask(),
        [4] = MarriageTask,
        [5] = Wed,
        [6] = CountAndPerform,
        [7] = Perform,
        [8] = Perform,
        [9] = Perform,
        [10] = CoupleInstance,
        [11] = static _ => FastOpenManager.Instance.OpenWindow(FunctionName.Trade, true),
        [12] = Shop,
        [13] = Alone(static () => TianshuManager.Instance.OpenTianshuJd()),
        [14] = Alone(static () => TianshuManager.Instance.OpenTianShuDh()),
        [15] = static _ => BuyBook(),
        [16] = TimeInstance,
        [17] = static _ => OpenAlone("ui_CangKu"),
        [18] = Alone(static () => XinCunManager.Instance.OpenXinCunUI()),
        [19] = static _ => TeamPlatformManager.Instance.OpenRapidTeam(),
        [20] = Alone(static () => BagManager.Instance.OpenDepot()),
    };

    static TaskManager Tasks => TaskManager.Instance;
    static TeamManager Team => TeamManager.Instance;

    static void Prison(npcFunction function)
    {
        // The price grows with the player's guilt and matters only for ForgiveKills.
        int price = CharacterPlayer.character_property.pkValue * PkRules.CrystalsForGuilt;
        // Leaving jail is requested at once, without a question. For ForgiveKills, function.param
        // is a format text into which the price is put, and nothing is sent until the player
        // confirms. Missing assets count as 0 crystals.
        if (function.functionid == LeaveJail) Instance.Free(LeaveJail);
        else if (function.functionid != ForgiveKills) return;
        else if ((CharacterPlayer.character_asset?.Crystal ?? 0) < price) ViewHelper.DisplayMessage("水晶不足");
        else UIManager.Instance.ShowDialog(eDialogSureType.eFunction, string.Format(CultureInfo.InvariantCulture, function.param, price));
    }

    static void GuildTask()
    {
        // The daily limit is checked first: after 9 tasks another can be taken, after 10 none.
        if (Tasks.getTaskTimes(TaskType.TaskType_Guild) >= EachDay) ViewHelper.DisplayMessageLanguage("Task_Guild_Complete_All");
        else if (Tasks.getTaskType(TaskType.TaskType_Guild)) ViewHelper.DisplayMessageLanguage("Task_Guild_Process");
        else Tasks.getTaskByType(TaskType.TaskType_Guild);
    }

    static void MarriageTask(npcFunction function)
    {
        if (Tasks.getTaskType(TaskType.TaskType_Merry))
        {
            ViewHelper.DisplayMessage("已经接取了结婚任务");
            return;
        }
        Perform(function);
        if (Announcement.instance.Exists) Announcement.instance.ShowAnnouncement(false);
        Leave();
    }

    static void Wed(npcFunction function)
    {
        // The action is sent only if the window could be opened. OpenAlone itself tells the player
        // when there is no such window, so that case needs no message here.
        if (Team.TeamMemList.Count != 2) ViewHelper.DisplayMessage("需要双人组队才能结婚");
        else if (!Team.BSelfLeader()) ViewHelper.DisplayMessage("你不是队长");
        else if (OpenAlone("ui_wedding")) Perform(function);
    }

    static void CountAndPerform(npcFunction function)
    {
        Perform(function);
        Global.jueqingguNumber++;
    }

    static void CoupleInstance(npcFunction function)
    {
        // The flag of the day is set once the instance has been used, so fuben is its opposite. It
        // stays stored in MarryManager, even when the player is refused.
        MarryManager.Instance.fuben = !Global.getDayMask((int)DayFlag.CoupleDungeon);
        if (MarryManager.Instance.fuben) Perform(function);
        else ViewHelper.DisplayMessage("今日次数已用尽");
    }

    /// <summary>Opens the shop at the page that the function names, as grocers sell for gold.</summary>
    static void Shop(npcFunction function)
    {
        UIManager.Instance.closeAllUI(false, false);
        // A param that is not a number leads to the diamond page.
        ShopManager.Instance.AskShopData(Cells.TryInt(function.param, out int page) ? page : ShopManager.DiamondPage, 0);
    }

    static void BuyBook()
    {
        // This is checked before the windows are closed, so a refusal leaves them open.
        if (TianshuManager.Instance.BuyTime >= EachDay)
        {
            ViewHelper.DisplayMessageLanguage("Have_not_Times");
            return;
        }
        UIManager.Instance.closeAllUI(false, false);
        TianshuManager.Instance.OpenTianshuBuy();
    }

    /// <summary>Enters an instance with the player's team, if he leads it. For some tasks he gets a team of his own.</summary>
    static void TimeInstance(npcFunction function)
    {
        if (!Team.BSelfLeader())
        {
            // Without leading a team, the player gets on only if the function's task is listed in
            // this row. If the row is missing, the list is empty and he is refused.
            if (!Instance.CheckIsEqualTaskId(function.taskId, ViewHelper.FindPublicById(OwnTeamTasksRow)?.type1List ?? []))
            {
                ViewHelper.DisplayMessage("你不是队长，无法进入副本！");
                return;
            }
            DungeonManager.Instance.AskCreateTeam();
        }
        var goal = ActivityTargetManager.Instance;
        if (!goal.IsTimeOver())
        {
            ViewHelper.DisplayMessageLanguage("Cannot_ChangeGameGoal_currently");
            return;
        }
        // AskEnter takes no argument, so the activity has to be set before it.
        goal.activityType = function.game_ID;
        goal.AskEnter();
    }

    /// <summary>Asks the server to perform the function.</summary>
    static void Perform(npcFunction function)
    {
        // A mapId of 0 means that no map has to have room.
        if (function.mapId != 0 && !MessageManager.HasRoomFor(function.mapId)) return;
        // NumberStyles.None allows digits only: "120" is sent as action 120, while "-1", " 7" or
        // an empty param is logged as an error.
        if (uint.TryParse(function.param, NumberStyles.None, CultureInfo.InvariantCulture, out uint action)) LuaAction.sendAction(action, 0, 0);
        else Log.Error($"The function {function.id} has no action");
    }
}
