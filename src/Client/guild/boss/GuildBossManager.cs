using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Keeps the state of the boss that the guild raises.</summary>
sealed class GuildBossManager
{
    public static GuildBossManager Instance => One<GuildBossManager>.Instance;

    public int currentLv = 1, currentExp;
    /// <summary>The state of the usual boss and that of the special one: 0 not summoned, 1 summoned, higher if killed.</summary>
    public int isbSummonBoss, isSpecialSummonBoss;
    public uint uSpecialSummonBossTime;

    public void OpenWindow()
    {
        UIManager.Instance.closeAllUI(false, false);
        UIManager.Instance.openWindowUI(UiNameConst.ui_guild_boss, null);
    }

    public void CloseWindow() => UIManager.Instance.closeWindow(UiNameConst.ui_guild_boss);
    public void SendAskFeed(int level) => new AskRaiseGuildBoss(level).Send();
    public void SendAskCommonBoss(bool special) => new AskSummonGuildBoss(special).Send();
    public void SendAskFightBoss() => new AskFightGuildBoss().Send();
}

sealed class AskRaiseGuildBoss(int uBossLv) : ClientRequest(eC2GType.C2G_GCAskRaiseGuildBoss)
{
    protected override void Write(FrameWriter w) => w.I32(uBossLv);
}

sealed class AskSummonGuildBoss(bool bSpecialSummon) : ClientRequest(eC2GType.C2G_GCAskSummonGuildBoss)
{
    protected override void Write(FrameWriter w) => w.Bool(bSpecialSummon);
}

sealed class AskFightGuildBoss() : ClientRequest(eC2GType.C2G_GCAskFightGuildBoss);

[ServerMessage(eG2CType.G2C_GSNotifyGuildBossData)]
sealed class GSNotifyGuildBossData : ServerMessage
{
    int uBossLv, uBossExp;
    byte bSummonBoss, bSpecialBoss;
    uint uSpecialSummonBossTime;
    /// <summary>The request that has caused this message, and the role that has sent the request.</summary>
    uint u32ReqAssistantCmd, u32ReqPlayerID;

    protected override void Read(ref FrameReader r)
    {
        uBossLv = r.I32();
        uBossExp = r.I32();
        bSummonBoss = r.U8();
        bSpecialBoss = r.U8();
        (uSpecialSummonBossTime, u32ReqAssistantCmd, u32ReqPlayerID) = (r.U32(), r.U32(), r.U32());
    }

    protected override void Apply()
    {
        if (u32ReqAssistantCmd == (uint)eC2GType.C2G_GCAskRaiseGuildBoss && u32ReqPlayerID == GuildManager.OwnId)
            ViewHelper.DisplayMessageLanguage("Boss_Culturing_Success");
        var boss = GuildBossManager.Instance;
        // The open window sells strength for the fight with the boss. Once the boss is dead, the window has no more use.
        if (IsSlain(boss.isbSummonBoss, bSummonBoss) || IsSlain(boss.isSpecialSummonBoss, bSpecialBoss))
            UIManager.Instance.closeWindow(UiNameConst.ui_ZhanLiGuWu);
        boss.currentLv = uBossLv;
        boss.currentExp = uBossExp;
        boss.uSpecialSummonBossTime = uSpecialSummonBossTime;
        boss.isbSummonBoss = bSummonBoss;
        boss.isSpecialSummonBoss = bSpecialBoss;
        Gate.Send(MSG_UPDATE_FEED_LV, uBossLv);
        Gate.Send(MSG_UPDATE_FEED_EXP, uBossExp);
        Gate.Send(MSG_UPDATE_FEED_INFO);

        static bool IsSlain(int before, byte now) => before == 1 && now > 1;
    }
}
