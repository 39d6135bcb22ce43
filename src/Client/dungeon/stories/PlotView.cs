/*
 * Lists the storyteller's tales and lets the player enter one. OpenWindow fills the shared Maps
 * list, opens the window and sends a notification, which PlotMediator turns into a call of
 * DisplayPlotList. The view then draws an item for each entry of Maps. The mediator comes from the
 * view's Register, so the window has to be opened before the notification is sent.
 */
namespace Qinglan;

/// <summary>The storyteller's tales, each of which is an instance.</summary>
sealed class PlotManager
{
    public const string Window = "ui_plot";

    public static PlotManager Instance => One<PlotManager>.Instance;

    /// <summary>The instances that the window shows. The list is filled each time the window opens.</summary>
    public List<PlotVo> Maps { get; } = [];

    /// <param name="received">The maps whose award the player has already received today.</param>
    public void OpenWindow(params int[] received)
    {
        // Must come before the marking, as Initial replaces all entries by new ones whose
        // IsReceive is false.
        Initial();
        foreach (var plot in Maps) plot.IsReceive = received.Contains(plot.Id);
        UIManager.Instance.openWindow(Window, isCloseAll: true);
        Gate.Send(MsgConstant.MSG_PLOT_DISPLAY_MAIN);
    }

    public void Initial()
    {
        var table = ConfigDataManager.GetInstance().getMapConfig();
        Maps.Clear();
        // The order decides the places in the window, from the lowest entry level on. The sort is
        // stable, so tales of equal level keep the order of the table's keys.
        Maps.AddRange(from map in table.Keys.Select(table.getMapData)
                      where map.mapCate == MapCate.Plot
                      orderby map.nEnterLevel
                      select new PlotVo(map.id, map.name, map.icon, map.nEnterLevel));
    }

    public void CloseWindow()
    {
        Maps.Clear();
        UIManager.Instance.closeWindow(Window);
    }
}

sealed record PlotVo(int Id, string Name, string Icon, int UnLockLevel)
{
    public bool IsReceive { get; set; }
    /// <summary>
    /// Worked out at each reading, so a gain in level counts at the next drawing.
    /// </summary>
    public bool IsUnLock => CharacterPlayer.character_property.getLevel() >= UnLockLevel;
}

sealed class PlotView : UIBase
{
    /// <summary>
    /// States is the number of child nodes to switch, state0 to state4; the constants before it are
    /// indices among them.
    /// </summary>
    const int Locked = 0, Open = 1, Received = 3, States = 5, ItemStep = 176;
    static readonly Color darkened = new(0.004f, 0, 0);

    [Child("panel/grid")] Node _gridPlot = null!;
    [Child("panel/item")] Node _prePlot = null!;

    public override ViewMediator Register() => new PlotMediator(this);

    public void DisplayPlotList() => ViewHelper.FormatTemplate(_prePlot, _gridPlot, PlotManager.Instance.Maps, Draw);

    public static void Swting(int index, Node t)
    {
        // Switches off the other states too, since items may be reused. An item may lack some of
        // these nodes.
        for (int state = 0; state < States; state++) t.FindOrNull($"state{state}")?.Active = state == index;
    }

    void Draw(PlotVo plot, int index, Node item)
    {
        // The third tale, index 2, lies 352 units to the right of the template.
        item.LocalPosition = _prePlot.LocalPosition + new Vector3(index * ItemStep, 0, 0);
        var picture = item.Get<Image>("normalicon");
        (picture.Texture, picture.Color) = (Portraits.Whole(plot.Icon), plot.IsUnLock ? Color.White : darkened);
        item.Get<Label>("title/Label").Text = plot.IsUnLock ? plot.Name : ViewHelper.FormatLanguage("plot_locktitle", plot.Name);
        item.Get<Label>("state0/Label").Text = ViewHelper.FormatLanguage("plot_unlockmsg", plot.UnLockLevel);
        item.Find("state1").Events.Click = _ => Enter(plot);
        // The lock comes first: a locked tale looks locked even if its award was received. Only
        // Open leaves state1, and with it the click to enter, visible.
        Swting(!plot.IsUnLock ? Locked : plot.IsReceive ? Received : Open, item);
    }

    static void Enter(PlotVo plot)
    {
        if (MessageManager.Instance.CheckChangeScene()) LuaAction.sendAction(DungeonActions.EnterPlot, (uint)plot.Id, 0);
    }
}

sealed class PlotMediator(PlotView view) : ViewMediator<PlotView>(view, MediatorName.PLOT_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new() { [MsgConstant.MSG_PLOT_DISPLAY_MAIN] = _ => View.DisplayPlotList() };
}

sealed class BtnPlotMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new() { ["close"] = PlotManager.Instance.CloseWindow };
}
