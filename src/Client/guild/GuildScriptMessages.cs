/*
 * Turns script messages about the guild into changes of GuildManager and of the windows. The table
 * pairs each script type with a handler, which interprets the numbered parameters in its own way.
 * The handlers for donations and expeditions store the new state first and then send
 * notifications, from which open windows redraw themselves. Those for the activity and the shop
 * change only what is on the screen.
 */
namespace Qinglan;

/// <summary>What the server tells of the guild.</summary>
sealed class GuildScriptMessages : Entries<ScriptMessage>
{
    /// <summary>
    /// These numbers complete the language keys resource_9 and resource_17, which name the two
    /// assets in the chat line.
    /// </summary>
    const int WealthAsset = 9, ContributionAsset = 17;

    static GuildManager Guild => GuildManager.Instance;

    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.TellDonations, Donated),
        new(ScriptType.OfferDemonAward, m => Guild.bGuildDemonAward = m.param2 == 1),
        new(ScriptType.TellExpeditions, Expeditions),
        new(ScriptType.ShowGuildActivity, ShowActivity),
        new(ScriptType.OpenGuildShop, OpenShop),
        new(ScriptType.TellGuildActivity, m => Guild.SetActivityState((int)m.param2, m.param3)),
    ];

    static void Donated(NotifyClientLuaMsg m)
    {
        Guild.CurDonateTimes = (int)m.param2;
        Guild.MaxDonateTimes = (int)m.param5;
        // A zero here means that only the two counts are taken over. The balances stay as they are
        // and no gain is told.
        if (m.param3 != 0)
        {
            // The gains are differences from the stored balances, so they must be worked out
            // before those are overwritten. A contribution that goes from 100 to 130 is told as
            // 30.
            TellGain(ContributionAsset, m.param4 - Guild.InfoOwnContribution);
            TellGain(WealthAsset, (long)m.param3 - Guild.InfoGuildGold);
            Guild.InfoGuildGold = m.param3;
            Guild.InfoOwnContribution = (int)m.param4;
            Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_DONATEINFO);
            Gate.instance.sendNotification(MsgConstant.MSG_GUILD_REFRESH_GUILD_ASSETS);
            Gate.instance.sendNotification(MsgConstant.MSG_COMMON_NOTICE_SKILL_UPDATE_BOTTOM);
        }
        Gate.instance.sendNotification(MsgConstant.MSG_DONATE_TIMES);
    }

    static void TellGain(int asset, long gain)
    {
        // A balance that is unchanged or has shrunk gives no line.
        if (gain > 0) TalkManager.Instance.AddSystemLine($"获得了[37E532]{LanguageManager.GetText($"resource_{asset}")}[-]×{gain}");
    }

    /// <summary>Stores the new state of one expedition, or those of all. In the text, three numbers belong to each expedition; their sum is its
    /// state.</summary>
    static void Expeditions(NotifyClientLuaMsg m)
    {
        const int each = 3;
        // With OPEN or AWARD in param3, param2 is the position of the one expedition that changed.
        // Zero announces the text with all of them, and any other value is ignored without a
        // notification.
        if ((AnabasisiState)m.param3 is AnabasisiState.OPEN or AnabasisiState.AWARD) Set((int)m.param2, (int)m.param3);
        else if (m.param3 != 0) return;
        else
        {
            string[] pieces = m.Pieces(',');
            // The text "1,0,0,1,1,0," gives state 1 to position 0 and state 2 to position 1. An
            // empty piece, such as one left by the closing comma, is stepped over singly. A piece
            // that is not empty must have two more behind it to complete its group.
            for (int i = 0; i < pieces.Length; i += pieces[i].Length == 0 ? 1 : each)
                if (pieces[i].Length > 0) Set(i / each, pieces[i..(i + each)].Sum(Cells.Int));
        }
        Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_ANABASIS);

        // A position without an expedition is passed over.
        static void Set(int position, int state) => Guild.getAnabasisiDataByID(position)?.state = (AnabasisiState)state;
    }

    static void ShowActivity(NotifyClientLuaMsg m)
    {
        // Only 1 and 0 are passed on, as true and false. Larger values do nothing.
        if (m.param2 <= 1) Gate.instance.sendNotification(MsgConstant.CHANGE_BANGPAI_ACTIVE, m.param2 == 1);
    }

    /// <summary>Opens the guild's shop. An open bag is only hidden, so that it can come back when the shop closes.</summary>
    static void OpenShop(NotifyClientLuaMsg m)
    {
        const string bag = "ui_bag";
        if (UIManager.Instance.isWindowOpen(bag))
        {
            Gate.instance.sendNotification(MsgConstant.MSG_BAG_HIDECAREERMODEL);
            UIManager.Instance.SetActiveUI(bag, false);
        }
        else UIManager.Instance.closeAllUI(false, false);
        // Set before the shop is requested, so that the request finds windows allowed.
        UIManager.canOpenWindow = true;
        Guild.OpenWindowGuildShop();
    }
}
