/*
 * Shows the offers passed in on opening, one kind at a time, and sends a purchase request when a
 * row's button is pressed. OnOpneUI stores the offers, ShowTab filters them, and HonorShopMediator
 * switches tabs on the messages that BtnSendMsg sends.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The quartermaster's shop, which sells single items for honour. It opens when the server has sent the prices.</summary>
sealed class HonorShopView : UIBase
{
    public const string Window = "ui_honor_shop";

    [Child("list/item")] Node item = null!;
    [Child("list/Grid")] Node grid = null!;
    [Child("balance")] Cost balance = null!;

    List<HonorItem> stock = [];

    public override ViewMediator Register() => new HonorShopMediator(this);

    public override void OnOpneUI(object? args)
    {
        // Any other argument, null included, gives an empty shop instead of an error.
        stock = args as List<HonorItem> ?? [];
        balance.ShowBalance(eGoldType.rongyu);
        ShowTab(eHonorItemType.equip);
    }

    public void ShowTab(eHonorItemType tab) => ViewHelper.FormatTemplate(item, grid, stock.FindAll(offer => offer.type == tab),
        (HonorItem offer, Node row) =>
        {
            var price = row.Get<Cost>("price");
            row.Get<ItemCell>("cell").Show(offer.itemID);
            row.Get<Label>("name").Text = ItemTemplate.Of(offer.itemID)?.name ?? "";
            price.Show(eGoldType.rongyu, (int)offer.itemPrice);
            // Assigned, not added, so a row that is filled again buys only its new offer.
            row.Find("buyItem").Events.Click = _ =>
            {
                // The check runs at the press, not when the row is drawn. The request names the
                // offer, not the item.
                if (price.Check()) new GCAskBuyHonorItem { productID = offer.id }.Send();
            };
        });
}

sealed class HonorShopMediator(HonorShopView view) : ViewMediator<HonorShopView>(view, MediatorName.HONOR_SHOP_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_HONOR_EQUIP] = _ => View.ShowTab(eHonorItemType.equip),
        [MSG_HONOR_TOOL] = _ => View.ShowTab(eHonorItemType.tools),
        [MSG_HONOR_DIAMOND] = _ => View.ShowTab(eHonorItemType.diamond),
        [MSG_HONOR_OTHER] = _ => View.ShowTab(eHonorItemType.other),
    };
}
