using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Sweeping: the server repeats a gate that the player has passed, as often as he wants, and tells what each time has brought.</summary>
sealed class SweepManager
{
    public static SweepManager Instance => One<SweepManager>.Instance;

    /// <summary>The number of sweeps: before a run the one that the player is choosing, then the one of the run.</summary>
    public int sweepTotalNum;
    public bool isFirstSweep;

    /// <summary>The portions of energy for sale, by the number of the purchase on the same day.</summary>
    public Dictionary<int, EnergyData> EnergyHash { get; } = [];
    /// <summary>The gate that the player has looked at last.</summary>
    public MapDataItem? CurrentMap { get; private set; }
    /// <summary>The server's action that enters the gate, if the server has shown the gate; otherwise null.</summary>
    public string? actionId { get; set; }

    /// <summary>How long the whole run of sweeps takes.</summary>
    public TimeSpan CountDownSpan { get; private set; }
    /// <summary>The time at which the run ends, on the clock of the game's frames.</summary>
    public double LastCloseTime { get; private set; }
    public List<SweepResultVO> ResultList { get; } = [];
    /// <summary>The number of the sweep whose results are arriving, from 1; 0 if there is none.</summary>
    public int CurrentSweepNum { get; set; }
    public bool IsSweeping { get; private set; }
    /// <summary>True from the start of a run until all its results are shown. The player can't close the window then.</summary>
    public bool IsAccelerate { get; set; }
    public bool IsShowResult { get; set; }

    public int SecondsLeft => (int)Math.Max(LastCloseTime - Time.Now, 0);
    /// <summary>The price in diamonds of finishing the rest of the run at once.</summary>
    public int PriceOfRest => GateRules.PriceOfHaste(SecondsLeft);
    public bool CheckIsCanSweep => CharacterPlayer.character_asset?.diamond >= PriceOfRest;

    public void setCurrentMap(int raidID) => CurrentMap = ConfigDataManager.GetInstance().getMapConfig().getMapData(raidID);

    /// <param name="askFlag">The notification that the clicked button sends.</param>
    public void askServerSweep(int askFlag)
    {
        if (askFlag == MSG_SWEEP_START) Begin();
        else if (askFlag == MSG_SWEEP_STOP) new GCAskStopSweep().Send();
        else if (askFlag == MSG_SWEEP_ACCELERATE)
        {
            IsAccelerate = true;
            new GCAskAccelerateSweep(sweepTotalNum - CurrentSweepNum + 1).Send();
        }
    }

    /// <param name="itemID">The item's ID; 0 for experience or gold.</param>
    public void setSweepResult(bool isExp, int num, int itemID)
    {
        if (CurrentSweepNum == 0) return;
        var result = ResultOf(CurrentSweepNum);
        if (itemID != 0)
        {
            if (ItemTemplate.Of(itemID).name is { Length: > 0 } name) result.itemHash[name] = result.itemHash.GetValueOrDefault(name) + num;
        }
        else if (isExp) result.expNum = num;
        else result.goldNum = num;
    }

    /// <summary>The results of a sweep, which are empty if the server has not told any.</summary>
    public SweepResultVO ResultOf(int sweep)
    {
        while (ResultList.Count < sweep) ResultList.Add(new());
        return ResultList[sweep - 1];
    }

    public void setNextSweep()
    {
        // Ignores a result that arrives after the player has stopped the run.
        if (!IsSweeping) return;
        if (CurrentSweepNum < sweepTotalNum)
        {
            IsShowResult = true;
            Gate.Send(MSG_SWEEP_SHOW_RESULT, CurrentSweepNum);
            CurrentSweepNum++;
            return;
        }
        Gate.Send(MSG_SWEEP_SHOW_FINAL_RESULT, CurrentSweepNum);
        CurrentSweepNum = 0;
    }

    public void ClearSweepInfoNoException()
    {
        IsSweeping = false;
        LastCloseTime = 0;
        CurrentSweepNum = 0;
        sweepTotalNum = 0;
        ResultList.Clear();
    }

    public void clearSweepInfo()
    {
        ClearSweepInfoNoException();
        IsAccelerate = IsShowResult = false;
    }

    void Begin()
    {
        int seconds = VipManager.Instance.SweepJiaSu * sweepTotalNum;
        ResultList.Clear();
        IsSweeping = true;
        CurrentSweepNum = 1;
        CountDownSpan = TimeSpan.FromSeconds(seconds);
        LastCloseTime = Time.Now + seconds;
        new GCAskBeginSweep((uint)CurrentMap!.id, (byte)sweepTotalNum).Send();
        Gate.Send(MSG_SWEEP_CAN_START);
        IsAccelerate = true;
    }
}

/// <summary>What one sweep has brought.</summary>
sealed class SweepResultVO
{
    public const int SINGLE_ROW_HEIGHT = 25;
    const int HeightWithoutItems = 75, EVERY_SWEEP_PADDING = 5;

    public int expNum, goldNum;
    /// <summary>The items of this sweep: their counts by their names.</summary>
    public Dictionary<string, int> itemHash = [];

    /// <summary>The height of this result's row in the window.</summary>
    public int SelfHeight => HeightWithoutItems + SINGLE_ROW_HEIGHT * itemHash.Count + EVERY_SWEEP_PADDING;
}
