/*
 * Shows the workshops and the details of the selected building, and passes on the wish to raise or
 * use it. Clicks set ConsoleType in HomeSteadManager or send a message through Gate, and
 * HomeConsoleMediator turns such messages into calls of the view. The view keeps no selection
 * itself: SelectBuild reads ConsoleBuilding each time, so ConsoleType has to be set before the
 * message goes out.
 */
using static Qinglan.Home_Build_Type;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The workshops of the homestead, and the price of raising what is selected.</summary>
sealed class HomeConsoleView : UIBase
{
    public const string Window = "ui_home";

    /// <summary>
    /// The home has no cell here; it is selected through ConsoleType when the console opens.
    /// </summary>
    static readonly Dictionary<Home_Build_Type, string> _buildItems = new()
    {
        [Type_Forging] = "center/forging",
        [Type_Gem] = "center/gem",
        [Type_Alchemy] = "center/alchemy",
        [Type_Cupola] = "center/cupola",
        [Type_Depot] = "center/depot",
    };

    static HomeSteadManager Home => HomeSteadManager.Instance;

    public override ViewMediator Register() => new HomeConsoleMediator(this);

    public override void OnOpneUI(object? args) => FollowWealth(SelectBuild);

    /// <summary>
    /// A workshop that the player lacks has the id 0 and is passed over, which leaves its cell
    /// locked. The test for 0 matters, as FindGuildVoById would look up such a low id among the
    /// levels of the home.
    /// </summary>
    public void DisplayBuilds()
    {
        foreach (var (type, path) in _buildItems)
            if (Home.GetEquipIdByType(type) is not 0 and var id && Home.FindGuildVoById((int)id) is { } row) F<HomeBuildItem>(path).DisplayItem(row);
    }

    public void SelectBuild()
    {
        var shown = Home.ConsoleBuilding;
        F("selection").Active = shown is not null;
        if (shown is null) return;
        // At the highest level the price is hidden and a note replaces the gain. With 10 levels,
        // level 9 still shows a price and level 10 does not.
        bool highest = shown.level >= Home.GetBuildMaxLevel(shown.type);
        F<Image>("selection/picture").Texture = Portraits.Whole(shown.TemplatePath);
        F<Label>("selection/name").Text = $"{shown.Name}　{shown.level}级";
        F<Label>("selection/gain").Text = highest ? LanguageManager.GetText("eHomeStead_BuildLevel_IsMax")
            : shown.type == Type_Home ? $"田地 {shown.Tian}块 → [37E532]{Home.FindBaseVoByLevel(shown.level + 1)?.Tian}块[-]"
            : LanguageManager.GetText("HomeStead_Workshop_Gain");
        F("selection/price").Active = !highest;
        F<Cost>("selection/price/gold").Show(shown.GoldType, shown.GoldValue);
        // The assignment inside the condition is meant: it shows or hides the cell and tells
        // whether there is a material for it. With two materials, cells 0 and 1 are filled and the
        // others are hidden.
        foreach (var (i, cell) in F("selection/price/materials").Children.Index())
            if (cell.Active = i < shown.ConsumeItem.Count) cell.Get<ItemCell>().ShowNeed(shown.ConsumeItem[i].Id, shown.ConsumeItem[i].Num);
    }
}

sealed class HomeConsoleMediator(HomeConsoleView view) : ViewMediator<HomeConsoleView>(view, MediatorName.HOME_CONSOLE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_HOME_CONSOLE_CLOSE] = _ => UIManager.Instance.closeWindow(HomeConsoleView.Window),
        [MSG_HOME_CONSOLE_SELECT_BUILD] = _ => View.SelectBuild(),
        [MSG_HOME_CONSOLE_DISPLAY_BUILDS] = _ => View.DisplayBuilds(),
    };
}

/// <summary>The cell of a workshop. It is locked until the player has one.</summary>
sealed class HomeBuildItem : Component
{
    [Child("lock")] Node _lock = null!;

    /// <summary>
    /// Null as long as the cell is locked, which is how OnClick knows to do nothing.
    /// </summary>
    HomeBuildVo? _buildVo;

    public void DisplayItem(HomeBuildVo vo)
    {
        (_buildVo, _lock.Active) = (vo, false);
        Node.Get<Label>("level").Text = $"{vo.level}级";
    }

    public override void OnClick()
    {
        if (_buildVo is null) return;
        // Set before the message, because SelectBuild finds the building by this type.
        HomeSteadManager.Instance.ConsoleType = _buildVo.type;
        Gate.Send(MSG_HOME_CONSOLE_SELECT_BUILD);
        BtnHomeConsoleMsg.Produce(_buildVo);
    }
}

sealed class BtnHomeConsoleMsg : Buttons
{
    const string BtnClose = "Close", BtnBuildLevelUp = "btnLevelUp", BtnBuildProduce = "btnProduce";

    static HomeSteadManager Home => HomeSteadManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        [BtnClose] = () => Gate.Send(MSG_HOME_CONSOLE_CLOSE),
        [BtnBuildLevelUp] = LevelUp,
        [BtnBuildProduce] = ProduceAndClose,
    };

    /// <summary>
    /// Opens the place where the building is used. The last branch serves every type not named
    /// before it: gems get their own page, the rest the page of eLiquid.
    /// </summary>
    public static void Produce(HomeBuildVo building)
    {
        UIManager.canOpenWindow = true;
        if (building.type == Type_Depot) BagManager.Instance.OpenDepot();
        else if (building.type == Type_Home) Home.GoToMakePlant();
        else if (building.type == Type_Forging) Home.OpenEquipProduceWindow();
        else Home.openWindowHomeHeChengWindow(building.type == Type_Gem ? (int)AlchemyType.eSymbol : (int)AlchemyType.eLiquid);
    }

    static void LevelUp()
    {
        // The home is raised by a request of its own, so it is told apart before the workshops.
        if (Home.ConsoleBuilding is { type: Type_Home } home) Home.SendAskHomeUpLev(home);
        else if (Home.ConsoleBuilding is { } building) Home.SendAskBuildLevelUp(building);
    }

    static void ProduceAndClose()
    {
        // With nothing selected the console stays open.
        if (Home.ConsoleBuilding is not { } building) return;
        Produce(building);
        Gate.Send(MSG_HOME_CONSOLE_CLOSE);
    }
}
