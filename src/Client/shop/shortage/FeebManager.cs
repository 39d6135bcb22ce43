using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Checks whether the bag holds enough of an item before the player spends it. If not, the player is told so, is offered the item, or sees
/// where he can get it.</summary>
sealed class FeebManager
{
    FeedBack _waitOpenType;

    public static FeebManager Instance => One<FeebManager>.Instance;

    /// <summary>For scripts: true if the prompt had to request the shop's offers, because the client's own table has none.</summary>
    public bool Request { get; private set; }
    public ItemTemplate CheckItem { get; private set; } = new();
    /// <summary>The shop's offer that sells the missing item.</summary>
    public ShopVo? ItemVo { get; private set; }
    public int BuyCount { get; private set; } = 1;
    /// <summary>The most pieces that the player can buy at once within the limit of the offer.</summary>
    public int MostBuyable => ItemVo is { } offer ? Math.Max(ShopManager.Instance.WithinLimit(offer, ShopRules.MostAtOnce), 1) : ShopRules.MostAtOnce;
    /// <summary>The functions of the game where the player can get the item.</summary>
    public List<FastOpenVo> FastList { get; } = [];

    public bool CheckIsHave(uint id, int needCount)
    {
        CheckItem = ItemManager.GetInstance().GetTemplateByTempId(id);
        BuyCount = 1;
        if (ItemManager.GetInstance().GetItemNumById(id) >= needCount) return true;
        switch (CheckItem.feedType)
        {
            case FeedBack.None:
                ViewHelper.DisplayMessage("物品表，提示类型错误");
                break;
            case FeedBack.Text:
                ViewHelper.TellShortage((int)id);
                break;
            case FeedBack.DoubleDialog or FeedBack.QuickBuy or FeedBack.FindInfo:
                Prompt(CheckItem.feedType);
                break;
        }
        return false;
    }

    /// <summary>Finds the functions of the game where the player can get the item. Those without a row in the table of functions are left out, as
    /// they have neither a name nor a window.</summary>
    public void FindFastDesList(ItemTemplate item)
    {
        FastList.Clear();
        var functions = FastOpenManager.Instance.FastOpenHash;
        FastList.AddRange(item.feedBackFunctionId.Select(way => functions.GetValueOrDefault(way)).OfType<FastOpenVo>());
    }

    public void CheckShopDataAndOpen()
    {
        if (ShopManager.Instance.ShopHash.Count > 0)
        {
            OpenWindow();
            return;
        }
        Request = true;
        new GCAskShopTemp().Send();
    }

    public void OpenWindow()
    {
        var shop = ShopManager.Instance;
        ItemVo = CheckItem.feedBackShopId == 0 ? shop.FindPayableOffer((int)CheckItem.id) : shop.FindVoByShopId((int)CheckItem.feedBackShopId);
        if (ItemVo is null)
        {
            ViewHelper.DisplayMessage(ViewHelper.ShortageText((int)CheckItem.id));
            return;
        }
        Request = false;
        UIManager.Instance.openWindowUI(FeebView.Window, null);
        Gate.instance.sendNotification(MSG_FEEB_DISPLAY_TABLE, _waitOpenType);
    }

    public void CloseWindow()
    {
        UIManager.Instance.closeWindow(FeebView.Window);
        ResultCallback();
    }

    /// <summary>Makes the windows that spend items redraw the number of items in the bag.</summary>
    public void ResultCallback()
    {
        var gate = Gate.instance;
        gate.sendNotification(MSG_STRENGTHEN_DISPLAT_INFO, false);
        gate.sendNotification(MSG_ADVANCED_DISPLAT_INFO);
        gate.sendNotification(MSG_REFINE_DISPLAT_INFO);
        gate.sendNotification(MSG_SHOW_EVOLUTION);
        gate.sendNotification(MSG_WING_SET_CAMERA, true);
        MonsterRewardManager.Instance.MonsterRewardShow();
        MergeManager.Instance.UpdateGem();
        FormulaManager.Instance.UpdateGem();
        gate.sendNotification(MSG_SKILL_CALLBACK_DISPLAY_INFO);
    }

    public void SetBuyCount(int count)
    {
        BuyCount = Math.Clamp(count, 1, MostBuyable);
        Gate.instance.sendNotification(MSG_FEEB_SHOW_SUM_PRICE);
    }

    public void SendBuyItem()
    {
        // The prompt never pays with bound diamonds, whatever the shop's last purchase did.
        ShopManager.Instance.isOrNotBind = 0;
        if (ItemVo is not { } offer || !ShopManager.Instance.CanPay(offer, BuyCount, BuyCount * offer.PaidPrice)) return;
        new GCAskBuyShopItem { m_unShopItemID = (uint)offer.Id, u16ShopNum = (ushort)BuyCount }.Send();
        // The prompt closes when the server confirms the purchase. Its buttons rest for a moment, so that a second press on Enter does not buy again.
        UIManager.Instance.getUIFromMemory(FeebView.Window)?.GetOrAdd<RestsAtFirst>().Rest();
    }

    public void FastOpen(int index)
    {
        if (FastList.ElementAtOrDefault(index) is { } way) FastOpenManager.Instance.OpenWindow(way.Id, closeAllUi: true);
    }

    public void clearFeedData()
    {
        FastList.Clear();
        Request = false;
        BuyCount = 1;
    }

    void Prompt(FeedBack panel)
    {
        _waitOpenType = panel;
        if (panel != FeedBack.QuickBuy) FindFastDesList(CheckItem);
        if (panel == FeedBack.FindInfo) OpenWindow();
        else CheckShopDataAndOpen();
    }
}
