/*
 * Shows one item and the chosen count, which SaleManager keeps. A click on the count field opens a
 * keypad that is given SaleManager.SetCount, so the label changes only through ShowSaleInfo or
 * UpdateSaleInfo.
 */
namespace Qinglan;

/// <summary>The small panels that ask how many of an item to sell, use or open.</summary>
class BasicView : HelperView
{
    public Node _trans = null!;
    [Child("Item/Name")] public Label _name = null!;
    [Child("Count/InputCount/Label")] public Label _num = null!;
    [Child("Item/Icon")] public Image _icon = null!;
    [Child("Item/Boder")] public Image _boder = null!;
    [Child("Item/num")] public Label _haveNum = null!;

    public override ViewMediator Register() => new SaleMediator(this, MediatorName.SALE_MEDIATOR);

    public override void Wake()
    {
        _trans = Node;
        Node.Find("Count/InputCount").Events.Click = static field =>
            Keypad.Open(field, SaleManager.Instance.Owned, SaleManager.Instance.SetCount);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ShowOwned);
    }

    public virtual void ShowSaleInfo(ItemTemplate itemTemp, int num)
    {
        _name.Text = itemTemp.name;
        _num.Text = $"{num}";
        _icon.Texture = SourceManager.Instance.getTextByIconName(itemTemp.icon, "");
        // A quality for which no background is found gives an empty sprite name instead of null.
        _boder.Sprite = BagManager.Instance.getItemBgByType(itemTemp.quality) ?? "";
        ShowOwned();
    }

    public virtual void UpdateSaleInfo(ItemTemplate itemTemp, int num) => _num.Text = $"{num}";

    /// <summary>
    /// The item comes from SaleManager, not from ShowSaleInfo's argument, so Iteminfo must be set
    /// before that call. While it is null, id 0 is looked up.
    /// </summary>
    void ShowOwned() => _haveNum.Text = $"{ItemManager.GetInstance().GetItemNumById(SaleManager.Instance.Iteminfo?.Id ?? 0)}";
}

sealed class OpenView : BasicView;
