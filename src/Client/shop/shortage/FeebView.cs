/*
 * Draws the prompt from the state that FeebManager holds: the missing item, its offer, the chosen
 * count and the list of ways to get it. FeebManager sets that state, opens the window and then
 * sends MSG_FEEB_DISPLAY_TABLE, which reaches Display through FeebMediator. Display picks the
 * header and panel, and later messages switch tabs or redraw the count. The view keeps only the
 * selected tab itself.
 */
namespace Qinglan;

/// <summary>The prompt for a missing item. It offers the item, lists where the player can get it, or has two tabs for both.</summary>
sealed class FeebView : UIBase
{
    public const string Window = "ui_quickbuy";

    [Child("Tables/Double")] Node bothHeader = null!;
    [Child("Tables/Double/Table1")] Toggle buyTab = null!;
    [Child("Tables/Double/Table2")] Toggle waysTab = null!;
    [Child("Tables/Table1")] Node buyHeader = null!;
    [Child("Tables/Table2")] Node waysHeader = null!;
    [Child("Buy")] Node buyPanel = null!;
    [Child("Buy/Price/Cost")] Cost price = null!;
    [Child("Buy/Count/Stepper")] Stepper count = null!;
    [Child("Buy/Sum/Cost")] Cost sum = null!;
    [Child("Buy/Owned/Cost")] Cost balance = null!;
    [Child("FindInfo")] Node waysPanel = null!;
    [Child("FindInfo/List/Item")] Node wayRow = null!;
    [Child("FindInfo/List/Grid")] Node ways = null!;

    /// <summary>
    /// Remembers the tab last shown, so that a later Display with DoubleDialog on this view returns
    /// to it.
    /// </summary>
    Table _table = Table.Table1;

    static FeebManager Prompt => FeebManager.Instance;

    public override ViewMediator Register() => new FeebMediator(this);

    public override void Wake()
    {
        buyPanel.Active = waysPanel.Active = false;
        // The stepper's choice takes a detour through FeebManager, which clamps it to
        // 1..MostBuyable and then has QuickBuyCount redraw the stepper and the sum.
        count.Changed = static chosen => Gate.instance.sendNotification(MsgConstant.MSG_FEEB_SET_COUNT, chosen);
    }

    public void Display(FeedBack panel)
    {
        buyPanel.Active = waysPanel.Active = false;
        switch (panel)
        {
            case FeedBack.DoubleDialog: DisplayTable(_table); break;
            case FeedBack.QuickBuy: DisplayQuickBuy(); break;
            case FeedBack.FindInfo: DisplayFindInfo(); break;
        }
    }

    /// <summary>
    /// Tab buttons get here without passing through Display, so both panels are hidden here too;
    /// QuickBuy and FindInfo only show their own.
    /// </summary>
    public void DisplayTable(Table t)
    {
        ShowHeader(bothHeader);
        buyPanel.Active = waysPanel.Active = false;
        _table = t;
        (t == Table.Table1 ? buyTab : waysTab).On = true;
        if (t == Table.Table1) QuickBuy();
        else FindInfo();
    }

    public void DisplayQuickBuy()
    {
        ShowHeader(buyHeader);
        QuickBuy();
    }

    public void DisplayFindInfo()
    {
        ShowHeader(waysHeader);
        FindInfo();
    }

    public void QuickBuy()
    {
        // Leaves before ShowPanel, so without an offer the buy panel stays hidden.
        if (Prompt.ItemVo is not { } offer) return;
        ShowPanel(buyPanel);
        price.Show(offer.SellMoneyType, offer.PaidPrice);
        balance.ShowBalance(offer.SellMoneyType);
        QuickBuyCount();
    }

    /// <summary>
    /// Redraws only what depends on the count, so a change of count leaves item, unit price and
    /// balance alone. Three pieces at a paid price of 20 give a sum of 60.
    /// </summary>
    public void QuickBuyCount()
    {
        if (Prompt.ItemVo is not { } offer) return;
        count.Show(Prompt.BuyCount, Prompt.MostBuyable);
        sum.Show(offer.SellMoneyType, Prompt.BuyCount * offer.PaidPrice);
    }

    public void FindInfo()
    {
        ShowPanel(waysPanel);
        FindInfoList();
    }

    public void FindInfoList() => ViewHelper.FormatTemplate(wayRow, ways, Prompt.FastList, static (way, row) =>
    {
        row.Get<Image>("Icon").Sprite = way.FunctionIcon;
        row.Get<Label>("Label").Text = way.Description;
        // The hint depends on whether the player has reached the function: previewtext if so, dec
        // if not.
        row.Get<Label>("Hint").Text = FastOpenManager.IsReached(way) ? way.previewtext : way.dec;
    });

    void ShowHeader(Node header)
    {
        bothHeader.Active = buyHeader.Active = waysHeader.Active = false;
        header.Active = true;
    }

    static void ShowPanel(Node panel)
    {
        var item = Prompt.CheckItem;
        panel.Active = true;
        panel.Get<Image>("Item/Boder").Sprite = ViewHelper.GetBoderById((int)item.id) ?? "";
        panel.Get<Image>("Item/Icon").Texture = SourceManager.Instance.getTextByIconName(item.icon, "");
        panel.Get<Label>("Item/Name").Text = item.name;
        panel.Get<Label>("Item/Use").Text = item.FunctionDis;
    }
}
