namespace Qinglan;

/// <summary>The player asks the other members to make him the leader.</summary>
sealed class C2S_909() : ClientRequest(eC2GType.c2s_909);

/// <summary>The player's vote on another member's request to become the leader.</summary>
sealed class C2S_910(bool agree) : ClientRequest(eC2GType.c2s_910)
{
    protected override void Write(FrameWriter w) => w.Bool(agree);
}

/// <summary>A member asks to become the leader.</summary>
[ServerMessage(eG2CType.s2c_916)]
sealed class S2C_916 : ServerMessage
{
    uint asker;

    protected override void Read(ref FrameReader r) => asker = r.U32();

    protected override void Apply()
    {
        if (asker == TeamManager.MyId) return;
        string question = ViewHelper.FormatLanguage("eAskTeamLeader", TeamManager.Instance.GetTeamMem(asker).name);
        UIManager.Instance.ShowDialog(eDialogSureType.eAskTeamLeader, question, null, eDialogTime.eDialogTime_Show_Double_Sure);
        NetBase.GetInstance().lastAsk909Time = Global.getServetTime();
    }
}

/// <summary>A member has voted on a request to become the leader.</summary>
[ServerMessage(eG2CType.s2c_917)]
sealed class S2C_917 : ServerMessage
{
    uint voter;
    bool agrees;

    protected override void Read(ref FrameReader r) => (voter, agrees) = (r.U32(), r.Bool());

    protected override void Apply()
    {
        if (voter == TeamManager.MyId) return;
        ViewHelper.DisplayMessage(ViewHelper.FormatLanguage(agrees ? "eAskTeamTrue" : "eAskTeamFalse", TeamManager.Instance.GetTeamMem(voter).name));
    }
}

/// <summary>The vote on a request to become the leader has ended.</summary>
[ServerMessage(eG2CType.s2c_918)]
sealed class S2C_918 : ServerMessage
{
    uint asker;
    bool won;

    protected override void Read(ref FrameReader r) => (asker, won) = (r.U32(), r.Bool());

    protected override void Apply() =>
        ViewHelper.DisplayMessage(ViewHelper.FormatLanguage(won ? "eAskTeamSuc" : "eAskTeamFail", TeamManager.Instance.GetTeamMem(asker).name));
}
