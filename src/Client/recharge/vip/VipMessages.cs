namespace Qinglan;

sealed class CGAskVipAward(byte VipId) : ClientRequest(eC2GType.C2G_AskVipAward)
{
    protected override void Write(FrameWriter w) => w.U8(VipId);
}

sealed class VipScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All => [new(ScriptType.TellVip, m => SetLevel(m.param2, (int)m.param3))];

    /// <param name="claimed">A mask with a bit for each VIP level whose pack the player has claimed.</param>
    static void SetLevel(uint level, int claimed)
    {
        var vip = VipManager.Instance;
        vip.UpdateVipLevel((int)Math.Min(level, VipManager.MAX_VIP_LEVEL));
        foreach (int id in vip.TitleVips) vip.UpdateVipInfo(id, VipManager.Bit(claimed, id));
        vip.DisplayCurTable();
        RechargeManage.Instance.updateFrame();
        // Open windows show the VIP level, or counts that depend on it.
        EDispatcher.GetInstance().OnPlayerLevel();
    }
}
