using static Qinglan.GuideStatus;

namespace Qinglan;

/// <summary>
/// Leads a new player through groups of steps. A step starts at one trigger and is active until another completes it; meanwhile
/// a <see cref="TipBind"/> points at its widget. A forced step locks the screen to that widget, an optional one only points.
/// </summary>
sealed class GuideManager
{
    const int StepsChecked = 10;
    const float SkipOfferDelay = 5;

    public readonly List<TipBind> m_TipBinds = [];
    /// <summary>The bind that has shown its pointer last; null once this pointer has gone.</summary>
    public TipBind? _onlyBind;
    /// <summary>Whether the step that was started last is a forced one.</summary>
    public bool Enforce;
    /// <summary>Whether the pointer of a forced step is shown.</summary>
    public bool IsEnforceUI;

    readonly List<TipBind> _binds = [];
    /// <summary>Optional steps of earlier groups that were found unfinished. They do not start again before the player's next login.</summary>
    readonly HashSet<GuideVo> _noEnforceList1 = [];
    List<GuideVo> _enforceList = [], _noEnforceList = [];

    public static GuideManager Instance => One<GuideManager>.Instance;

    public Dictionary<int, GuideVo> Hash { get; } = [];
    public List<GuideVo> ActiveEnforceList { get; } = [];
    public List<GuideVo> ActiveNoEnforceList { get; } = [];

    public GuideVo? CurEnforceStep => ActiveEnforceList.FirstOrDefault();
    public GuideVo? CurNoIgnoreEnforceStep => ActiveEnforceList.Find(static step => !step.Ignore) ?? CurEnforceStep;
    public IEnumerable<GuideVo> CurIgnoreEnforceList => ActiveEnforceList.Where(static step => step.Ignore);
    public GuideVo? CurNoEnforceStep => ActiveNoEnforceList.FirstOrDefault();
    public bool CheckOpenNotice => ActiveEnforceList.Count + ActiveNoEnforceList.Count == 0;

    static bool AsksToSkip => DialogManager.Instance.SureType == eDialogSureType.eJumpGuide;

    /// <summary>Lists the forced and the optional steps of the table, each in their order.</summary>
    public void Init()
    {
        _enforceList = [.. Hash.Values.Where(step => step.Enforce).Order()];
        _noEnforceList = [.. Hash.Values.Where(step => !step.Enforce).Order()];
    }

    public void ReLogin()
    {
        foreach (var step in Hash.Values) step.Status = None;
        EndActiveSteps();
        IsEnforceUI = false;
        _onlyBind = null;
        // The next role has not given up any optional steps, so all of them can start again.
        _noEnforceList1.Clear();
        Init();
    }

    // ---- steps

    public GuideVo? GetGuideDataById(int key) => Hash.GetValueOrDefault(key);
    public GuideVo? FindVoByIdSetp(int group, int step) => StepsOf(group).FirstOrDefault(one => one.Step == step);
    public GuideVo? FindVoVByBindId(int bindId) => FindByBind(bindId, "查找新手引导绑定ID错误");
    public GuideAnchor FindAnchorVByBindId(int bindId) => FindByBind(bindId, "查找新手引导布局错误")?.Anchor ?? GuideAnchor.Middle;

    /// <summary>The number of steps in a group, counted from step 0 up to the first gap.</summary>
    public int CheckGroupMaxSetp(int group)
    {
        int count = 0;
        while (FindVoByIdSetp(group, count) is not null) count++;
        return count;
    }

    public bool CheckGroupComplate(int group) =>
        Enumerable.Range(0, CheckGroupMaxSetp(group)).All(step => FindVoByIdSetp(group, step)!.Status == Success);

    /// <summary>Whether a step may start: the step before it must have started. This also gives up the unfinished optional steps of all earlier
    /// groups.</summary>
    public bool CheckCanTrigger(int group, int step)
    {
        _noEnforceList1.UnionWith(Hash.Values.Where(one => !one.Enforce && one.Group < group && one.Step < StepsChecked && one.Status != Success));
        for (int earlier = 0; earlier < step; earlier++)
            if (FindVoByIdSetp(group, earlier) is null) Log.Error("Cant Find CheckTrigger");
        return step == 0 || FindVoByIdSetp(group, step - 1) is { Status: not None };
    }

    public void PushTrigger(Trigger trigger)
    {
        Start(trigger, _noEnforceList, ActiveNoEnforceList);
        Start(trigger, _enforceList, ActiveEnforceList);
        _noEnforceList.RemoveAll(_noEnforceList1.Contains);
        ActiveNoEnforceList.RemoveAll(_noEnforceList1.Contains);
        if (ActiveEnforceList.Find(step => trigger.Is(step.ComplateType, step.ComplateParams)) is { } forced) CompleteForced(forced);
        if (ActiveNoEnforceList.Find(step => trigger.Reaches(step.ComplateType, step.ComplateParams)) is { } optional)
        {
            ActiveNoEnforceList.RemoveRange(0, ActiveNoEnforceList.IndexOf(optional) + 1);
            Complete(optional);
        }
        ActiveEnforceList.Sort();
        ActiveNoEnforceList.Sort();
    }

    /// <summary>Called when the player has used a button by himself. He need not be shown this button at a later level or login, so its step is
    /// completed.</summary>
    public void FindAlone(int bindId)
    {
        var step = Hash.Values.FirstOrDefault(step => step.TipBindId == bindId && step is { Status: not Success, Trigger: TriggerType.LevelTo });
        if (step is null) return;
        ActiveNoEnforceList.Remove(step);
        Complete(step);
    }

    /// <summary>Called when the player sets out for a task that only starts a guide. The pointers of other tasks of this kind are removed.</summary>
    public void RefrashPoint(Trigger trigger)
    {
        ActiveNoEnforceList.RemoveAll(step => step.Trigger == TriggerType.TriggerType9_ShowGuide);
        // An unfinished guide starts again from its first step. Otherwise the player could not finish its task before the next login, if he has
        // skipped the guide or closed the window of its next step too early.
        foreach (var first in Hash.Values.Where(step => step.Status != None && trigger.Is(step.Trigger, step.TriggerParams)))
        {
            if (CheckGroupComplate(first.Group)) continue;
            ActiveEnforceList.RemoveAll(step => step.Group == first.Group);
            foreach (var step in StepsOf(first.Group)) step.Status = None;
        }
        foreach (var bind in m_TipBinds.Where(bind => bind.Exists)) bind.HideTip(true);
        m_TipBinds.Clear();
    }

    /// <summary>Called when a pointer has disappeared without a click, for example because its window was closed. Its group then begins
    /// again.</summary>
    public void CheckGroupFinshed(int OBJId, int id, int group, int step)
    {
        if (CheckGroupComplate(group) || FindDisplayVo(OBJId) is null) return;
        foreach (var one in StepsOf(group)) one.Status = one.Step == 0 ? OnTrigger : None;
        for (int back = 1; back <= step; back++)
            if (GetGuideDataById(id - back) is { } earlier) ActiveNoEnforceList.Insert(0, earlier);
    }

    public void ProcessServerData(int groupid, bool iscomplate)
    {
        if (!iscomplate) return;
        foreach (var step in StepsOf(groupid)) step.Status = Success;
    }

    public void NetSendComplate(int group) => new GCAskGuideComplate((ushort)group).Send();

    IEnumerable<GuideVo> StepsOf(int group) => Hash.Values.Where(step => step.Group == group);

    GuideVo? FindByBind(int bindId, string complaint)
    {
        var found = Hash.Values.FirstOrDefault(step => step.TipBindId == bindId);
        if (found is null) Log.Error(complaint);
        return found;
    }

    void Start(Trigger trigger, List<GuideVo> waiting, List<GuideVo> active)
    {
        foreach (var step in waiting)
        {
            if (step.Status != None || !trigger.Is(step.Trigger, step.TriggerParams) || !CheckCanTrigger(step.Group, step.Step)) continue;
            step.Status = OnTrigger;
            Enforce = step.Enforce;
            if (!active.Contains(step)) active.Add(step);
        }
    }

    void CompleteForced(GuideVo done)
    {
        IsEnforceUI = false;
        foreach (var passed in ActiveEnforceList.TakeWhile(step => step != done).Where(step => step.Group == done.Group).ToArray())
        {
            if (passed.Step >= done.Step) Log.Error($"新手引导:Id{done.Id} 忽略步奏大于当前完成引导，逻辑错误");
            else if (passed.Ignore) ActiveEnforceList.Remove(passed);
            else Log.Error($"新手引导:Id{done.Id} 不可忽略，逻辑错误");
        }
        ActiveNoEnforceList.RemoveAll(step => step.Group == done.Group && !step.Enforce && step.Step < done.Step);
        ActiveEnforceList.Remove(done);
        Complete(done);
    }

    void Complete(GuideVo step)
    {
        step.Status = Success;
        if (CheckGroupComplate(step.Group)) NetSendComplate(step.Group);
    }

    // ---- pointers

    /// <summary>The step that the guide shows at this widget now; null for none.</summary>
    public GuideVo? FindDisplayVo(int bindId)
    {
        if (CheckOpenNotice || AsksToSkip) return null;
        return LastIgnorableAt(bindId) ?? At(CurNoEnforceStep) ?? At(CurNoIgnoreEnforceStep);

        GuideVo? At(GuideVo? step) => step?.TipBindId == bindId ? step : null;
    }

    GuideVo? LastIgnorableAt(int bindId) => CurIgnoreEnforceList.LastOrDefault(step => step.TipBindId == bindId);

    public void AddTipBind(TipBind bind)
    {
        if (!_binds.Contains(bind)) _binds.Add(bind);
    }

    public void RemoveTipBind(TipBind bind) => _binds.Remove(bind);

    /// <summary>Whether a forced step locks the screen, so that only one widget can be tapped.</summary>
    public bool LocksScreen => _binds.Exists(static bind => bind is { vo.Enforce: true } && bind.GetTipGuideTransform() is { ActiveInTree: true });

    /// <summary>Called when the player has used another button that does the same as the widget of this id. It counts as a click on the
    /// widget.</summary>
    public void NoteUse(int bindId) => _binds.Find(bind => bind.Id == bindId)?.OnClick();

    /// <summary>Whether the guide points at one of the children of this node.</summary>
    public bool PointsInto(Node parent) => _binds.Exists(bind => bind.IsStart && ReferenceEquals(bind.Node.Parent, parent));

    /// <summary>Notes which widget has shown its pointer last, and removes the pointer of an earlier group.</summary>
    public void TriggerLock(TipBind bind)
    {
        if (_onlyBind.Exists && !ReferenceEquals(_onlyBind, bind) && bind.vo?.Group > _onlyBind.vo?.Group) _onlyBind.OnHook();
        _onlyBind = bind;
    }

    public void TriggerUnLock(TipBind bind)
    {
        if (_onlyBind?.Id == bind.Id) _onlyBind = null;
    }

    // ---- skipping

    public void showJumpGuide()
    {
        if (AsksToSkip) return;
        UIManager.Instance.ShowDialog(eDialogSureType.eJumpGuide, "是否跳过引导!");
        _onlyBind?.OnHook();
    }

    public void showGuide() => MainLogic.sMainLogic?.After(SkipOfferDelay, showJumpGuide);
    public void hideGuide() => MainLogic.sMainLogic?.Cancel(showJumpGuide);

    /// <summary>Ends all active steps. The server is not told, so skipped groups begin again after the next login.</summary>
    public void EndActiveSteps()
    {
        ActiveEnforceList.Clear();
        ActiveNoEnforceList.Clear();
    }
}

sealed class GuideAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eJumpGuide, () => GuideManager.Instance.EndActiveSteps())];
}
