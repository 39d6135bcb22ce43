namespace Qinglan;

sealed class GCAskZhuiJi(ZhuiJiType _type, uint _monsterAwardId) : ClientRequest(eC2GType.C2G_AskZhuiJi)
{
    protected override void Write(FrameWriter w) => w.U8((byte)_type).U32(_monsterAwardId);
}

[ServerMessage(eG2CType.GSNotifyZhuiJiCount)]
sealed class GSNotifyZhuiJiCount : ServerMessage
{
    List<(int Id, int Count, bool Passed)> orders = [];

    protected override void Read(ref FrameReader r) => orders = r.List(r.I32(), static (ref r) => (r.I32(), r.I32(), r.U8() == 1));

    protected override void Apply()
    {
        foreach (var (id, count, passed) in orders)
            if (MonsterRewardManager.Instance.DicMonsterReward.TryGetValue(id, out var order)) (order.CurrentClearNum, order.HasPass) = (count, passed);
        MonsterRewardManager.Instance.MonsterRewardShow();
    }
}

/// <summary>Which kill tasks are taken and which are finished: a bit for each, in the order of their ids.</summary>
[ServerMessage(eG2CType.GCFromGS_GSNotifyExorcismInfo)]
sealed class NotifyExorcismInfo : ServerMessage
{
    List<uint> taken = [], finished = [];

    protected override void Read(ref FrameReader r) => (taken, finished) = (Words(ref r), Words(ref r));

    protected override void Apply()
    {
        taken.CopyTo(KillTaskManager.Instance.uExorcismFlags);
        finished.CopyTo(KillTaskManager.Instance.uExorcismTimes);
        KillTaskManager.Instance.updateServerData();
    }

    static List<uint> Words(ref FrameReader r) => r.List(TaskRules.KillTaskWords, static (ref r) => r.U32());
}

/// <summary>Called by NPCs of the city, who open the list of kill tasks and the list of bounties.</summary>
sealed class BountyScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.OpenKillTasks, _ => KillTaskManager.Instance.OpenWindows()),
        new(ScriptType.OpenBounties, _ => MonsterRewardManager.Instance.OpenWindow()),
    ];
}
