namespace Qinglan;

// What the server has counted of the player's draws.
partial class ReadHeroDrawData
{
    public static ReadHeroDrawData Instance => ConfigDataManager.GetInstance().ConfigHeroDrawData;

    /// <summary>Whether a draw of this kind is free now; 0 stands for any kind.</summary>
    public bool CheckZhaoMuRedPoint(int tp)
    {
        // PERF: the HUD calls this every few seconds.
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
