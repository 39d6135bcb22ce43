/*
 * Shows the gift for the first recharge and a button whose label and action follow
 * SignInManager.firstRecharge. Opening the window runs Info, which fills the award cells and then
 * the button. A click either requests the waiting gift or leaves for the recharge page of the
 * shop. The view keeps no copy of the state, so Info or ShowBtnLabel must run again after a
 * change.
 */
namespace Qinglan;

/// <summary>The window with the gift for the first recharge. The gift depends on the player's career.</summary>
sealed class FirstChargeView : UIBase
{
    public const string Window = "ui_firstCharge";
    const int ITEM_AWARD_NUM = 5;

    [Child("Btn")] ClaimButton btn = null!;
    [Child("Btn/Label")] Label _btnLabel = null!;

    public static FirstChargeView? _chargeView => UIManager.Instance.ViewOf<FirstChargeView>(Window);

    static int State => SignInManager.Instance.firstRecharge;

    public override void Wake()
    {
        RegistUIButton("Btn", OnClickBack);
        RegistUIButton("background/close", () => UIManager.Instance.closeWindow(Window));
    }

    public override void OnOpneUI(object? args) => Info();

    public void Info()
    {
        ShowAward();
        ShowBtnLabel();
    }

    /// <summary>Shows the gift for the player's career. If the table has no row for the career, its last row is shown.</summary>
    public void ShowAward()
    {
        var rows = RechargeManager.Instance.FirstChargeHash;
        int career = (int)CharacterPlayer.character_property.getCareer();
        // The fallback uses the row count as a key, which finds the last row only if keys run from
        // 1 without gaps: with keys 1 to 3, career 5 gets row 3.
        if ((rows.GetValueOrDefault(career) ?? rows.GetValueOrDefault(rows.Count)) is not { } row) return;
        IdStruct?[] awards = [row.item1, row.item2, row.item3, row.item4, row.item5];
        for (int i = 0; i < ITEM_AWARD_NUM; i++)
            if (awards[i] is { } award) F<ItemCell>($"award/{i}").Show(award.Id, award.Value);
    }

    public void ShowBtnLabel()
    {
        // A state beyond taken leaves the button and its label unchanged.
        if (State > SignInManager.RechargeGiftTaken) return;
        btn.Show(ClaimButton.StateOf(reached: true, claimed: State == SignInManager.RechargeGiftTaken));
        _btnLabel.Text = State switch { SignInManager.RechargeGiftWaits => "领    取", SignInManager.RechargeGiftTaken => "已领取", _ => "前往充值" };
    }

    public static void OnClickBack()
    {
        if (State == SignInManager.RechargeGiftWaits)
        {
            // The window stays open after this request; any other state goes on to the shop.
            new RequestRechargeGift(RequestRechargeGift.FirstCharge).Send();
            return;
        }
        UIManager.canOpenWindow = true;
        UIManager.Instance.closeWindow(Window);
        ShopManager.Instance.AskData();
        ShopManager.Instance.OpenShopWindow(ShopManager.RechargePage, 0);
    }
}
