using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Shows the bonuses that the guild's flag gives to every member, now and at the next level.</summary>
sealed class GuildFlagView : UIBase
{
    public override ViewMediator Register() => new flagMediator(this);

    public void DisplayUI()
    {
        var guild = GuildManager.Instance;
        ShowBonuses(F("flagdetial/info/current/List"), guild.FlagCurFlagVo);
        ShowBonuses(F("flagdetial/info/next/List"), guild.IsTopLevel ? null : guild.FlagNextFlagVo);
        F("flagdetial/info/next/top").Active = guild.IsTopLevel;
        Node.SetLabel("flagdetial/info/icon/lbl", $"{guild.InfoGuildLevel}级");
    }

    static void ShowBonuses(Node list, GuildFlagVo? flag) =>
        ViewHelper.FormatTemplate(list.Find("temp"), list.Find("Grid"), flag?.Attrubutes, (bonus, row) =>
        {
            row.SetLabel("title", ConfigDataManager.GetInstance().GetZhanliconfig().getName((int)bonus.Type));
            row.SetLabel("content", bonus.Value);
        });
}

sealed class flagMediator(GuildFlagView view) : ViewMediator<GuildFlagView>(view, MediatorName.FLAG_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_COMMON_NOTICE_FLAG_DISPLAYTABLE] = _ => View.DisplayUI(),
        // This notification is also sent when the guild has reached a new level, which raises the bonuses.
        [MSG_COMMON_NOTICE_CENTER_DISPLAYTABLE] = _ => View.DisplayUI(),
        [MSG_COMMON_NOTICE_FLAG_ClOSE] = _ => UIManager.Instance.CloseWindowOf(View.Node),
    };
}

sealed class BtnGuildFlagMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = () => Gate.Send(MSG_COMMON_NOTICE_FLAG_ClOSE),
        ["donate"] = GuildManager.Instance.OpenWindowGuildDonate,
    };
}
