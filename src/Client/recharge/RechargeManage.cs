namespace Qinglan;

/// <summary>Groups the offers for money by where they are shown.</summary>
sealed class RechargeManage
{
    readonly List<List<int>> groups = [];

    public static RechargeManage Instance => One<RechargeManage>.Instance;

    public void ApplyData(RechargeItem ri)
    {
        while (groups.Count <= ri.show) groups.Add([]);
        groups[ri.show].Add(ri.m_nID);
    }

    /// <summary>The recharge window would show the new total; it is not built.</summary>
    [Unbuilt] public void updateFrame() { }

    /// <summary>The IDs of a group; null if there are no offers so far up.</summary>
    public List<int>? GetRechargeData(int type) => type < groups.Count ? groups[type] : null;
}
