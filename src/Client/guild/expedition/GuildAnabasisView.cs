/*
 * Lists the guild's expeditions and lets members open, enter or collect from them. The rows are
 * built once in Wake, and updateView later switches their buttons whenever MSG_UPDATE_ANABASIS
 * arrives. A row's position in the grid serves as the number of its expedition, both for looking
 * up the state and in requests to the server, so the order of the rows must match that of
 * AnabasisiList.
 */
namespace Qinglan;

/// <summary>The list of the guild's expeditions. Each has one button, which depends on the state of the expedition.</summary>
sealed class GuildAnabasisView : UIBase
{
    const int AwardSlots = 4;

    /// <summary>The names of the buttons, in the order of the states in <see cref="AnabasisiState"/>.</summary>
    static readonly string[] buttons = ["open", "join", "get", "got"];

    [Child("center/grid")] Node grid = null!;

    static GuildManager Guild => GuildManager.Instance;

    public override ViewMediator Register() => new GuildAnabasisMediator(this);

    /// <summary>
    /// Building the rows does not choose their buttons. That is left to updateView, which needs the
    /// rows to exist.
    /// </summary>
    public override void Wake()
    {
        RegistUIButton("Sprite", Guild.closeAnabasisWindow);
        initView();
    }

    public void updateView()
    {
        // State 2, for example, shows the button "get" and hides the other three. A row whose
        // state is missing or undefined keeps its buttons unchanged.
        foreach (var (position, row) in grid.Children.Index())
            if (Guild.getAnabasisiDataByID(position)?.state is { } state && Enum.IsDefined(state))
                foreach (var (shownIn, button) in buttons.Index()) row.Find($"button/{button}").Active = shownIn == (int)state;
        Node.SetLabel("wealth", $"帮派资金：{Guild.InfoGuildGold}");
    }

    void initView() => ViewHelper.FormatTemplate(F("center/temp"), grid, Guild.AnabasisiList, (map, position, row) =>
    {
        // Every map in the list must have its data, since the row is filled without a check for
        // null.
        var expedition = Guild.getAnabasisiData(map)!;
        // An icon with a slash already carries its folder. A bare name is looked up among the map
        // previews.
        row.SetPicture("Sprite/Texture", expedition.icon, expedition.icon.Contains('/') ? "" : "Picture/mapPreview/");
        row.SetLabel("name", expedition.mapName);
        row.SetLabel("dec", expedition.mapDesc);
        // The slots are named item1 to item4. With two awards the last two are hidden, and awards
        // beyond the fourth are not shown.
        for (int i = 0; i < AwardSlots; i++)
        {
            var slot = row.Get<ItemCell>($"item{i + 1}");
            slot.Active = i < expedition.award.Count;
            if (slot.Active) slot.Show(expedition.award[i]);
        }
        RegistUIButton(row.Find("button/open"), _ => onOpen(expedition, (uint)position));
        RegistUIButton(row.Find("button/join"), _ => Guild.SetOut(LuaAction.ACTION_GET_Guild_Anabasis_Enter, (uint)position));
        RegistUIButton(row.Find("button/get"), _ => LuaAction.sendAction(LuaAction.ACTION_GET_Guild_Anabasis_Award, (uint)position, 0));
    });

    /// <summary>
    /// Nothing is sent here. The position goes to the dialog, so that the confirmation knows which
    /// expedition is meant.
    /// </summary>
    static void onOpen(AnabasisiData expedition, uint position) => UIManager.Instance.ShowDialog(eDialogSureType.eGuildAnabasisi,
        ViewHelper.FormatLanguage("是否消耗{0}公会财富开启公会远征副本：{1}", expedition.cost, expedition.mapName), position);
}

sealed class GuildAnabasisMediator(GuildAnabasisView view) : ViewMediator<GuildAnabasisView>(view, MediatorName.GUILD_ANABASIS_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_UPDATE_ANABASIS] = _ => View.updateView() };
}
