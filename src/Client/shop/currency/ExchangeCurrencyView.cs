/*
 * Shows an ExchangeForm for the currency pair held by ExchangeCurrencyManager. The manager opens
 * the window, sets the currency and then sends MSG_EXCHANGE_INIT, which leads to DisplayPanel.
 * Keypad input comes back through the mediator to UpdateInput, and the form keeps the amount until
 * OnClickSure sends it.
 */
namespace Qinglan;

/// <summary>The window that exchanges the currency for which it was opened.</summary>
sealed class ExchangeCurrencyView : UIBase
{
    public const string Window = "ui_addmoney";

    [Child("form")] ExchangeForm form = null!;
    [Child("sure")] Image sure = null!;

    static ExchangeCurrencyManager Exchange => ExchangeCurrencyManager.Instance;

    public override ViewMediator Register() => new ExchangeCurrencyMediator(this);

    public override void Wake()
    {
        RegistUIButton(sure.Node, OnClickSure);
        RegistUIButton(form.Paid.Node, OnClickInput);
        RegistUIButton(F("cancle"), OnClickCancle);
        RegistUIButton(F("close"), OnClickCancle);
    }

    public void DisplayPanel()
    {
        // Wake draws no amounts, as the currency is set only after the window has been opened.
        if (Exchange.exchangeType != eGoldType.none) UpdateInput(0);
    }

    public void UpdateInput(int amount)
    {
        form.Show(Exchange.exchangeType, Exchange.Wanted, amount);
        sure.Grey = amount == 0;
    }

    public void OnClickSure(Node clicked)
    {
        // An amount of 0 stops here with a message, before the balance is checked.
        if (form.CheckAmount() && form.Paid.Check()) Exchange.SendAskExchangeCurrency(form.Amount);
    }

    public void OnClickInput(Node field)
    {
        if (ViewHelper.CheckIsHava(Exchange.exchangeType, 1, true))
            Keypad.Open(field, ExchangeRate.Most, static typed => Gate.instance.sendNotification(MsgConstant.MSG_EXCHANGE_CURRENCY_UPDATE, typed));
    }

    public void OnClickCancle(Node clicked) => UIManager.Instance.closeWindow(Window);
}
