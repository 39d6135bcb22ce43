/*
 * Lists the luck stones with their prices and lets the player pick one. The choice itself lives in
 * LuckStoneManager; the view only reads it. A click on a row's box sends the stone's ID through
 * LuckStoneMediator to the manager, after which ShowChoice sets the ticks again. The two closing
 * buttons send one shared message, whose flag says whether the choice is kept.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The picker of luck stones.</summary>
sealed class LuckStoneView : UIBase
{
    [Child("PanelList/Item")] Node template = null!;
    [Child("PanelList/Grid")] Node grid = null!;
    [Child("Diamon/Label")] Label diamonds = null!;
    [Child("Fushi/Label")] Label stones = null!;

    static LuckStoneManager Luck => LuckStoneManager.Instance;

    public override ViewMediator Register() => new LuckStoneMediator(this);

    public override void OnOpneUI(object? args)
    {
        // Both methods depend on what the player owns: the list marks whether the stones suffice,
        // and the other shows the totals.
        FollowWealth(DisplayList);
        FollowWealth(DisplayMoney);
    }

    public void DisplayList() => ViewHelper.FormatTemplate(template, grid, Luck.SortLuckStones, (stone, row) =>
    {
        var cost = stone.ConsumeItem[0];
        var view = row.Get<LuckStoneDisplayItem>();
        view.Id = stone.Id;
        // The check is for a single use: at a cost of 3 stones, a bag with 2 counts as too few,
        // whatever number of merges is planned.
        view.Display(stone.Name, $"{stone.ConsumeDiamond}", MergePage.Amount(Luck.GetConsumeItem(cost.Id) >= cost.Value, $"{cost.Value}"));
        row.Get<ItemCell>("stone").Show(cost.Id);
        row.Get<Label>("rate").Text = $"成功率 +{Merging.Percent(stone.Successrate)}";
        row.Get<Toggle>(BtnLuckStoneMsg.CHECK_BOX).On = stone == Luck.SelectedStone;
    });

    public void DisplayMoney()
    {
        diamonds.Text = $"{CharacterPlayer.character_asset!.diamond}";
        stones.Text = $"{Luck.GetConsumeItem()}";
    }

    /// <summary>Ticks the box of the chosen stone, and no other.</summary>
    public void ShowChoice()
    {
        // With no stone chosen the right side is null, which equals no ID, so all boxes are
        // cleared.
        foreach (var row in grid.Children)
            row.Get<Toggle>(BtnLuckStoneMsg.CHECK_BOX).On = row.Get<LuckStoneDisplayItem>().Id == Luck.SelectedStone?.Id;
    }
}

sealed class LuckStoneDisplayItem : Component
{
    [Child("name")] Label title = null!;
    [Child("diamonNum")] Label diamonds = null!;
    [Child("fushiNum")] Label stones = null!;

    /// <summary>
    /// DisplayList stores the stone's ID here; ShowChoice and the click on the box read it back. It
    /// hides the inherited Id, so it must be read through this type.
    /// </summary>
    public new int Id { get; set; }

    public void Display(string name, string dimonCount, string itemCount) =>
        (title.Text, diamonds.Text, stones.Text) = (name, dimonCount, itemCount);
}

sealed class LuckStoneMediator(LuckStoneView view) : ViewMediator<LuckStoneView>(view, MediatorName.LUCKSTONE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_LUCKSTONE_SELECT_STONE] = With<int>(id =>
        {
            // The manager must change first, as ShowChoice reads its choice. Picking stone 5 while
            // 5 is chosen ends the choice and unticks its box.
            LuckStoneManager.Instance.SetSelectStone(id);
            View.ShowChoice();
        }),
        [MSG_LUCKSTONE_WINDOW_OPTION] = With<bool>(keep =>
        {
            // Both ways close the window and redraw the cost. CloseWindow drops the stone and the
            // agreed price first, then runs SureButton itself.
            if (keep) LuckStoneManager.Instance.SureButton();
            else LuckStoneManager.Instance.CloseWindow();
        }),
    };
}

sealed class BtnLuckStoneMsg : Buttons
{
    public const string CHECK_BOX = "CheckBox", SURE = "Button_Ok", CLOSE = "Close";

    protected override Dictionary<string, Action> Clicks => new()
    {
        [CHECK_BOX] = () => Gate.Send(MSG_LUCKSTONE_SELECT_STONE, Node.Parent!.Get<LuckStoneDisplayItem>().Id),
        [SURE] = () => Gate.Send(MSG_LUCKSTONE_WINDOW_OPTION, true),
        [CLOSE] = () => Gate.Send(MSG_LUCKSTONE_WINDOW_OPTION, false),
    };
}
