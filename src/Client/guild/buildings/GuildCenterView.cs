/*
 * Shows the guild's current level beside the next one, with the limits and costs of each.
 * Notifications reach the view through its mediator, and each redraw takes its values afresh from
 * GuildManager. The close button only sends a notification, on which the mediator closes the
 * window.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Compares the guild's level with the next.</summary>
sealed class GuildCenterView : UIBase
{
    static GuildManager Guild => GuildManager.Instance;

    public override ViewMediator Register() => new GuildCenterMediator(this);

    public void DisplayUI()
    {
        DisPlayInfo(F("flagdetial/info/current/info"), Guild.InfoGuildLevel);
        // Exactly one of the two is visible: the block for the next level or the sign that the top
        // is reached.
        var next = F("flagdetial/info/next/info");
        (next.Active, F("flagdetial/info/next/top").Active) = (!Guild.IsTopLevel, Guild.IsTopLevel);
        // At the top there is no level to look up, so the hidden block is not filled.
        if (next.Active) DisPlayInfo(next, Guild.InfoGuildLevel + 1);
        Node.SetLabel("flagdetial/info/icon/lbl", $"{Guild.InfoGuildLevel}级");
        Node.SetPicture("flagdetial/info/icon/img", Guild.CtCurCenterVo?.Icon);
        Node.SetLabel("bottom/rich/content", Guild.InfoGuildGold);
    }

    /// <summary>Shows the levels of the buildings, which are all that of the guild, and the number of members that the level allows.</summary>
    public static void DisPlayInfo(Node block, int level)
    {
        // The levels are written before the row is looked up. If the row is missing they still
        // appear, while the member and cost labels keep their old text.
        foreach (string building in (string[])["level", "flag", "shop", "skill"]) block.SetLabel($"{building}/content", level);
        if (Guild.FindBaseVoByLevel(level) is not { } row) return;
        block.SetLabel("member/content", row.MaxMember);
        // The cost is that of leaving the given level. When the next level is the last, its block
        // therefore shows dashes.
        block.SetLabel("exp/content", level < Guild.GuildMaxLevel ? row.GuildLvlupConsume : "--");
    }
}

sealed class GuildCenterMediator(GuildCenterView view) : ViewMediator<GuildCenterView>(view, MediatorName.GUILDCENTER_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_COMMON_NOTICE_CENTER_DISPLAYTABLE] = _ => View.DisplayUI(),
        [MSG_UPDATE_DONATEINFO] = _ => View.DisplayUI(),
        [MSG_COMMON_NOTICE_CENTER_CLOSE] = _ => UIManager.Instance.CloseWindowOf(View.Node),
    };
}

sealed class BtnGuildCenterMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = () => Gate.Send(MSG_COMMON_NOTICE_CENTER_CLOSE),
        ["donate"] = GuildManager.Instance.OpenWindowGuildDonate,
    };
}
