namespace Qinglan;

/// <summary>Makes a balance or a button open a window of exchange. The layout sets one of the two currencies.</summary>
sealed class ExchangeButton : Component
{
    public eGoldType Wanted, Paid;

    public override void Wake() => Node.GetOrAdd<HitBox>();

    public override void OnClick()
    {
        // Only one window of exchange may be open, as the keypad serves one at a time.
        CoinChangeManager.Instance.CloseWindow(eGoldType.gold);
        if (Paid == eGoldType.none) CoinChangeManager.Instance.OpenWindow(Wanted);
        else ExchangeCurrencyManager.Instance.OpenWindow(Paid);
    }
}
