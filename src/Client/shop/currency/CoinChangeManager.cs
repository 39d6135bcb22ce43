namespace Qinglan;

/// <summary>Exchanges diamonds or crystal for gold, and diamonds for crystal.</summary>
sealed class CoinChangeManager
{
    public static CoinChangeManager Instance => One<CoinChangeManager>.Instance;

    /// <summary>The currency with which the player pays for gold.</summary>
    public eGoldType currentGoldType = eGoldType.zuanshi;
    /// <summary>The amount to which the keypad appends the next digit.</summary>
    public int currentDJNumber;

    /// <param name="goldType">The currency that the player wants to get.</param>
    public void OpenWindow(eGoldType goldType)
    {
        if (WindowOf(goldType) is { } window) UIManager.Instance.openWindowUI(window, null);
    }

    /// <summary>Opens the exchange for crystal after a purchase for which the player lacks some. The window starts with the amount of diamonds that
    /// covers the gap.</summary>
    public void OfferCrystal(int missing)
    {
        OpenWindow(eGoldType.shuijing);
        int perDiamond = ExchangeRate.Between(eGoldType.zuanshi, eGoldType.shuijing)!.PerUnit;
        Gate.instance.sendNotification(MsgConstant.MSG_REFRESH_YUANBAO_DATA, (missing + perDiamond - 1) / perDiamond);
    }

    public void CloseWindow(eGoldType goldType)
    {
        if (WindowOf(goldType) is { } window) UIManager.Instance.closeWindow(window);
    }

    public void SendAskExchangeCoin(int amount) => Ask(currentGoldType, eGoldType.gold, amount);
    public void SendAskExchangeYuanBao(int amount) => Ask(eGoldType.zuanshi, eGoldType.shuijing, amount);

    public static void Ask(eGoldType paid, eGoldType wanted, int amount)
    {
        if (ExchangeRate.Between(paid, wanted) is { } rate) LuaAction.sendAction(LuaAction.ACTION_EXCHANGE_CURRENCY, rate.Id, (uint)amount);
    }

    static string? WindowOf(eGoldType wanted) => wanted switch
    {
        eGoldType.gold => CoinChangeView.Window,
        eGoldType.shuijing => YuanBaoChangeView.Window,
        _ => null,
    };
}

/// <summary>Exchanges a currency for the next lower one: diamonds for crystal, crystal for gold.</summary>
sealed class ExchangeCurrencyManager
{
    public static ExchangeCurrencyManager Instance => One<ExchangeCurrencyManager>.Instance;

    /// <summary>The currency with which the player pays.</summary>
    public eGoldType exchangeType;

    public eGoldType Wanted => exchangeType == eGoldType.zuanshi ? eGoldType.shuijing : eGoldType.gold;

    public void OpenWindow(eGoldType type)
    {
        UIManager.Instance.openWindowUI(ExchangeCurrencyView.Window, null);
        exchangeType = type;
        Gate.instance.sendNotification(MsgConstant.MSG_EXCHANGE_INIT);
    }

    public void SendAskExchangeCurrency(int amount) => CoinChangeManager.Ask(exchangeType, Wanted, amount);
}
