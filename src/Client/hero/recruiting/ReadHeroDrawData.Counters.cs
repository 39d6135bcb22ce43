namespace Qinglan;

// What the server has counted of the player's draws.
partial class ReadHeroDrawData
{
    public static ReadHeroDrawData Instance => ConfigDataManager.GetInstance().ConfigHeroDrawData;

    /// <summary>Whether a draw of this kind is free now; 0 stands for any kind.</summary>
    public bool CheckZhaoMuRedPoint(int tp)
    {
        // PERF: the HUD asks every few seconds.
        foreach (var row in HeroDrawDatas)
            if ((tp == 0 || row.uType == tp) && row.HaveFree()) return true;
        return false;
    }

    public void ShowZhaoMuRedPoint()
    {
        if (YXZhaoMuView.instance is { } page) page.NormalFreeRedPoint(CheckZhaoMuRedPoint((int)page.ChouType));
        YingXiongPuView.instance?.ShowZhaoMuRedPoint(CheckZhaoMuRedPoint(0));
    }

    public void ClearYXPDrawData()
    {
        foreach (var row in HeroDrawDatas) (row.uTotalCount, row.uFreeTimesed, row.uFreeCDed, row.Getted) = (0, 0, 0, []);
    }
}

partial class HeroDrawData
{
    /// <summary>All draws, the free ones that are used, and the server's time from which the next one is free.</summary>
    public uint uTotalCount, uFreeTimesed, uFreeCDed;
    /// <summary>Which boxes are claimed.</summary>
    public List<bool> Getted = [];

    public bool HaveFree() => uFreeTimesed < xmlFreeTimes && uFreeCDed <= Global.getServetTime();

    public int BoxState(int boxId) => uTotalCount < int.Parse(RewardTimes[boxId]) ? HeroAward.NotEarned
        : Getted.ElementAtOrDefault(boxId) ? HeroAward.Claimed : HeroAward.Earned;
}
