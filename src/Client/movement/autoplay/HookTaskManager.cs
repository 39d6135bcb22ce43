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
    /// <summary>Beyond so many kills they bring less.</summary>
    public int maxKillMonsterCount;
    /// <summary>Whoever logs in with his kills used up needs no warning.</summary>
    public bool isFirstReceive = true;
    /// <summary>The window opens when the count comes.</summary>
    public bool isOpenHookWindow;

    /// <summary>The kills at which the player is warned, those that the daily task wants, and the percentage that further ones bring.</summary>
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
        // On a new day a notice that still waits is no longer true.
        if (count < warning) DialogManager.Instance.Withdraw(eDialogSureType.eKillMonsterMax);
        if (UIManager.Instance.isWindowOpen(Window)) UIManager.Instance.ViewOf<HookTaskView>(Window)?.ShowKills();
        else if (isOpenHookWindow) openWindow();
        else if (!isFirstReceive && count >= warning)
            UIManager.Instance.ShowDialog(eDialogSureType.eKillMonsterMax, ViewHelper.FormatLanguage("role_Kill_Monster_Is_Max", warning, percent));
        isFirstReceive = false;
    }

    /// <summary>Leads the player there; the fighting begins when he arrives.</summary>
    /// <returns>False if he may not go there: the fight in which he is goes on.</returns>
    public static bool GoTo(HookTaskVo place)
    {
        if (!TaskManager.MayBeLedTo(place.mapid)) return false;
        ShortcutManager.Instance.ChangeFightAutoState(false, true);
        var tasks = TaskManager.Instance;
        // Its end would lead him away from there.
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

/// <summary>How many kills of a day bring their whole gain.</summary>
[ServerMessage(eG2CType.s2c_460)]
sealed class S2C_460 : ServerMessage
{
    int most;

    protected override void Read(ref FrameReader r) => most = r.I32();
    protected override void Apply() => HookTaskManager.Instance.maxKillMonsterCount = most;
}
