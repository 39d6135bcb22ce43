namespace Qinglan;

/// <summary>The shop in which the player pays with spirit dust. The server sends the products. Each can be bought once until the shop is
/// restocked.</summary>
sealed class LingChenShopView : UIBase
{
    public const string Window = "ui_LingChenShop";

    [Child("Content/Product")] Node template = null!;
    [Child("Content/Grid")] Node grid = null!;

    /// <summary>The cells of the products, by the ID of their item.</summary>
    readonly Dictionary<uint, Node> prods = [];

    public static LingChenShopView? Instance => UIManager.Instance.ViewOf<LingChenShopView>(Window);

    /// <summary>The action that buys a product, and the item that the player was last asked about.</summary>
    public uint DuiHuanActionId, AskItemId;

    public override void Wake()
    {
        RegistUIButton("Btn_Close", CloseUI);
        RegistUIButton("bt_ShuaXin", AskReBuyed);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ShowAssetNum);
        WhileShown(() => Dispatcher.eventNewDayCome += AskAnew, () => Dispatcher.eventNewDayCome -= AskAnew);
    }

    /// <summary>Asks for the products anew, as they change at midnight.</summary>
    static void AskAnew() => LuaAction.sendAction(ShopActions.OpenDustShop, 0, 0);

    /// <param name="text">The products as "time|item,count,unused,price,bought|…". They replace the products shown so far.</param>
    public void ShowShop(string text)
    {
        string[] fields = text.Split('|');
        ReTime(fields[0]);
        prods.Clear();
        grid.DestroyChildren();
        List<uint[]> rows = [.. NumberRows.Parse(fields.Skip(1), width: 5).DistinctBy(cells => cells[0])];
        ViewHelper.FormatTemplate(template, grid, rows, (cells, product) =>
        {
            var (item, count, price, bought) = (cells[0], cells[1], cells[3], cells[4] == 1);
            prods[item] = product;
            product.Get<ItemCell>("ItemPre").Show(item, count);
            product.Get<Label>("name").Text = ItemTemplate.Of(item).name;
            product.Get<Label>("price/Num").Text = $"{price}";
            product.Find("Btn_buy").Events.Click = AskBuy;
            ShowBought(product, bought);
        });
        foreach (var (item, product) in prods) product.Name = $"{item}";
    }

    public void ReTime(string time) => F<Label>("TimeLabel").Text = ViewHelper.FormatLanguage("ReTime", time);

    public void ShowAssetNum() =>
        F<Label>("Resource/lingChen/Label").Text = $"{ShopActiveManager.Instance.RefreshPlayerAsset((int)eGoldType.spiritDust)}";

    public void AskBuy(Node button)
    {
        AskItemId = (uint)button.Parent.Number();
        UIManager.Instance.ShowDialog(eDialogSureType.eAskDuiHuan, "AskDuiHuan");
    }

    public void AskReBuyed() => UIManager.Instance.ShowDialog(eDialogSureType.eAskShuXinlingShop, "AskShuaXin");

    public void BuySuc(string text)
    {
        if (uint.TryParse(text.Split(',')[0], out uint item) && prods.TryGetValue(item, out var product)) ShowBought(product, true);
    }

    public void ReBuyed()
    {
        foreach (var product in prods.Values) ShowBought(product, false);
    }

    /// <summary>Closes the shop, and redraws the page of hero fragments from which it may have been opened.</summary>
    public void CloseUI()
    {
        UIManager.Instance.closeWindow(Window);
        YXSuiPianView.instance?.InitSuiPianItem();
        YXSuiPianView.instance?.ShowLingChenNum();
    }

    static void ShowBought(Node product, bool bought) => (product.Find("Btn_buyed").Active, product.Find("Btn_buy").Active) = (bought, !bought);
}

sealed class LingChenShopAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All =>
        [new(eDialogSureType.eAskDuiHuan, Buy), new(eDialogSureType.eAskShuXinlingShop, static () => LuaAction.sendAction(ShopActions.RestockDustShop, 0, 0))];

    static void Buy()
    {
        if (LingChenShopView.Instance is { } shop) LuaAction.sendAction(shop.DuiHuanActionId, shop.AskItemId, 0);
    }
}
