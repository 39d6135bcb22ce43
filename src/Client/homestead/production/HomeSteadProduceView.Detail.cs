/*
 * The right side of the production window: the picked recipe with its materials and chance, the
 * purchase of hammers, and the making. Wake binds the controls, and DisplayFormulaInfo stores the
 * recipe in HomeSteadManager, where the notes, the purchase and the requests read it. MakeItem
 * sends a single request or starts AutoMakeItems, which schedules itself again after each request.
 * That chain ends when materials run out, a check fails or StopAutoMakeItems cancels it.
 */
namespace Qinglan;

// The picked recipe: its materials, its chance, and the making.
partial class HomeSteadProduceView
{
    /// <summary>
    /// NUM_YIBAI turns percent_success into percent: 8000 / 100 is 80%, and 10000 is certain
    /// success.
    /// </summary>
    const int NUM_YIBAI = 100, MAX_CONSUME_ITEM = 5, MAXBUYCOUNT = 99;
    const float SecondsPerMake = 1;
    const string _autoMakeStr = "自动合成", _stopMakeStr = "停止合成";

    /// <summary>The positions of the button that makes one item: beside the button for automatic making, and alone.</summary>
    static readonly Vector3 oriButtonMakePos = new(-418, -23, 0), curButtonMakePos = new(-262, -23, 0);
    static readonly string[] shownWithHammer =
        ["checkboxs/btnBaoShiChui", "Buttom/chuiziNote", "Buttom/successpercentNote", "Buttom/shibaiNote", "Center/Itembaoshichui"];

    [Child("Formula/Description")] Node detail = null!;
    [Child("Formula/BuyPanel")] Node buyPanel = null!;

    /// <summary>
    /// The offer in the purchase panel. It has to be set before BuyCount, whose setter computes the
    /// price from it.
    /// </summary>
    ShopVo? _buyShopvo;

    public int BuyCount
    {
        get;
        set
        {
            // Keeps the count within 1 to 99, so the minus button stops at 1 and a typed 0 becomes
            // 1.
            field = Math.Clamp(value, 1, MAXBUYCOUNT);
            RefreshBuyInfo();
        }
    }

    static bool HoldsHammer => HomeSteadManager.CheckHave(Home._selectprescription?.specialIdStruct.Id ?? 0);

    public override void Wake()
    {
        base.Wake();
        Home.TypeProduceConsume = Consume_Type.Type_All;
        // Each toggle is named by the number of its stock. One that goes off keeps the present
        // choice, so it doesn't matter whether the old toggle goes off before or after the new one
        // goes on.
        foreach (var stock in (Consume_Type[])[Consume_Type.Type_All, Consume_Type.Type_Not_Bind, Consume_Type.Type_Bind])
            detail.Get<Toggle>($"checkboxs/{(int)stock}").Changed = on => Home.TypeProduceConsume = on ? stock : Home.TypeProduceConsume;
        detail.Find("checkboxs/btnBaoShiChui").Events.Click = _ => SelectSpecialMaterial(Input.Switched(Home.IsSelectDaZaoChui));
        detail.Find("Center/Itembaoshichui/buy").Events.Click = _ => OpenBuyWindow();
        buyPanel.Find("Count/Button_Add").Events.Click = _ => BuyCount++;
        buyPanel.Find("Count/Button_Minus").Events.Click = _ => BuyCount--;
        buyPanel.Find("Count/InputCount").Events.Click = field => Keypad.Open(field, MAXBUYCOUNT, typed => BuyCount = typed);
        buyPanel.Find("Button_close").Events.Click = _ => CloseBuyWindow();
        buyPanel.Find("Button_buy").Events.Click = _ => OnClickBuyBtn();
    }

    public void DisplayFormulaInfo(HomePrescriptionVo vo)
    {
        // While no group is open the list is empty, and a recipe that arrives then is ignored.
        if (Home._prescriptionList.Count == 0) return;
        Home._selectprescription = vo;
        detail.Active = true;
        detail.Get<ItemCell>("Top/Item").Show(vo.GoodsID, vo.GoodsNum);
        detail.Get<Label>("Top/Name").Text = vo.Name;
        detail.Get<Label>("Top/desc").Text = ItemTemplate.Of(vo.GoodsID).discription;
        detail.Get<Cost>("Center/expend").Show(vo.GoldType, vo.GoldValue);
        // Materials of 3 and 2 for one product read "3+2合1".
        detail.Get<Label>("Center/hechengNum").Text = $"{string.Join('+', vo.ConsumeItem.Select(material => material.Num))}合{vo.GoodsNum}";
        ShowMaterials(vo);
        CheckSpecialMaterial(vo.percent_success / NUM_YIBAI < 100);
        // Comes after CheckSpecialMaterial, which may remove the tick that the chance depends on.
        UpdateChengGongLvNote();
    }

    void ShowMaterials(HomePrescriptionVo vo)
    {
        // Goes through all five cells, not only the recipe's materials, so that none keeps a
        // material of the recipe shown before.
        for (int i = 0; i < MAX_CONSUME_ITEM; i++)
        {
            var cell = detail.Get<ItemCell>($"Center/Item{i + 1}");
            if (vo.ConsumeItem.ElementAtOrDefault(i) is { } material) cell.ShowNeed(material.Id, material.Num, ColorConst.Color_Bai);
            else cell.Clear();
        }
        detail.Get<ItemCell>("Center/Itembaoshichui").ShowNeed(vo.specialIdStruct.Id, vo.specialIdStruct.Value, ColorConst.Color_Bai);
    }

    public void ClearRightPanelInfo() => detail.Active = false;

    // ---- the hammer, which makes success certain

    /// <summary>Shows or hides what belongs to the hammer. Automatic making is only offered for recipes that can't fail, which need no
    /// hammer.</summary>
    public void CheckSpecialMaterial(bool isShow)
    {
        foreach (string path in shownWithHammer) detail.Find(path).Active = isShow;
        detail.Find("Buttom/haveNotBtnDaZaoChuiNote").Active = detail.Find("Buttom/ButtonmakeAll").Active = !isShow;
        // With the hammer on show the button for automatic making is hidden, so this button takes
        // the position for standing alone.
        detail.Find("Buttom/Buttonmake").LocalPosition = isShow ? curButtonMakePos : oriButtonMakePos;
        // The tick stays when the last hammer is used up. Otherwise the next press would make the item with the risk of failure, though the player
        // wants to be certain.
        Home.IsSelectDaZaoChui &= isShow;
    }

    public void UpdateChengGongLvNote()
    {
        // A ticked hammer overrides the recipe's own chance.
        string chance = Home.IsSelectDaZaoChui ? "100%" : $"{Home._selectprescription?.percent_success / NUM_YIBAI:G7}%";
        detail.Find("checkboxs/btnBaoShiChui/select").Active = Home.IsSelectDaZaoChui;
        detail.Get<Label>("Center/center_successPercent").Text = Home._selectprescription is null ? "" : $"成功率：{chance}";
        detail.Get<Label>("Buttom/successpercentNote").Text = $"·当前宝石合成有{chance}的概率成功";
    }

    public void SelectSpecialMaterial(bool isSelect)
    {
        // Without a hammer the tick stays as it was. The note is redrawn in either case, so the
        // box shows the stored state.
        if (isSelect && !HoldsHammer) ViewHelper.DisplayMessageLanguage("宝石锤不足");
        else Home.IsSelectDaZaoChui = isSelect;
        UpdateChengGongLvNote();
    }

    public void OpenBuyWindow()
    {
        // If the shop doesn't sell the recipe's hammer, the panel stays closed.
        if (Home._selectprescription is not { } recipe || ShopManager.Instance.FindShopVoByItemId(recipe.specialIdStruct.Id) is not { } offer) return;
        (_buyShopvo, buyPanel.Active) = (offer, true);
        BuyCount = 1;
        buyPanel.Get<ItemCell>("Item").Show(offer.ItemId);
        buyPanel.Get<Label>("Item/description").Text = ItemTemplate.Of(offer.ItemId).discription;
        buyPanel.Get<Label>("Count/myAsset/PriceLabel").Text = $"{GetMyAssetByType(offer.SellMoneyType)}";
        buyPanel.Get<Image>("Count/myAsset/Icon").Sprite = buyPanel.Get<Image>("Count/price/Icon").Sprite = offer.CurrencyIcon;
    }

    public void CloseBuyWindow() => buyPanel.Active = false;

    public void RefreshBuyInfo()
    {
        buyPanel.Get<Label>("Count/InputCount/buyNumLabel").Text = $"{BuyCount}";
        buyPanel.Get<Label>("Count/price/PriceLabel").Text = $"{_buyShopvo?.SellPrice * BuyCount}";
    }

    /// <summary>
    /// Any other currency counts as 0 held, so an offer with a price in it is turned down in
    /// OnClickBuyBtn.
    /// </summary>
    public static int GetMyAssetByType(eGoldType type) =>
        type is eGoldType.gold or eGoldType.zuanshi or eGoldType.shuijing ? ViewHelper.GetCurrencyByType(type) : 0;

    public void OnClickBuyBtn()
    {
        if (_buyShopvo is not { } offer) return;
        // At a price of 20, 3 pieces cost 60; a player with 50 gets a message, no request is sent
        // and the panel stays open.
        int sum = offer.SellPrice * BuyCount;
        if (GetMyAssetByType(offer.SellMoneyType) < sum)
        {
            ViewHelper.DisplayMessageLanguage(
                ShopManager.BoundWouldDo(offer, sum) ? ViewHelper.FormatLanguage("shop_takes_bound", "灵玉") : "wing_not_enough_money");
            return;
        }
        // The cast can't lose anything, as BuyCount is at most 99.
        new GCAskBuyShopItem { m_unShopItemID = (uint)offer.Id, u16ShopNum = (ushort)BuyCount }.Send();
        CloseBuyWindow();
    }

    // ---- making

    public void MakeItem(bool isMakeAll)
    {
        // While automatic making runs, its button works as a stop button, and the button for one
        // item only shows a message.
        if (Home.IsAutoMakingItem && isMakeAll) StopAutoMakeItems();
        else if (Home.IsAutoMakingItem) ViewHelper.DisplayMessageLanguage("自动合成中,请勿重复操作");
        else if (isMakeAll) AutoMakeItems();
        else if (Home.CheckCanMakeGemItem()) Home.SendAskMakeItem(false);
    }

    void AutoMakeItems()
    {
        // The materials are used up because all items are made, so the player gets no message about missing materials.
        if (Home.IsAutoMakingItem && !Home.HasMaterials)
        {
            StopAutoMakeItems();
            return;
        }
        // The result of the check becomes the running flag. On the first round the flag is still
        // false, so missing materials reach this check; on later rounds the test above ends the
        // chain quietly.
        Home.IsAutoMakingItem = Home.CheckCanMakeGemItem();
        UpdateMakeItemBtnState();
        if (!Home.IsAutoMakingItem) return;
        // Asks for one item per round, so each round checks bag, payment and room anew.
        Home.SendAskMakeItem(false);
        // This delayed call is the one that StopAutoMakeItems cancels.
        After(SecondsPerMake, AutoMakeItems);
    }

    public void StopAutoMakeItems()
    {
        // Clearing the flag wouldn't be enough: a round still waiting would find it false, run the
        // check and start the making again.
        Cancel(AutoMakeItems);
        Home.IsAutoMakingItem = false;
        UpdateMakeItemBtnState();
    }

    /// <summary>
    /// Reads the flag, so it has to be called after each change of IsAutoMakingItem.
    /// </summary>
    public void UpdateMakeItemBtnState() => detail.Get<Label>("Buttom/ButtonmakeAll/Label").Text = Home.IsAutoMakingItem ? _stopMakeStr : _autoMakeStr;
}
