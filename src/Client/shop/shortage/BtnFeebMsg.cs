using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the prompt that appears when an item is missing. The buttons for the count belong to its <see cref="Stepper"/>.</summary>
sealed class BtnFeebMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Close"] = () => Gate.Send(MSG_FEEB_CLOSE),
        ["Table1"] = () => Gate.Send(MSG_FEEB_SHOW_TABLE, Table.Table1),
        ["Table2"] = () => Gate.Send(MSG_FEEB_SHOW_TABLE, Table.Table2),
        ["Button_BuyItem"] = () => Gate.Send(MSG_FEEB_BUY_ITEM),
        ["Button_Shop"] = OpenRecharge,
        ["Button"] = () => Gate.Send(MSG_FEEB_FAST_OPEN, Node.Parent.Number()),
    };

    static void OpenRecharge()
    {
        UIManager.Instance.closeAllUI(false, false);
        RechargeManager.Instance.OpenRecharge();
    }
}
