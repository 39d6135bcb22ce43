using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the count dialogs.</summary>
sealed class BtnSaleMsg : Buttons
{
    /// <summary>True if "Button_Max" respects the limit that the item table sets for using several at once.</summary>
    public bool isUseMaxByXml;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Button_Minus"] = () => Gate.Send(MSG_SALE_MINUS),
        ["Button_Add"] = () => Gate.Send(MSG_SALE_ADD),
        ["Button_Max"] = () => Gate.Send(MSG_SALE_MAX, isUseMaxByXml),
        ["Button_SaleItem"] = () => Confirm(MSG_SALE_ITEM),
        ["Button_OpenItem"] = () => Confirm(MSG_OPEN_ITEM),
        ["Button_Cancel"] = CloseWindow,
    };

    void Confirm(int notification)
    {
        Gate.Send(notification);
        CloseWindow();
    }
}
