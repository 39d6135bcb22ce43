namespace Qinglan;

/// <summary>Advertises the gift for the first recharge and leads to the recharge window.</summary>
sealed class FristRechargeview : UIBase
{
    public const string Window = "ui_Fristcharge";
    const int Slots = 4;

    /// <summary>Shows the gift for the first recharge in the slots "item1" to "item4" of a node, the currencies first.</summary>
    public static void ShowAwards(Node content)
    {
        var manager = RechargeManager.Instance;
        manager.initFirstData();
        List<ItemInfo> awards = [.. manager.award_asset.Select(AwardCells.AsItem), .. manager.award_item];
        for (int i = 0; i < Slots; i++)
        {
            var slot = content.Find($"item{i + 1}");
            slot.Active = i < awards.Count;
            if (slot.Active) slot.Get<ItemCell>().Show(awards[i].Id, awards[i].Num, awards[i].Bind == BagManager.ITEM_BLIND);
        }
    }

    public override void Wake()
    {
        FristRechargeManarge.Instance.getFristRechargeView = this;
        RegistUIButton("Btn_Charge", TochargeView);
    }

    public override void OnOpneUI(object? args) => updateAward();

    public void updateAward() => ShowAwards(F("Content"));

    public static void TochargeView()
    {
        UIManager.Instance.closeWindow(Window);
        RechargeManager.Instance.OpenRecharge();
    }
}

/// <summary>Lets scripts reach the view.</summary>
sealed class FristRechargeManarge
{
    public static FristRechargeManarge Instance => One<FristRechargeManarge>.Instance;

    public FristRechargeview? getFristRechargeView { get; set; }
}
