/*
 * Fills the tips from the template of an item and, where there is one, from the instance that
 * TipsManager names as tapped. ShowInfo does this in one pass, hands the remaining time and the
 * description to their own methods, and places the window last. Update then checks in each frame
 * whether a press elsewhere closes it.
 */
namespace Qinglan;

/// <summary>Explains an ordinary item.</summary>
sealed partial class CommonTipsView : TipsView
{
    [Child("info/head/frame")] public Image? frame;
    [Child("info/head/icon")] public Image? icon;
    [Child("info/title")] public Label _title = null!;
    [Child("info/levelnum")] public Label _levelnum = null!;
    [Child("info/des/description")] public Label _description = null!;
    [Child("info/sources/source")] public Label _source = null!;
    [Child("info/time")] public Label _time = null!;
    [Child("info/price")] public Node _priceObj = null!;
    [Child("info/price/gold")] public Image _pricePic = null!;
    [Child("info/price/goldnum")] public Label _price = null!;
    [Child("btn/open")] public Node _btnOpen = null!;
    [Child("btn/sale")] public Node _btnSale = null!;

    public override ViewMediator Register() => new CommonTipsMediator(this, MediatorName.COMMON_TIPS_MEDIATOR);

    public override void Update() => CheckShowOrHide();

    public void ShowInfo(ItemTemplate itemTemp)
    {
        // Null if no such instance is found. The template alone then fills the tips, without a
        // remaining time, buttons or a link to a place.
        var tapped = ItemManager.GetInstance().GetItemByInstanceId(TipsManager.Instance.Iteminfo?.InstanceId ?? 0);
        _title.Text = itemTemp.name;
        _title.Color = ViewHelper.GetColorByQuality(itemTemp.quality);
        frame?.Sprite = BagManager.Instance.getItemBgByType(itemTemp.quality) ?? "";
        DealTexture.Instance.setTextureToIcon(icon, itemTemp);
        _levelnum.Text = $"{itemTemp.usedLevel}";
        _source.Text = itemTemp.itemSource;
        // Hides the whole row, not just its text, when the item names no source.
        _source.Node.Parent!.Active = itemTemp.itemSource.Length > 0;
        _priceObj.Active = itemTemp.silivePrice != 0;
        _price.Text = $"{itemTemp.silivePrice}";
        // An end time of 0 means that the item has no time limit.
        _time.Active = tapped is { endTime: not 0 };
        if (_time.Active) ShowRemaining(tapped!.endTime);
        ShowDescription(itemTemp, tapped);
        ShowButtons(tapped is null ? TipsCommand.None : itemTemp.cmd);
        SetPosition();
    }

    /// <summary>
    /// Open shows only the first button, Sale only the second, and OpenAndSale both. With None,
    /// their common parent disappears as well.
    /// </summary>
    void ShowButtons(TipsCommand command)
    {
        if (command is TipsCommand.IndetifyAndSale or TipsCommand.StrengThenAndRefine) return;
        _btnOpen.Active = command is TipsCommand.Open or TipsCommand.OpenAndSale;
        _btnSale.Active = command is TipsCommand.Sale or TipsCommand.OpenAndSale;
        _btnOpen.Parent!.Active = _btnOpen.Active || _btnSale.Active;
    }
}

/// <summary>What can be done with an item from its tips.</summary>
enum TipsCommand { None, Sale, Open, OpenAndSale, IndetifyAndSale, StrengThenAndRefine }
