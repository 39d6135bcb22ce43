/*
 * Exchanges proposals, divorces and the state of the marriage with the server. A proposal or a
 * request for divorce from another player is first stored in MarryManager and then shown, and the
 * player's reply goes back through ConFirmCoertship or ConFirmDivorce with the stored ID. The two
 * result messages tell the players how it ended, and a consent to a proposal also hands the couple
 * to PlayerManager. The remaining messages update the affection, the spouse's data and the flag
 * for the robbery of a wedding.
 */
namespace Qinglan;

sealed class ReqCoertship(uint uDstRoleID) : ClientRequest(eC2GType.G2C_GCReqCoertship)
{
    protected override void Write(FrameWriter w) => w.U32(uDstRoleID);
}

sealed class ConFirmCoertship(uint uDstRoleID, byte bAgree) : ClientRequest(eC2GType.G2C_GCConFirmCoertship)
{
    /// <summary>
    /// The ID is that of the player who has proposed, not of the one who answers. The callers pass
    /// 1 to accept and 0 to refuse.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(uDstRoleID).U8(bAgree);
}

sealed class ReqDivorce(uint uDstRoleID) : ClientRequest(eC2GType.G2C_GCReqDivorce)
{
    /// <summary>
    /// An ID of 0 asks for a divorce without the spouse's consent.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(uDstRoleID);
}

sealed class ConFirmDivorce(uint uDstRoleID, byte bAgree) : ClientRequest(eC2GType.GCConFirmDivorce)
{
    /// <summary>
    /// Sends the ID of the spouse who has asked, as kept in MarryManager.divorceId, then 1 for
    /// consent or 0 for refusal.
    /// </summary>
    protected override void Write(FrameWriter w) => w.U32(uDstRoleID).U8(bAgree);
}

/// <summary>For scripts: by itself, this message does nothing.</summary>
[ServerMessage(eG2CType.GS_GSMarryInfo)]
sealed class MarryInfo : ServerMessage
{
    protected override void Read(ref FrameReader r) { }
    protected override void Apply() { }
}

/// <summary>For scripts: by itself, this message does nothing.</summary>
[ServerMessage(eG2CType.GS_GSDelMarry)]
sealed class DelMarry : ServerMessage
{
    protected override void Read(ref FrameReader r) { }
    protected override void Apply() { }
}

[ServerMessage(eG2CType.GSNotifyMarryExpLove)]
sealed class GSNotifyMarryExpLove : ServerMessage
{
    ushort love;

    protected override void Read(ref FrameReader r) => love = r.U16();
    protected override void Apply() => MarryManager.Instance.enaizhi = love;
}

[ServerMessage(eG2CType.GS_GSSNotifyMarryData)]
sealed class NotifyMarryData : ServerMessage
{
    MarryInfos spouse = new();

    protected override void Read(ref FrameReader r) => spouse = MarryInfos.Read(ref r);

    protected override void Apply()
    {
        // Replaces the whole record, and does so before the titles are redrawn, so that they find
        // the new spouse.
        MarryManager.Instance.currMarryInfo = spouse;
        // One of the titles names the spouse.
        chenghaoView.UpdateView();
    }
}

/// <summary>Another player proposes to the player.</summary>
[ServerMessage(eG2CType.C2G_GSSNotifyCoertship)]
sealed class NotifyCoertship : ServerMessage
{
    uint uSrcID;
    string name = "";

    protected override void Read(ref FrameReader r) => (uSrcID, name) = (r.U32(), r.Text(Global.NameLength));

    protected override void Apply()
    {
        // Both values must be in place before the window opens: its Wake reads the name, and its
        // buttons answer to the stored ID.
        MarryManager.Instance.marryId = uSrcID;
        MarryManager.Instance.marryName = name;
        // An open window would still name the player who has proposed before, while the answer would go to the new one.
        if (UIManager.Instance.isWindowOpen(MarryResponseView.Window)) UIManager.Instance.closeWindow(MarryResponseView.Window);
        UIManager.Instance.openWindowUI(MarryResponseView.Window, null);
    }
}

/// <summary>Brings the answer to a proposal. Players nearby receive a consent too.</summary>
[ServerMessage(eG2CType.C2G_GSSNotifyCoertshipResult)]
sealed class NotifyCoertshipResult : ServerMessage
{
    /// <summary>
    /// The proposer and the one who has answered, in the same order as the names.
    /// </summary>
    uint uSrcID, uDstID;
    /// <summary>The player who has proposed, and the player who has answered.</summary>
    string name = "", name1 = "";
    byte agree;

    protected override void Read(ref FrameReader r)
    {
        // The reads follow the order of the fields in the frame: both IDs, both names, then the
        // answer.
        uSrcID = r.U32();
        uDstID = r.U32();
        name = r.Text(Global.NameLength);
        name1 = r.Text(Global.NameLength);
        agree = r.U8();
    }

    protected override void Apply()
    {
        // The names tell which part the player has in this. The proposer and the one proposed to
        // get different texts, each naming the other, and a bystander gets none.
        string me = CharacterPlayer.character_property.GetName();
        if (name == me) ViewHelper.DisplayMessageLanguage(agree != 0 ? "accept_propose_1" : "turndown_propose_1", name1);
        else if (name1 == me) ViewHelper.DisplayMessageLanguage(agree != 0 ? "accept_propose_2" : "turndown_propose_2", name);
        // From here on the code also runs for bystanders, so their clients know the couple as
        // well.
        if (agree != 1) return;
        var players = PlayerManager.Instance;
        players.marryMen = players.getPlayerOtherAndMe((int)uSrcID);
        players.beMarryMen = players.getPlayerOtherAndMe((int)uDstID);
        // Set last, when both members of the couple are already in place.
        players.isMarry = true;
    }
}

/// <summary>The player's spouse asks for a divorce.</summary>
[ServerMessage(eG2CType.C2G_GSSNotifyDivorce)]
sealed class NotifyDivorce : ServerMessage
{
    uint uSrcID;
    string name = "";

    protected override void Read(ref FrameReader r) => (uSrcID, name) = (r.U32(), r.Text(Global.NameLength));

    protected override void Apply()
    {
        var marriage = MarryManager.Instance;
        // Stored before the dialog is shown, because its buttons call ConfirmDivorce, which sends
        // the answer to this ID.
        marriage.divorceId = uSrcID;
        marriage.divorceName = name;
        UIManager.Instance.ShowDialog(eDialogSureType.eDivorce, ViewHelper.FormatLanguage("divorce_by_agreement_3", marriage.divorceName));
    }
}

[ServerMessage(eG2CType.C2G_GSSNotifyDivorceResult)]
sealed class NotifyDivorceResult : ServerMessage
{
    /// <summary>The player who has asked for the divorce, and the player who has answered.</summary>
    string name = "", name1 = "";
    byte agree;

    protected override void Read(ref FrameReader r) => (name, name1, agree) = (r.Text(Global.NameLength), r.Text(Global.NameLength), r.U8());

    protected override void Apply()
    {
        // The player who has asked learns of either answer, while the other one gets a text only
        // after a consent.
        if (name == CharacterPlayer.character_property.GetName())
            ViewHelper.DisplayMessageLanguage(agree != 0 ? "accept_divorce" : "divorce_by_agreement_5", name1);
        else if (agree == 1) ViewHelper.DisplayMessageLanguage("divorce_by_agreement_4", name);
    }
}

[ServerMessage(eG2CType.GC_GSSNotifyMarryRobStart)]
sealed class GSSNotifyMarryRobStart : ServerMessage
{
    protected override void Read(ref FrameReader r) { }
    /// <summary>
    /// While this is set, the button in MarryProposeView first shows a dialog, and the proposal
    /// goes out only if the player confirms it there.
    /// </summary>
    protected override void Apply() => MarryManager.Instance.isStartRoboMarry = true;
}

[ServerMessage(eG2CType.GC_GSSNotifyMarryRobEnd)]
sealed class GSSNotifyMarryRobEnd : ServerMessage
{
    protected override void Read(ref FrameReader r) { }

    protected override void Apply()
    {
        // The flag is cleared wherever the player is, but only a player on the robbery map is
        // asked to leave; agreeing takes him to the wedding hall.
        MarryManager.Instance.isStartRoboMarry = false;
        if (Global.IsInMapByMapId(MarriageRules.RobberyMap))
            UIManager.Instance.ShowDialog(eDialogSureType.eExitRobMarryScene, LanguageManager.GetText("jingang_isdead"));
    }
}
