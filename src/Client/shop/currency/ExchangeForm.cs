namespace Qinglan;

/// <summary>The part that all windows of exchange share: the balance, the amount that the player pays, and the amount that he gets.</summary>
sealed class ExchangeForm : Component
{
    [Child("owned/cost")] Cost owned = null!;
    [Child("gain/cost/icon")] Image gainIcon = null!;
    [Child("gain/cost/Label")] Label gain = null!;
    [Child("rule")] Label rule = null!;

    /// <summary>The amount that the player pays. The layout sets this, as the field with the amount has another name in each window.</summary>
    public Cost Paid = null!;

    public int Amount { get; private set; }

    public void Show(eGoldType paid, eGoldType wanted, int amount)
    {
        int perUnit = ExchangeRate.Between(paid, wanted)?.PerUnit ?? 0;
        Amount = Math.Min(amount, ExchangeRate.Most);
        owned.ShowBalance(paid);
        Paid.Show(paid, Amount);
        gainIcon.Sprite = SourceManager.getIconByType(wanted) ?? "";
        gain.Text = $"{Amount * perUnit}";
        rule.Text = ViewHelper.FormatLanguage("exchange_rate", Cost.NameOf(paid), perUnit, Cost.NameOf(wanted));
    }

    /// <summary>Whether the player has typed an amount. If he has not, he is told so.</summary>
    public bool CheckAmount()
    {
        if (Amount == 0) ViewHelper.DisplayMessageLanguage("eExchang_is_empty");
        return Amount > 0;
    }
}
