/*
 * Offers donations of three sizes and lets the leader or a deputy raise the guild's level. Prices
 * and awards come from the table row of the current level, the totals from GuildManager. Donation
 * buttons go straight to GuildManager, while raising the level passes several checks and a dialog
 * first. The answers return as notifications, which the mediator turns into a full redraw or an
 * update of the daily count.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The window for the three sizes of donations and for raising the guild's level.</summary>
sealed class GuildDonateView : UIBase
{
    /// <summary>Sent in place of the size of a donation, this value only asks how often the player has donated today.</summary>
    const uint AskCount = 3;

    static GuildManager Guild => GuildManager.Instance;

    public override ViewMediator Register() => new GuildDonateMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        // The count is not known yet at this point. Its label is written by updateDayTimes when
        // MSG_DONATE_TIMES arrives.
        LuaAction.sendAction(LuaAction.ACTION_GET_Guild_Contribute, AskCount, 0);
        FollowWealth(UpdateDonateInfo);
    }

    public void RefreshView()
    {
        // Without a row for the current level the whole redraw is skipped, including the totals.
        if (Guild.CurrentBase is not { } level) return;
        DisplayDonate(F("guilddetial/info/left"), level, DonateLevel.Low);
        DisplayDonate(F("guilddetial/info/middle"), level, DonateLevel.Middle);
        DisplayDonate(F("guilddetial/info/right"), level, DonateLevel.High);
        UpdateDonateInfo();
    }

    /// <summary>
    /// Separate from RefreshView because a change of wealth leaves the three offers as they are.
    /// </summary>
    public void UpdateDonateInfo()
    {
        Node.SetLabel("guilddetial/bottom/info/contribution/content", Guild.InfoOwnContribution);
        Node.SetLabel("guilddetial/bottom/info/money/content", Guild.InfoGuildGold);
        updateLvDonateInfo();
    }

    /// <summary>
    /// The top level replaces the cost with a fixed text. Below it, a missing row shows a cost of
    /// 0.
    /// </summary>
    public void updateLvDonateInfo() => Node.SetLabel("levelup/info/need/Label",
        Guild.IsTopLevel ? GuildView.TopLevelText : ViewHelper.FormatLanguage("公会升级需求财富:{0}", Guild.CurrentBase?.GuildLvlupConsume ?? 0));

    /// <summary>
    /// The limit is a constant of GuildRules, so only the stored count moves this label.
    /// </summary>
    public void updateDayTimes() => Node.SetLabel("guilddetial/bottom/info/times/Txt", $"{Guild.CurDonateTimes}/{GuildRules.DonationsOfDay}");

    static void DisplayDonate(Node offer, GuildBaseVo level, DonateLevel size)
    {
        // The first line is the price and the other two are the awards. Each size needs an entry
        // in both tables and at least two awards, since they are indexed directly.
        offer.SetLabel("title1", level.Donates[size].Value);
        offer.SetLabel("title2", $"+{level.Awards[size][0].Value}");
        offer.SetLabel("title3", $"+{level.Awards[size][1].Value}");
    }
}

sealed class GuildDonateMediator(GuildDonateView view) : ViewMediator<GuildDonateView>(view, MediatorName.GUILD_DONATE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_GUILD_DONATE] = _ => UIManager.Instance.CloseWindowOf(View.Node),
        // This notification is also sent when the guild has reached a new level, at which the donations differ.
        [MSG_UPDATE_DONATEINFO] = _ => View.RefreshView(),
        [MSG_INIT_GUILD_DONATE] = _ => View.RefreshView(),
        [MSG_DONATE_TIMES] = _ => View.updateDayTimes(),
    };
}

sealed class BtnGuildDonateMsg : Buttons
{
    static GuildManager Guild => GuildManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Close"] = () => Gate.Send(MSG_CLOSE_GUILD_DONATE),
        ["donate1"] = () => Guild.SendAskGuildDeprecate(DonateLevel.Low),
        ["donate2"] = () => Guild.SendAskGuildDeprecate(DonateLevel.Middle),
        ["donate3"] = () => Guild.SendAskGuildDeprecate(DonateLevel.High),
        ["button"] = RaiseLevel,
    };

    static void RaiseLevel()
    {
        // The first obstacle found decides the message: rank, then top level, then treasury.
        // Wealth equal to the cost is enough, so with a cost of 1000 a treasury of 999 is refused
        // and one of 1000 goes on.
        if (!Guild.IsLeaderOrDeputy) Guild.showMessage("eGuild_OfficeNoEnough");
        else if (Guild.IsTopLevel) Guild.showMessage("eGuild_Max_lv");
        else if (Guild.InfoGuildGold < Guild.CurrentBase?.GuildLvlupConsume) Guild.showMessage("eGuild_lv_up_NotEnough");
        else UIManager.Instance.ShowDialog(eDialogSureType.eGuildLvUP, LanguageManager.GetText("eGuild_lv_up_Make_True"),
            about: new(static () => Guild.InfoGuildLevel, RaiseLevel));
    }
}
