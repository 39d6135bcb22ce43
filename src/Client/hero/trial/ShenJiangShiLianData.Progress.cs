namespace Qinglan;

// How far the player has come in the trial. The sequence numbers of the stages go on from chapter to chapter.
partial class ShenJiangShiLianData
{
    /// <summary>How many sweeps are free each day, and how many are allowed altogether.</summary>
    public const int CanFree = HeroRules.FreeSweeps, CanSaoDang = HeroRules.MostSweeps;

    public static ShenJiangShiLianData Instance => ConfigDataManager.GetInstance().ShenJiangShiLianData;

    /// <summary>The stage that the player has cleared last, and the highest that he has cleared; 0 for none.</summary>
    public int NowSequence, MaxedSequence;
    public int SaoDanged;

    public int NowChapter => StageOf(NowSequence)?.Chapter ?? 0;
    public int NowChapterLevel => StageOf(NowSequence)?.level ?? 0;
    public int MaxChapter => StageOf(MaxedSequence)?.Chapter ?? 0;
    public int MaxChapterLevel => StageOf(MaxedSequence)?.level ?? 0;

    public ShenJiangShiLianXMLData? StageOf(int sequence) => AllSJSLXMLDatas.Find(row => row.Sequence == sequence);
    public int GetWillChallengeSequence() => Math.Min(NowSequence + 1, XMLMaxSequence);

    public void WhenTiaZhanSuc(int Sequence)
    {
        NowSequence = Sequence;
        MaxedSequence = Math.Max(MaxedSequence, Sequence);
        foreach (var row in AllSJSLXMLDatas)
            if (row.Sequence <= NowSequence && row is { Boxreward_Num: not 0, baoXiangState: HeroAward.NotEarned }) row.baoXiangState = HeroAward.Earned;
    }

    public void ClearShenJiangShiLianXinXi()
    {
        NowSequence = MaxedSequence = SaoDanged = 0;
        foreach (var row in AllSJSLXMLDatas)
            (row.baoXiangState, row.FirstServerState, row.FirstRoleId, row.Firstcareer, row.FirstSex, row.FirstName) = (0, 0, 0, 0, 0, "");
    }
}
