/*
 * Shows the state of SweepManager in two forms, the choice before a run and the progress during
 * it. initView picks the form, and SweepMdiator then calls showProcessInfo, SweepResult,
 * SweepFinalResult or stopSweep as the run goes on. Rows are filled by routines that may wait, so
 * some appear after the run has ended. Each filled row adds to nextPadding, which places the next
 * one.
 */
namespace Qinglan;

/// <summary>The window for sweeping. Before a run it shows explanations and the number of sweeps, during the run a row for each result and a
/// countdown.</summary>
sealed class SweepView : UIBase
{
    public const string Window = "ui_sweep";
    const float _stepTime = 0.2f;
    const int RowsInSight = 3;
    static readonly string[] explanations = ["one", "two", "three", "four"];

    [Child("left/title")] Label leftTitle = null!;
    [Child("right/sweep_title")] Label rightTitle = null!;
    [Child("left/shuoming")] Node explanation = null!;
    [Child("left/result")] ScrollView results = null!;
    [Child("left/result/dragList")] Node list = null!;
    [Child("left/result/dragList/resultTemplate")] Node template = null!;
    [Child("left/overResult/notEnoughBag")] Node bagFullMark = null!;
    [Child("left/overResult/sweepOver")] Node overMark = null!;
    [Child("right/sweep_start")] Node start = null!;
    [Child("right/sweep_start/sweepNum/Label")] Label count = null!;
    [Child("right/sweep_start/sweep_energy/tili")] Label energy = null!;
    [Child("right/sweeping")] Node progress = null!;
    [Child("right/sweeping/time_bg/Label")] Label timeLeft = null!;
    [Child("right/sweeping/price_shuoming/num")] Label price = null!;

    /// <summary>The height of all rows that are filled so far.</summary>
    float nextPadding;
    /// <summary>
    /// The status label of the row added last; stopSweep changes or hides it.
    /// </summary>
    Label? _sweepingLbl;

    static SweepManager Sweeps => SweepManager.Instance;

    public override void OnDisable()
    {
        base.OnDisable();
        // A run goes on while the window is closed, so its state is kept for initView to show
        // again.
        if (!Sweeps.IsSweeping) Sweeps.clearSweepInfo();
    }

    public void initView()
    {
        if (Sweeps.IsSweeping) showProcessInfo();
        else
        {
            initSweepPrepare();
            showStartInfo(1);
        }
    }

    public void showStartInfo(int sweepTime)
    {
        if (Sweeps.IsSweeping) initSweepProcess();
        // More than display: Begin takes the number of sweeps from this field.
        Sweeps.sweepTotalNum = sweepTime;
        (count.Text, energy.Text) = ($"{sweepTime}", $"{sweepTime * GateRules.EnergyPerRun}");
    }

    public void showProcessInfo()
    {
        initSweepProcess();
        FirstSweep();
        showCountDownInfo();
        // Removes the timer of an earlier call, or a window shown again would have two running.
        Cancel(showCountDownInfo);
        Every(1, 1, showCountDownInfo);
    }

    public void SweepResult(int currentSweepNum)
    {
        // Once the row is filled, the next one is added as running: result 3 brings up row 4.
        if (currentSweepNum != 0) Run(Show(Sweeps.ResultOf(currentSweepNum), currentSweepNum, () => AskSweep(currentSweepNum + 1)));
    }

    public void SweepFinalResult(int currentSweepNum)
    {
        if (currentSweepNum == 0) return;
        // Fetched before the clearing, which empties ResultList; afterwards ResultOf would return
        // a new, empty result.
        var last = Sweeps.ResultOf(currentSweepNum);
        // Leaves IsAccelerate as it is, so the last row still waits its turn and the window can't
        // be closed meanwhile.
        Sweeps.ClearSweepInfoNoException();
        FinalStopSweep();
        // A new run must not begin while rows of this one are still to be shown.
        Sweeps.IsShowResult = true;
        Run(Show(last, currentSweepNum, () =>
        {
            overMark.Active = true;
            // Releases the buttons again. The number of sweeps becomes 0 here, so showStartInfo
            // must follow to set it to 1.
            Sweeps.clearSweepInfo();
            showStartInfo(1);
        }));
    }

    public void stopSweep(eStopSweep stopType)
    {
        // Comes before the marks are set, because ShowPanels hides both of them.
        FinalStopSweep();
        (overMark.Active, bagFullMark.Active) = (stopType == eStopSweep.eSweepOver, stopType == eStopSweep.eBagFull);
        // There may be no row yet, or its label may already be destroyed.
        if (!_sweepingLbl.Exists) return;
        if (stopType == eStopSweep.eSweepOver) _sweepingLbl.Active = false;
        else _sweepingLbl.Text = LanguageManager.GetText("sweep_over_txt");
    }

    /// <summary>Shows the choice for the next run, and leaves the results of this one beside it.</summary>
    void FinalStopSweep()
    {
        // Hides the results and shows the explanation, so the next lines must come after it to
        // reverse that.
        initSweepPrepare();
        (explanation.Active, results.Active) = (false, true);
        leftTitle.Text = LanguageManager.GetText("sweep_processing_title");
        showStartInfo(1);
        Cancel(showCountDownInfo);
    }

    void initSweepPrepare()
    {
        ShowPanels(running: false, "sweep_description_title", "sweep_begin_title");
        // The index starts at 0 and the labels at 1, so the key "one" goes to shuomin1.
        foreach (var (i, key) in explanations.Index())
            explanation.Get<Label>($"sweep_shuoming/shuomin{i + 1}").Text = LanguageManager.GetText($"sweep_shuoming_{key}");
        explanation.Get<Label>("VIP_shuoming/Label").Text = LanguageManager.GetText("sweep_shuoming_vip");
    }

    void initSweepProcess()
    {
        ShowPanels(running: true, "sweep_processing_title", "sweep_process_title");
        // From VIP level 1 on, the button to accelerate is disabled and its price hidden.
        if (VipManager.Instance.VipLevel < 1) return;
        progress.Get<HitBox>("accelerateBtn").Enabled = progress.Find("price_shuoming").Active = false;
        progress.Get<Image>("accelerateBtn").Sprite = SourceManager.GetCommonButton1SpriteNameByStatus(false);
    }

    void ShowPanels(bool running, string left, string right)
    {
        explanation.Active = start.Active = !running;
        results.Active = progress.Active = running;
        overMark.Active = bagFullMark.Active = false;
        (leftTitle.Text, rightTitle.Text) = (LanguageManager.GetText(left), LanguageManager.GetText(right));
    }

    void showCountDownInfo()
    {
        // After the end, or once the run is cleared and the time is 0, the texts stay as they are.
        if (Sweeps.LastCloseTime < Time.Now) return;
        // Whole seconds, the fraction cut off: 3725 gives 01:02:05.
        int left = Sweeps.SecondsLeft;
        (timeLeft.Text, price.Text) = ($"{left / 3600:00}:{left % 3600 / 60:00}:{left % 60:00}", $"{Sweeps.PriceOfRest}");
    }

    // ---- the rows

    void FirstSweep()
    {
        // Routines left from before would otherwise add rows to the emptied list and raise
        // nextPadding.
        StopRoutines();
        nextPadding = 0;
        // The template lies in the same list and must survive, as each row is cloned from it.
        foreach (var row in list.Children.Where(row => row.Id != template.Id)) row.Destroy();
        // Begins with the current sweep, so a window reopened during sweep 5 starts with row 5.
        AskSweep(Sweeps.CurrentSweepNum);
        results.Reset();
    }

    /// <summary>Adds the row of a sweep that is still going on.</summary>
    Node AskSweep(int currentSweepNum)
    {
        var row = ViewHelper.AddItemTemplateObject(template, list, currentSweepNum);
        // Directly below the filled rows, so the row above must be filled before this one is
        // added.
        row.LocalPosition = template.LocalPosition - new Vector3(0, nextPadding, 0);
        _sweepingLbl = row.Get<Label>("processing");
        // Some results are still shown after the run has ended; until then their rows look like those of a running sweep.
        _sweepingLbl.Text = LanguageManager.GetText(Sweeps.IsSweeping || Sweeps.IsShowResult ? "sweep_processing_txt" : "sweep_over_txt");
        var counter = row.Get<Label>("sweepCounter");
        // Only the copy changes; the template keeps its %1 for later rows.
        counter.Text = counter.Text.Replace("%1", $"{currentSweepNum}");
        return row;
    }

    IEnumerator Show(SweepResultVO result, int sweep, Action then)
    {
        // Results that arrive together appear one after another, because the wait grows with the
        // number: 0.2 seconds for sweep 1, 1 second for sweep 5.
        yield return Sweeps.IsAccelerate ? Wait.Seconds(_stepTime * sweep) : null;
        UpdateSweep(result, sweep);
        // Must follow UpdateSweep, which raises nextPadding; a row added earlier would lie over
        // this one.
        then();
        if (sweep >= RowsInSight) results.ScrollTo(new(0, nextPadding));
    }

    void UpdateSweep(SweepResultVO res, int currentSweepNum)
    {
        // The row usually exists since the sweep before; if not, it is added now.
        var row = list.FindOrNull($"{currentSweepNum}") ?? AskSweep(currentSweepNum);
        (row.Find("exp").Active, row.Find("gold").Active, row.Find("processing").Active) = (true, true, false);
        (row.Get<Label>("exp/EXP_num").Text, row.Get<Label>("gold/gold_num").Text) = ($"{res.expNum}", $"{res.goldNum}");
        var lineTemplate = row.Find("item");
        foreach (var (i, (name, amount)) in res.itemHash.Index())
        {
            // Each further item lies 25 units lower, and only the first line shows the wupin node.
            var line = ViewHelper.AddItemTemplateObject(lineTemplate, row, i);
            line.LocalPosition = lineTemplate.LocalPosition - new Vector3(0, i * SweepResultVO.SINGLE_ROW_HEIGHT, 0);
            (line.Get<Label>("item0").Text, line.Get<Label>("num0").Text, line.Find("wupin").Active) = (name, $" X{amount}", i == 0);
        }
        // SelfHeight has to match the layout above: with two items it is 75 + 2 * 25 + 5 = 130.
        nextPadding += res.SelfHeight;
    }
}
