/*
 * Lets players share a mount: the player can invite somebody, apply for a seat, or ask his whole
 * team with one click. The checks pick the key of a refusal text, which Refuses shows; a null key
 * lets the request go out. Nobody is seated here, since MSState changes when the server's mounting
 * message reaches NotifyMounting. Questions to the player open a dialog, and MountAnswers turns
 * its buttons into replies or further calls, in two cases with the parameter that the dialog was
 * opened with.
 */
using static Qinglan.eDialogSureType;
using static Qinglan.eDialogTime;
using static Qinglan.MountState;
using static Rules.BUFF_TYPE;

namespace Qinglan;

/// <summary>
/// Tells notifiyMountInvite what has been answered. It tests for Invitation alone, so a third
/// member would be worded as an application.
/// </summary>
enum RideQuestion { Invitation = 1, Application }

// Riding together: inviting, applying, and seating the whole team.
partial class MountManager
{
    /// <summary>
    /// The wait between asking to mount and inviting. The server's answer has to arrive within it,
    /// as MountAndInvite looks at MSState just once.
    /// </summary>
    const float InviteDelay = 1;

    public void InvitingMount(uint roleId)
    {
        if (!MountOpen(true)) return;
        var other = PlayerManager.Instance.getPlayerOther((int)roleId);
        // The first hindrance found is the one shown. A player out of sight is null and caught by
        // the third test, so WhyNotSeated gets a real character.
        string? reason = ChosenMount is not { } mount ? "MOUNT_SKILL_NOT_SELECT"
            : mount.rideNum == 1 ? "MOUNT_NOT_DOUBLE"
            : other is not { MSState: MS_NULL } ? "MOUNT_OTHER_INMOUNTING"
            : FollowsLeader ? "mounts_disable_tips"
            : WhyNotSeated(other) is not null ? "mounts_unable_gongcheng"
            : null;
        if (!Refuses(reason)) new GCAskInvitingMount(roleId).Send();
    }

    /// <summary>For a player on foot: applies for a seat on the other's mount, or offers to invite the other onto the player's own.</summary>
    public void ApplyMountHelp(Character? character, uint roleId)
    {
        if (character is null) return;
        // SeatOwner sets MS_DOUBLE for a mount with two or more places, and SeatPassenger turns it
        // into MS_1. A single rider (MS_SINGLE) or a passenger (MS_2) falls through to the
        // refusal.
        if (character.MSState is MS_DOUBLE or MS_1) ApplyMount(roleId);
        else if (character.MSState != MS_NULL) ViewHelper.DisplayMessageLanguage("MOUNT_OTHER_INMOUNTING");
        else if (ChosenMount is not { rideNum: >= 2 }) ViewHelper.DisplayMessage("当前坐骑不是双人坐骑，无法邀请共乘");
        else if (CanMeUpMount()) UIManager.Instance.ShowDialog(eAutoInviteMount, "MOUNT_GONGCHENG_AFFIRM", roleId, eDialogTime_Show_Double_Cancle);
    }

    public void ApplyMount(uint roleId)
    {
        // After "new", ApplyMount means the message class, not this method.
        if (!Refuses(FollowsLeader ? "mounts_disable_tips" : null)) new ApplyMount(roleId).Send();
    }

    public void MountingByInviting(uint roleId)
    {
        if (FollowsLeader) ViewHelper.DisplayMessage("跟随中不能进行此操作");
        else new GCAskMountingByInviting(roleId).Send();
    }

    public void MountAndInvite(uint roleId)
    {
        if (Me is not { } me) return;
        LeaveOff(me, () =>
        {
            UpMount(true, false);
            // UpMount at most sends a request, so the player is not yet seated when it returns. If
            // he has no shared mount after the delay, no invitation follows.
            me.After(InviteDelay, () =>
            {
                if (me.MSState is MS_DOUBLE or MS_1) InvitingMount(roleId);
            });
        });
    }

    public void Click_oneKeyForSit()
    {
        if (!CanMeInviteOtherToSit()) return;
        if (Me!.m_mount.Exists) InviteTeam();
        else LeaveOff(Me, () =>
        {
            // Unlike in MountAndInvite, the invitations follow at once, without waiting for the
            // server to seat the player.
            UpMount(true, false);
            InviteTeam();
        });
    }

    void InviteTeam()
    {
        // A member who cannot come is reported to the player and skipped; the others are still
        // asked.
        foreach (var member in TeamManager.Instance.TeamMemList)
            if (CanBeInvitedToSit(member.roleID, member.name)) new GCAskInvitingMount(member.roleID).Send();
    }

    public bool CanMeUpMount()
    {
        if (Me is not { } me) return !Refuses("CanNotOneKeyForAllSit_11");
        // A mounted player passes before the tests of buffs, map and automatic fighting, which
        // concern getting on.
        if (me.m_mount.Exists) return true;
        return FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Mounts, true) && !Refuses(
            me.HasBuff(BT_CONVOY) ? "convoy_can_not_mount"
            : me.HasBuff(BT_DISTORTION) ? "CanNotOneKeyForAllSit_13"
            : ChosenMount is not { } mount ? "MOUNT_SKILL_NOT_SELECT"
            : mount.rideNum < 2 ? "CanNotOneKeyForAllSit_1"
            : !MayRideHere(mount) ? "CanNotOneKeyForAllSit_15"
            : Global.AutoFight ? "CanNotOneKeyForAllSit_12"
            : null);
    }

    /// <summary>
    /// CanMeUpMount must come first: it fails without a player, which makes "Me!" valid here. A
    /// null m_mount compares as false and is no hindrance.
    /// </summary>
    public bool CanMeInviteOtherToSit() => CanMeUpMount()
        && !Refuses(FollowsLeader ? "CanNotOneKeyForAllSit_2" : Me!.m_mount?.IsOtherRider(Me) == true ? "CanNotOneKeyForAllSit_3" : null);

    public bool CanBeInvitedToSit(uint roleId, string name)
    {
        // The team list may hold the player himself, who is left out without a message.
        if (Me is not { } me || roleId == CharacterPlayer.character_property.getRoleID()) return false;
        if (PlayerManager.Instance.getPlayerOther((int)roleId) is not { } other) return !Refuses("CanNotOneKeyForAllSit_7", name);
        string? reason = me.m_mount?.IsOtherRider(other) == true ? "CanNotOneKeyForAllSit_5"
            : other.MSState != MS_NULL ? "CanNotOneKeyForAllSit_4"
            : WhyNotSeated(other);
        return !Refuses(reason, other.SGcharacter_other_property!.getNickName() ?? name);
    }

    public void ReplayInvite(int agree) => new ReplyInviteMount(agree).Send();
    public void ReplayApply(int agree) => new ReplyApplyMount(agree).Send();
    public void KickOutOther() => new KickMountMember().Send();

    /// <param name="b">True lets the passengers get off, but not the player.</param>
    public void DownByDialog(bool b) => UIManager.Instance.ShowDialog(eDownMount, "destroy_double_monts_state", b);

    /// <summary>Asks the player about an invitation to ride. If he does not answer, it is accepted only if it comes from a team-mate and the player
    /// is not busy with automatic play. While he fights beside his leader, only the leader's invitation is accepted.</summary>
    public void NotifyInvite(string name, uint roleId)
    {
        // An inviter out of sight counts as no team-mate. If the player fights automatically and
        // the leader is role 9, an invitation from team-mate 7 is declined when time runs out.
        bool accepts = !AutoPlay.IsBusy && (!Global.AutoFight || roleId == TeamManager.Instance.leaderID)
            && PlayerManager.Instance.getPlayerOther((int)roleId) is { } inviter && CharacterPlayer.character_property.BInSameTeam(inviter);
        // The dialog's parameter is 0 because neither answer reads it: the reply carries just 1 or
        // 0.
        UIManager.Instance.ShowDialog(eInviteMount, ViewHelper.FormatLanguage("invite_mounts_tips", name), 0,
            accepts ? eDialogTime_Show_Double_Sure : eDialogTime_Show_Double_Cancle);
    }

    public void NotifyApply(string name) =>
        UIManager.Instance.ShowDialog(eApplyMount, ViewHelper.FormatLanguage("apply_mounts_tips", name), 0, eDialogTime_Show_Double_Cancle);

    /// <param name="agree">0 for no, 1 for yes, 2 if the player is not to be told.</param>
    public void notifiyMountInvite(int agree, string name, RideQuestion op)
    {
        if (agree == 2) return;
        // For example, agree 1 from "A" to an invitation gives "A同意您的上坐骑邀请". An unknown value
        // leaves the middle empty.
        string answer = agree switch { 0 => "不同意您的", 1 => "同意您的", _ => "" };
        ViewHelper.DisplayMessage(name + answer + (op == RideQuestion.Invitation ? "上坐骑邀请" : "上坐骑申请"));
    }

    /// <summary>
    /// Returns the key of the first matching buff. InvitingMount only tests it for null and shows a
    /// general text, while CanBeInvitedToSit shows the key itself.
    /// </summary>
    static string? WhyNotSeated(Character other) =>
        other.HasBuff(BT_CONVOY) ? "CanNotOneKeyForAllSit_6"
        : other.HasBuff(BT_DIZZY) ? "CanNotOneKeyForAllSit_8"
        : other.HasBuff(BT_DINGSHEN) ? "CanNotOneKeyForAllSit_9"
        : other.HasBuff(BT_DISTORTION) ? "CanNotOneKeyForAllSit_10"
        : null;
}

sealed class MountAnswers : Entries<DialogAnswer>
{
    static MountManager Mounts => MountManager.Instance;

    /// <summary>
    /// The cast unboxes, so ApplyMountHelp must hand the dialog a uint; a boxed int would throw.
    /// </summary>
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eInviteMount, () => Mounts.ReplayInvite(1), () => Mounts.ReplayInvite(0)),
        new(eApplyMount, () => Mounts.ReplayApply(1), () => Mounts.ReplayApply(0)),
        new(eAutoInviteMount, () => Mounts.MountAndInvite((uint)DialogManager.Instance.SureParam!)),
        new(eDownMount, EndSharedRide),
    ];

    static void EndSharedRide()
    {
        // The parameter is the flag given to DownByDialog: true sends the passengers off, anything
        // else makes the player dismount.
        if (DialogManager.Instance.SureParam is true) Mounts.KickOutOther();
        else Mounts.downMount(null);
    }
}
