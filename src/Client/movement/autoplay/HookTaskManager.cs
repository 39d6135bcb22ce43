namespace Qinglan;

/// <summary>Knows good places for automatic fighting, and how many monsters the player has killed today.</summary>
sealed class HookTaskManager
{
    public const string Window = "ui_hookTask";
    /// <summary>The pill that doubles experience.</summary>
    public const uint EXP_ID = Pills.DoubleExperience;
    const int MAX_NUM_ID = HuntRules.LimitsSetting;

    public static HookTaskManager Instance => One<HookTaskManager>.Instance;

    public Dictionary<int, HookTaskVo> HookTaskHash { get; } = [];
    public List<HookTaskVo> HookList => field is { Count: > 0 } ? field : field = [.. HookTaskHash.OrderBy(row => row.Key).Select(row => row.Value)];

    public uint killMonsterCount;
    /// <summary>The number of kills in a day after which monsters give less experience.</summary>
    public int maxKillMonsterCount;
    /// <summary>True until the first count since the player entered the world has arrived. This count brings no warning, even if the kills are used
    /// up.</summary>
    public bool isFirstReceive = true;
    /// <summary>The player has asked for the window, which opens when the count of kills arrives.</summary>
    public bool isOpenHookWindow;

    /// <summary>The number of kills at which the player is warned, the number that the daily task wants, and the percentage of experience that
    /// monsters give beyond the limit.</summary>
    public static (int Warning, int Task, int Percent) Limits =>
        ViewHelper.FindPublicById(MAX_NUM_ID) is { type1List: [var warning, var task, var percent, ..] } ? (warning, task, percent) : (int.MaxValue, 600, 100);

    public void AskGetKillCount() => new CReqKillMonsterCount().Send();

    public void AskForWindow()
    {
        isOpenHookWindow = true;
        AskGetKillCount();
    }

    public void openWindow()
    {
        UIManager.canOpenWindow = true;
        UIManager.Instance.openWindowAsy<HookTaskView>(Window, isCloseAll: true);
    }

    public void AskUseExp()
    {
        if (ItemManager.GetInstance().GetItemByTempId((int)EXP_ID) is { } pills) SaleManager.Instance.ShowOpenInfo(new(pills), 0);
        else ViewHelper.DisplayMessageLanguage("道具不足，请先购买");
    }

    public void SetKillCount(uint count)
    {
        killMonsterCount = count;
        var (warning, _, percent) = Limits;
        // On a new day the count starts anew, so a warning that is still waiting is no longer true.
        if (count < warning) DialogManager.Instance.Withdraw(eDialogSureType.eKillMonsterMax);
        if (UIManager.Instance.isWindowOpen(Window)) UIManager.Instance.ViewOf<HookTaskView>(Window)?.ShowKills();
        else if (isOpenHookWindow) openWindow();
        else if (!isFirstReceive && count >= warning)
            UIManager.Instance.ShowDialog(eDialogSureType.eKillMonsterMax, ViewHelper.FormatLanguage("role_Kill_Monster_Is_Max", warning, percent));
        isFirstReceive = false;
    }

    /// <summary>Leads the player to a hunting ground, where he begins to fight automatically.</summary>
    /// <returns>False if the player may not go there; the fight in which he is then goes on.</returns>
    public static bool GoTo(HookTaskVo place)
    {
        if (!TaskManager.MayBeLedTo(place.mapid)) return false;
        ShortcutManager.Instance.ChangeFightAutoState(false, true);
        var tasks = TaskManager.Instance;
        // The present task is dropped: if it were completed there, the player would be led away to hand it in.
        tasks.StopCurrentTask();
        tasks.isKillEnimyTask = tasks.PursueAIPathFinding(place.mapid, place._vecPos);
        AutoPlay.Ground = place;
        return true;
    }
}

sealed class CReqKillMonsterCount() : ClientRequest(eC2GType.ToGSFromGC_GCReqKillMonsterCount);

[ServerMessage(eG2CType.GS_GSNotifyKillMonsterCount)]
sealed class GSNotifyKillMonsterCount : ServerMessage
{
    uint count;

    protected override void Read(ref FrameReader r) => count = r.U32();
    protected override void Apply() => HookTaskManager.Instance.SetKillCount(count);
}

/// <summary>Tells after how many kills in a day monsters give less experience.</summary>
[ServerMessage(eG2CType.s2c_460)]
sealed class S2C_460 : ServerMessage
{
    int most;

    protected override void Read(ref FrameReader r) => most = r.I32();
    protected override void Apply() => HookTaskManager.Instance.maxKillMonsterCount = most;
}
