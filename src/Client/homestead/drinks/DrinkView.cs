/*
 * Shows the first four drinks of DrinkManager and lets the player use one or go to make more.
 * Opening ties the clicks and draws the icons, while UpdateNum is handed to FollowWealth to keep
 * the amounts current. A cell and its drink are matched by their position in the list.
 */
namespace Qinglan;

/// <summary>Up to four drinks, of which the player takes one that he has.</summary>
sealed class DrinkView : UIBase
{
    public const string Window = "ui_drink";
    const int ICON_NUM = 4;

    static DrinkManager Drinks => DrinkManager.instance;
    /// <summary>
    /// Evaluated at each loop, so UpdateNum sees the list that it has just had rebuilt.
    /// </summary>
    IEnumerable<(FastDrinkIconVo Drink, Node Cell)> Filled => Drinks.FastDrinkVos.Take(ICON_NUM).Select((drink, i) => (drink, F($"choise/Grid/{i}")));

    public override void OnOpneUI(object? args)
    {
        F("choise/close").Events.Click = _ => CloseView();
        F("choise/makeUp").Events.Click = _ => OpenMakeUpWindow();
        // Cells without a drink get the handler too; UseDrinkItem ignores them.
        for (int i = 0; i < ICON_NUM; i++) F($"choise/Grid/{i}").Events.Click = UseDrinkItem;
        ShowBearIcon();
        FollowWealth(UpdateNum);
    }

    public void ShowBearIcon()
    {
        foreach (var (drink, cell) in Filled)
        {
            cell.Get<Image>("Texture").Texture = SourceManager.Instance.getTextByIconName(drink.iconPath);
            cell.Get<Image>("quality").Sprite = BagManager.Instance.getItemBgByType(drink.quality) ?? "";
            cell.Get<Label>("name").Text = drink.name;
        }
    }

    public void UpdateNum()
    {
        Drinks.UpdateFastDrinkView(Drinks.FastDrinkVos.Select(drink => drink.id));
        foreach (var (drink, cell) in Filled)
        {
            var count = cell.Get<Label>("num");
            (count.Text, count.Color) = ($"{drink.num}", drink.num > 0 ? ColorConst.Color_White_Color : ColorConst.Color_Red_Color);
        }
    }

    public void UseDrinkItem(Node cell)
    {
        if (Drinks.FastDrinkVos.ElementAtOrDefault(cell.Number()) is not { } drink) return;
        // A drink that the bag lacks is only described beside its cell, with nothing to use.
        if (ItemManager.GetInstance().GetItemByTempId(drink.id) is not { } stack)
        {
            TipsManager.Instance.ShowCommonInfo(new ItemInfo((uint)drink.id, 0, 0, 0), cell);
            return;
        }
        UIManager.Instance.closeAllUI(false, false);
        UIManager.Instance.ShowMessageBox("是否要使用" + drink.name, () => SaleManager.Instance.ShowOpenInfo(new(stack), 0), null, 0, "", "确定", "取消");
    }

    public static void OpenMakeUpWindow()
    {
        FastOpenManager.Open(HomeSteadProduceView.Window, closeOthers: true);
        HomeSteadManager.Instance.IsSelectDaZaoChui = false;
        // The page is given by its place in the list of types, so reordering that list needs no
        // change here.
        Gate.Send(MsgConstant.MSG_HOME_PRODUCE_DISPLAY_LIST_BAOSHI_BY_IDX, HomeSteadManager._alchemyTypeList.IndexOf(AlchemyType.eBeer_18));
    }

    public static void CloseView() => UIManager.Instance.closeWindow(Window);
}
