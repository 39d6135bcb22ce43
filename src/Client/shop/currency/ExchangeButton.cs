namespace Qinglan;

/// <summary>Put on a balance, or on a plus beside it: opens a window of exchange. The layout names one of the two currencies.</summary>
sealed class ExchangeButton : Component
{
    public eGoldType Wanted, Paid;

    public override void Wake() => Node.GetOrAdd<HitBox>();

    public override void OnClick()
    {
        // The keypad serves one of these windows at a time.
        CoinChangeManager.Instance.CloseWindow(eGoldType.gold);
        if (Paid == eGoldType.none) CoinChangeManager.Instance.OpenWindow(Wanted);
        else ExchangeCurrencyManager.Instance.OpenWindow(Paid);
    }
}
