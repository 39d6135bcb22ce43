/*
 * Handles the server's answers to what a player does in a guild, such as applying, founding,
 * quitting, donating, buying and learning skills. The base class reads the result code and, unless
 * it is negative, lets the subclass read its own data. When the message is applied, it either
 * shows the error or calls Succeed. Data therefore passes from ReadSuccess to Succeed through
 * private fields of the message. Succeed writes new values into the shared GuildManager before it
 * sends notifications through Gate, so that listeners find the new state there.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>An answer of the server that begins with a result code. A negative code names the text of the reason, and no further data
/// follows.</summary>
abstract class GuildResult : ServerMessage
{
    /// <summary>
    /// Kept between Read and Apply, because both must take the same branch.
    /// </summary>
    int result;

    protected static GuildManager Guild => GuildManager.Instance;

    /// <summary>
    /// The empty default suits answers that consist of the code alone. An override must read its
    /// fields in the order in which the server wrote them.
    /// </summary>
    protected virtual void ReadSuccess(ref FrameReader r) { }
    protected abstract void Succeed();

    protected sealed override void Read(ref FrameReader r)
    {
        // Zero counts as success. With a code of -3, for example, nothing more is read and the
        // subclass fields keep their defaults.
        result = r.I32();
        if (result >= 0) ReadSuccess(ref r);
    }

    protected sealed override void Apply()
    {
        if (result < 0) Guild.showErrorMessage(result);
        else Succeed();
    }
}

[ServerMessage(eG2CType.G2C_NotifyGuildApplyRes)]
sealed class NotifyGuildApply : GuildResult
{
    /// <summary>Tells the player that his application has been sent. A guild with automatic approval has already admitted him by then, so he is told
    /// nothing.</summary>
    protected override void Succeed()
    {
        if (!GuildManager.HasGuild) Guild.showMessage("eGuild_ApplySucceed");
    }
}

[ServerMessage(eG2CType.G2S_NotifyGuildApplyAgreeRes)]
sealed class NotifyGuildApplyAgree : GuildResult
{
    protected override void Succeed() => Guild.AddGuildMember();
}

[ServerMessage(eG2CType.G2S_NotifyGuildKickOutRes), NoHook]
sealed class NotifyGuildKickOut : GuildResult
{
    protected override void Succeed()
    {
        Guild.showMessage("eGuild_PutOutMemberSucceed");
        // This answer brings no member id, so the update cannot be aimed at a single row.
        Guild.UpdateMemberListTable();
    }
}

[ServerMessage(eG2CType.G2S_NotifyGuildSetOfficeRes)]
sealed class NotifyGuildSetOffice : GuildResult
{
    protected override void Succeed()
    {
        Guild.showMessage("eGuild_OfficeSucceed");
        Gate.Send(MSG_GUILD_DISPLAY_MEMBER_OFFICE, false);
    }
}

[ServerMessage(eG2CType.G2S_NotifyCreateGuildRes)]
sealed class NotifyCreateGuild : GuildResult
{
    uint u32GuildID;

    protected override void ReadSuccess(ref FrameReader r) => u32GuildID = r.U32();

    protected override void Succeed()
    {
        // The draft is emptied only on success. After a refusal it stays as it was.
        Drafts.Instance[UiNameConst.ui_guildcreate] = "";
        // The id is stored before OnActiveNoticeChange is called, so that code which reacts to the
        // call can already see the new guild.
        CharacterPlayer.character_property.setGuildID(u32GuildID);
        Guild.showMessage("eGuild_CreateSucceed");
        EDispatcher.GetInstance().OnActiveNoticeChange();
    }
}

[ServerMessage(eG2CType.G2S_NotifyGuildQuitRes)]
sealed class NotifyGuildQuit : GuildResult
{
    protected override void Succeed()
    {
        Guild.showMessage("eGuild_OutGuildSucceed");
        // The guild is left before the list of guilds opens, so that the window does not start
        // from the old membership.
        Guild.LeaveGuild();
        GuildListManager.Instance.OpenWindow();
        EDispatcher.GetInstance().OnActiveNoticeChange();
    }
}

[ServerMessage(eG2CType.C2G_NotifyGuildChangePostRes)]
sealed class NotifyGuildChangePost : GuildResult
{
    protected override void Succeed()
    {
        Gate.Send(MSG_UPDATE_GUILD_POST);
        Guild.showMessage("eGuild_ChangePostSucceed");
    }
}

/// <summary>Confirms the player's donation.</summary>
[ServerMessage(eG2CType.GS2_NotifyGuildDeprecateRes)]
sealed class NotifyGuildDeprecate : GuildResult
{
    int contribution;
    uint treasury;

    /// <summary>
    /// Tuple elements are evaluated from left to right, so the contribution is read first and the
    /// treasury second. Swapping the calls would swap the two values.
    /// </summary>
    protected override void ReadSuccess(ref FrameReader r) => (contribution, treasury) = (r.I32(), r.U32());

    protected override void Succeed()
    {
        Guild.showMessage("eGuild_DeprecateSucceed");
        // Both numbers are new totals, not gains, so they replace the stored values.
        Guild.InfoOwnContribution = contribution;
        Guild.InfoGuildGold = treasury;
        Gate.Send(MSG_UPDATE_DONATEINFO);
        Gate.Send(MSG_UPDATE_CONTRIBUTION);
        Gate.Send(MSG_COMMON_NOTICE_SKILL_UPDATE_BOTTOM);
    }
}

[ServerMessage(eG2CType.GS2_NotifyGuildShopBuyRes)]
sealed class NotifyGShopBuy : GuildResult
{
    int contribution, spentToday;

    /// <summary>
    /// The amount spent today takes only two bytes in the message and is widened to int here.
    /// </summary>
    protected override void ReadSuccess(ref FrameReader r) => (contribution, spentToday) = (r.I32(), r.I16());

    protected override void Succeed()
    {
        Guild.showMessage("msg_buy_item_success");
        Guild.InfoOwnContribution = contribution;
        Guild.CostContribute = spentToday;
        Gate.Send(MSG_COMMON_NOTICE_SHOP_DISPLAY_MONEY);
        Gate.Send(MSG_UPDATE_CONTRIBUTION);
        Gate.Send(MSG_UPDATE_COST_CONTRIBUTION);
    }
}

[ServerMessage(eG2CType.GS2_NotifyGuildSkillLearnRes)]
sealed class NotifyGuildSkillLearn : GuildResult
{
    uint skillID;
    int contribution;

    protected override void ReadSuccess(ref FrameReader r) => (skillID, contribution) = (r.U32(), r.I32());

    protected override void Succeed()
    {
        Guild.showMessage("eGuild_SkilleLearnSucceed");
        AudioManager.Instance.PlayResult(succeeded: true);
        // The contribution and the skill list are both brought up to date before the two
        // notifications make the panel and the bottom bar draw again.
        Guild.InfoOwnContribution = contribution;
        Guild.updateGuildSkillList(skillID);
        Gate.Send(MSG_COMMON_NOTICE_SKILL_DISPLAY_PANEL);
        Gate.Send(MSG_COMMON_NOTICE_SKILL_UPDATE_BOTTOM);
    }
}
