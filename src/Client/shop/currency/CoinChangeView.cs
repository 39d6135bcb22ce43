namespace Qinglan;

/// <summary>A window for exchanging currencies. The player types the amount on a keypad.</summary>
abstract class TypedExchangeView(eGoldType wanted) : UIBase
{
    [Child("form")] ExchangeForm form = null!;

    protected static CoinChangeManager Exchange => CoinChangeManager.Instance;
    protected abstract eGoldType Paid { get; }

    public void UpdateExchangeNumber(int amount)
    {
        form.Show(Paid, wanted, amount);
        Exchange.currentDJNumber = form.Amount;
    }

    public void SetExchangeNumber(int digit) => UpdateExchangeNumber(Exchange.currentDJNumber * 10 + digit);
    public void NumberBack() => UpdateExchangeNumber(form.Amount / 10);

    /// <summary>Sends the exchange. If the player lacks the diamonds for it, he is asked whether he wants to buy some.</summary>
    protected void Send(Action<int> ask)
    {
        if (!form.CheckAmount()) return;
        if (Paid == eGoldType.zuanshi && !form.Paid.Enough)
        {
            Exchange.CloseWindow(wanted);
            UIManager.Instance.ShowDialog(eDialogSureType.eGoToSufficient, LanguageManager.GetText("eIsGoTo_Sufficient"));
        }
        else ask(form.Amount);
    }
}

/// <summary>The window in which the player gets gold for diamonds or crystal.</summary>
sealed class CoinChangeView() : TypedExchangeView(eGoldType.gold)
{
    public const string Window = "ui_CoinChange";

    [Child("ways/linyu")] Toggle diamonds = null!;
    [Child("ways/yuanbao")] Toggle crystal = null!;

    protected override eGoldType Paid => Exchange.currentGoldType;

    public override ViewMediator Register() => new CoinChangeMediator(this);
    public override void Wake() => SetExchangeWay(eGoldType.zuanshi);
    public void SendAskExchangeCoin() => Send(Exchange.SendAskExchangeCoin);

    public void SetExchangeWay(eGoldType type)
    {
        if (type is eGoldType.zuanshi or eGoldType.shuijing) Exchange.currentGoldType = type;
        (Paid == eGoldType.zuanshi ? diamonds : crystal).On = true;
        UpdateExchangeNumber(1);
    }
}

/// <summary>The window in which the player gets crystal for diamonds.</summary>
sealed class YuanBaoChangeView() : TypedExchangeView(eGoldType.shuijing)
{
    public const string Window = "ui_yuanbaoChange";

    protected override eGoldType Paid => eGoldType.zuanshi;

    public override ViewMediator Register() => new YuanBaoChangeMediator(this);
    public override void Wake() => UpdateExchangeNumber(1);
    public void SendAskExchangeYuanBao() => Send(Exchange.SendAskExchangeYuanBao);
}
