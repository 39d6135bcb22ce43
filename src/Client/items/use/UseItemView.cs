namespace Qinglan;

/// <summary>Uses several items of a stack, one after the other.</summary>
sealed class UseItemView : BasicView
{
    const float Pause = 0.3f;

    [Child("Use")] Node use = null!;
    [Child("Background/close")] Node close = null!;
    [Child("Count")] Node countButtons = null!;

    /// <summary>How many the stack held when the dialog opened.</summary>
    int _defaultNum;
    /// <summary>True once the player has confirmed the number.</summary>
    bool begun;

    public override void Wake()
    {
        base.Wake();
        use.Events.Click = _ => UseItemButton();
        close.Events.Click = _ => Close();
    }

    public override void ShowSaleInfo(ItemTemplate itemTemp, int num)
    {
        base.ShowSaleInfo(itemTemp, _defaultNum = num);
        UpdateSaleInfo(itemTemp, num);
    }

    public override void UpdateSaleInfo(ItemTemplate itemTemp, int num) => _num.Text = $"{num}/{_defaultNum}";

    void UseItemButton()
    {
        if (SaleManager.Instance.Iteminfo is not { } stack) return;
        use.Get<Image>().Grey = true;
        foreach (var button in countButtons.All<HitBox>().Append(use.Get<HitBox>())) button.Enabled = false;
        // The stack is passed as a single item, so that no use asks for a number again.
        begun = true;
        Run(AskUseItem(new(stack.Id, stack.InstanceId, 1, stack.Bind), SaleManager.Instance.CurrentNum));
    }

    /// <summary>Uses the item this many times. It ends early if opened packages have filled the bag, or if a fight has used up the last
    /// potion.</summary>
    IEnumerator AskUseItem(ItemInfo one, int count)
    {
        while (ItemManager.IsStillThere(one))
        {
            SaleManager.Instance.ShowOpenInfo(one, 0);
            if (--count < 1 || BagManager.Instance.bagIsFull()) break;
            UpdateSaleInfo(one.Item, count);
            yield return Wait.Seconds(Pause);
        }
        UIManager.Instance.closeWindow(SaleManager.UseWindow);
    }

    /// <summary>Closes the dialog after the server has refused a use, as it would refuse the next ones too. Before the player has confirmed, the
    /// refusal was about another item, such as a potion.</summary>
    public static void EndUses()
    {
        if (UIManager.Instance.ViewOf<UseItemView>(SaleManager.UseWindow) is { begun: true }) UIManager.Instance.closeWindow(SaleManager.UseWindow);
    }

    static void Close()
    {
        UIManager.Instance.closeWindow(SaleManager.UseWindow);
        GuideInfoManager.Instance.RefuseQuickItems();
    }
}
