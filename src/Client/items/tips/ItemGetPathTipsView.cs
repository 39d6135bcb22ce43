/*
 * Adds to the small item tips a button that unfolds one row for each entry of the item's
 * feedBackFunctionId. The base class stores _itemTemplate when the tips open, and the list is
 * built from it on a tap. Each row gets a BtnGetPathTipsMsg with its way and the item, and a tap
 * on the row closes the tips before it opens the window that fits the way.
 */
using static Qinglan.eItemGetPathType;

namespace Qinglan;

/// <summary>The small tips of an item, with a button that unfolds the ways to obtain it.</summary>
sealed class ItemGetPathTipsView : ItemInfoTipsView
{
    public new const string Window = "ui_getpath_tips";

    [Child("itemtips/btn_huoqutujing")] Node _btn_huoqutujing = null!;
    [Child("huoQuTuJingPanel")] Image _huoQuTuJingPanel = null!;
    [Child("huoQuTuJingPanel/Grid")] Grid _Grid = null!;
    [Child("huoQuTuJingPanel/template")] Node rowTemplate = null!;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton(_btn_huoqutujing, _ => OpenHuoQuTuJingPanel());
    }

    public override void OnOpneUI(object? args)
    {
        // Null arguments, arguments of another type and items without ways all hide the button.
        _btn_huoqutujing.Active = args is ItemInfo { Item.feedBackFunctionId.Count: > 0 };
        base.OnOpneUI(args);
    }

    /// <summary>Unfolds the list on the side of the card that has more room, or folds it again.</summary>
    public void OpenHuoQuTuJingPanel()
    {
        const float margin = 24;
        var (panel, ways) = (_huoQuTuJingPanel, _itemTemplate.feedBackFunctionId.ConvertAll(way => (eItemGetPathType)way));
        panel.Active = Input.Switched(panel.Active);
        panel.Size = panel.Size with { Y = ways.Count * _Grid.Cell.Y + margin };
        // The panel goes to the side opposite to the sign of the card's x. With a card 300 wide, a
        // panel 200 wide and x = -150, the offset is -(-250) = 250, so the panel touches the
        // card's right edge.
        panel.Node.LocalPosition = new(-MathF.CopySign((card.Size.X + panel.Size.X) / 2, Node.LocalPosition.X), 0, 0);
        ViewHelper.FormatTemplate(rowTemplate, _Grid.Node, ways, (way, row) =>
        {
            var button = row.Get<BtnGetPathTipsMsg>();
            (button.GetPathType, button.Iteminfo) = (way, _itemTemplate);
            row.Get<Label>("nameLabel").Text = TipsManager.Instance.GetNameByGetPathType(way);
        });
    }
}

/// <summary>A row in the list of ways to obtain an item. A tap leads the player there.</summary>
sealed class BtnGetPathTipsMsg : Component
{
    public eItemGetPathType GetPathType { get; set; }
    public ItemTemplate Iteminfo { get; set; } = new();

    public override void OnClick()
    {
        var windows = UIManager.Instance;
        TipsManager.Instance.CloseAllTipsUI();
        windows.closeWindow("ui_equip");
        switch (GetPathType)
        {
            case ShangCheng or ShangHui or ShangPu:
                // The tab is the distance from ShangCheng in the enum, so ShangCheng itself gives
                // 0 and the order of the enum values matters here.
                OpenShop(tab: GetPathType - ShangCheng);
                break;
            case JiaoYiHang:
                windows.OpenAlone(ConSaleManager.Instance.OpenMarket);
                break;
            // The guard itself opens the window, so the notification is only sent if Open returned
            // true.
            case HuoDong when FastOpenManager.Open("ui_active", closeOthers: true):
                Gate.Send(MsgConstant.MSG_ACTIVE_SHOW_NOTIFY);
                break;
            case PengRen:
                FastOpenManager.Instance.OpenWindow(FunctionName.SKILL, closeAllUi: true);
                Gate.Send(MsgConstant.MSG_CITTA_SELECT_TABLE, Table.Table3);
                break;
        }
    }

    void OpenShop(int tab)
    {
        var shop = ShopManager.Instance;
        if (shop.FindShopVoByItemId((int)Iteminfo.id) is { } offer)
            UIManager.Instance.OpenAlone(() => shop.AskShopData(tab, shop.GetIndexByShopType(offer.Table)));
    }
}
