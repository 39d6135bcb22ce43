namespace Qinglan;

/// <summary>What all windows of exchange show: the balance, the amount that is paid, and what it brings.</summary>
sealed class ExchangeForm : Component
{
    [Child("owned/cost")] Cost owned = null!;
    [Child("gain/cost/icon")] Image gainIcon = null!;
    [Child("gain/cost/Label")] Label gain = null!;
    [Child("rule")] Label rule = null!;

    /// <summary>Stands in the field that opens the keypad, whose name differs between the windows.</summary>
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

    /// <summary>Tells the player if he has typed nothing.</summary>
    public bool CheckAmount()
    {
        if (Amount == 0) ViewHelper.DisplayMessageLanguage("eExchang_is_empty");
        return Amount > 0;
    }
}
