/*
 * Takes in what the server says about the trial: results, the whole progress, the first clearers
 * and confirmed claims. In each message Read takes the fields in the order in which they are sent,
 * and Apply then writes them to the shared ShenJiangShiLianData or its rows. The window is
 * refreshed only if it is open, so the data is kept up to date without it.
 */
namespace Qinglan;

sealed record SucItem(uint uItemID, uint uNum, bool bBind);

/// <summary>The result of a challenge or of sweeps.</summary>
[ServerMessage(eG2CType.s2c_908)]
sealed class S2C_908 : ServerMessage
{
    public const uint Won = 1, Lost = 2, Swept = 3, ProgressSet = 4;

    uint suc;
    int sequence;
    List<SucItem> rewards = [];

    static ShenJiangShiLianData Trial => ShenJiangShiLianData.Instance;

    protected override void Read(ref FrameReader r)
    {
        (suc, sequence) = (r.U32(), r.I32());
        // The number of rewards precedes them. Each amount is sent in two bytes, although SucItem
        // holds it as a uint, so reading four would shift all that follows.
        rewards = r.List(r.I32(), static (ref r) => new SucItem(r.U32(), r.U16(), r.Bool()));
    }

    protected override void Apply()
    {
        switch (suc)
        {
            case Won or Lost:
                ShowResult();
                break;
            case Swept:
                // One reward stands for one sweep: with 5 sweeps counted and 3 rewards in the
                // message, the count becomes 8.
                Trial.SaoDanged += rewards.Count;
                foreach (var reward in rewards) ShenJiangShiLianView.instance?.SaoDangSuc(sequence, reward.uItemID, reward.uNum, reward.bBind);
                break;
            // Sets the progress without a result window and starts the count of sweeps again from
            // 0.
            case ProgressSet:
                Trial.WhenTiaZhanSuc(sequence);
                Trial.SaoDanged = 0;
                break;
        }
    }

    void ShowResult()
    {
        if (MainView.mainView.Exists)
        {
            TimerTick.StopTimer();
            MainView.mainView.StopTotleTime();
        }
        // The window has to be opened before instance is read, as the result is written into the
        // view found there.
        FastOpenManager.Open(SJTiaoZhanView.Window, closeOthers: true);
        if (SJTiaoZhanView.instance is not { } result) return;
        result.SetUIInfo(suc, (uint)sequence);
        // A lost challenge ends here, with neither items nor progress.
        if (suc != Won) return;
        foreach (var reward in rewards) result.SetSucItem(reward.uItemID, reward.uNum, reward.bBind);
        Trial.WhenTiaZhanSuc(sequence);
    }
}

/// <summary>The player's whole progress in the trial. The server sends it after the list of first clearers, as only an award on that list can be
/// marked as claimed.</summary>
[ServerMessage(eG2CType.s2c_910)]
sealed class S2C_910 : ServerMessage
{
    /// <summary>
    /// The chest mask covers the keys 0 to 319. Key 37 is bit 5 of word 1, as 37 / 32 is 1 and 37 %
    /// 32 is 5. First clears have a single word, thus the keys 0 to 31.
    /// </summary>
    const int MaskWords = 10, WordBits = 32;

    int progress, sweeps;
    List<uint> uFistAwardMask = [];
    uint uServerFistAwardMask;

    /// <summary>Whether an award is claimed. One that the masks have no bit for counts as claimed.</summary>
    public bool at(uint uType, int key) => (uType, key) switch
    {
        (S2C_913.Chest, >= 0 and < MaskWords * WordBits) => (uFistAwardMask[key / WordBits] >> key % WordBits & 1) != 0,
        (S2C_913.FirstClear, >= 0 and < WordBits) => (uServerFistAwardMask >> key & 1) != 0,
        _ => true,
    };

    protected override void Read(ref FrameReader r)
    {
        progress = r.I32();
        sweeps = r.I32();
        // The number of words is fixed and not sent, unlike the counts that precede other lists.
        uFistAwardMask = r.List(MaskWords, static (ref r) => r.U32());
        uServerFistAwardMask = r.U32();
    }

    protected override void Apply()
    {
        var trial = ShenJiangShiLianData.Instance;
        trial.NowSequence = progress;
        trial.MaxedSequence = progress;
        trial.SaoDanged = sweeps;
        foreach (var row in trial.AllSJSLXMLDatas)
        {
            // Rows with the number 0 are left alone. For the others progress decides before the
            // mask: at progress 20, the chest of stage 30 is not earned whatever its bit says,
            // while that of stage 20 is claimed or earned according to its bit.
            if (row.Boxreward_Num != 0)
                row.baoXiangState = row.Sequence > progress ? HeroAward.NotEarned : at(S2C_913.Chest, row.Boxreward_Num) ? HeroAward.Claimed : HeroAward.Earned;
            if (row.FirstServerState == HeroAward.Earned && at(S2C_913.FirstClear, row.ServiceFristAward_Num)) row.FirstServerState = HeroAward.Claimed;
        }
        // The server also sends this message at midnight, when the sweeps of a new day begin.
        ShenJiangShiLianView.instance?.SetSaoDangBtnState();
        ShenJiangShiLianView.instance?.SaoDangNumInfo();
    }
}

/// <summary>Who has been the first of the server to clear some stages.</summary>
[ServerMessage(eG2CType.s2c_912)]
sealed class S2C_912 : ServerMessage
{
    const int NameBytes = 20;

    List<(int RoleId, int Sequence, int Career, sbyte Sex, string Name, uint Unused)> clearers = [];

    /// <summary>
    /// The last number of an entry goes unused but has to be read, or the next entry would begin
    /// four bytes too early.
    /// </summary>
    protected override void Read(ref FrameReader r) =>
        clearers = r.List(r.I32(), static (ref r) => (r.I32(), r.I32(), r.I32(), r.I8(), r.Text(NameBytes), r.U32()));

    protected override void Apply()
    {
        foreach (var first in clearers)
        {
            // An entry for an unknown stage is skipped and the rest still apply.
            if (ShenJiangShiLianData.Instance.StageOf(first.Sequence) is not { } row) continue;
            row.FirstRoleId = first.RoleId;
            row.Firstcareer = first.Career;
            row.FirstSex = first.Sex;
            row.FirstName = first.Name;
            row.FirstServerState = HeroAward.Earned;
            ShenJiangShiLianView.instance?.SetFirstSercerAwardState(row);
        }
    }
}

/// <summary>The server confirms that the player has claimed an award.</summary>
[ServerMessage(eG2CType.s2c_913)]
sealed class S2C_913 : ServerMessage
{
    /// <summary>
    /// The two kinds of award, also used by S2C_910 to choose the mask.
    /// </summary>
    public const uint FirstClear = 1, Chest = 2;

    uint type;
    int sequence;

    protected override void Read(ref FrameReader r) => (type, sequence) = (r.U32(), r.I32());

    protected override void Apply()
    {
        // The award is found by the sequence of its stage here, whereas the masks of S2C_910 go by
        // the award's own number.
        if (ShenJiangShiLianData.Instance.StageOf(sequence) is not { } row) return;
        var view = ShenJiangShiLianView.instance;
        if (type == Chest)
        {
            row.baoXiangState = HeroAward.Claimed;
            view?.SetBaoXiangEffect();
            view?.ArrowPoint();
        }
        else if (type == FirstClear)
        {
            row.FirstServerState = HeroAward.Claimed;
            view?.SetFirstSercerAwardState(row);
        }
    }
}
