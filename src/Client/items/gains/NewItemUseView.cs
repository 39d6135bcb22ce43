/*
 * Shows the offer that NewitemManager keeps in Current, and passes the clicks on its buttons back
 * to that manager. The message to show an offer carries no item, so the mediator reads Current,
 * which must be set before the message is sent. When an accepted offer is followed by another, the
 * manager sends the message again and ShowFirst refills the window.
 */
namespace Qinglan;

/// <summary>Offers to wear a gained piece, with the power that it adds, or to use a gained item.</summary>
sealed class NewItemUseView : HelperView
{
    [Child("item")] ItemCell cell = null!;
    [Child("item/info")] Label description = null!;
    [Child("item/battle/battle")] Label power = null!;
    [Child("btnEquip")] Node wear = null!;
    [Child("btnUse")] Node use = null!;

    public override ViewMediator Register() => new NewItemUseMediator(this);

    public void ShowFirst(ItemInfo? item)
    {
        // Current is null while nothing is on offer; the window then keeps its content.
        if (item is null) return;
        bool equipment = item.Item.packType != ePackageNavType.Other;
        cell.Show(item.Id, item.Num);
        wear.Active = power.Node.Parent!.Active = equipment;
        use.Active = description.Active = !equipment;
        description.Text = item.Item.discription;
        // Writes a gain as +12, a loss as -5 and no difference as +0. For items that cannot be
        // worn, the text stays hidden with its parent.
        power.Text = $"{BagManager.Instance.GetPowerCompareValue(item):+0;-0}";
    }
}

sealed class NewItemUseMediator(NewItemUseView view) : ViewMediator<NewItemUseView>(view, MediatorName.NEWITEM_USE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_NEWITEM_USE_SHOW] = _ => View.ShowFirst(NewitemManager.Instance.Current),
    };
}

sealed class BtnNewItemUseMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btnEquip"] = NewitemManager.Instance.QuickEquipItem,
        ["btnUse"] = NewitemManager.Instance.QuickUseItem,
        ["close"] = NewitemManager.Instance.NewItemUseCloseUI,
    };
}
