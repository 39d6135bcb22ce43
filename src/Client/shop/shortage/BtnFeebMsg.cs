using System.Globalization;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the shortage prompt. Those of the count belong to its <see cref="Stepper"/>.</summary>
sealed class BtnFeebMsg : Component
{
    public override void OnClick()
    {
        var gate = Gate.instance;
        switch (Node.Name)
        {
            case "Close": gate.sendNotification(MSG_FEEB_CLOSE); break;
            case "Table1": gate.sendNotification(MSG_FEEB_SHOW_TABLE, Table.Table1); break;
            case "Table2": gate.sendNotification(MSG_FEEB_SHOW_TABLE, Table.Table2); break;
            case "Button_BuyItem": gate.sendNotification(MSG_FEEB_BUY_ITEM); break;
            case "Button_Shop":
                UIManager.Instance.closeAllUI(false, false);
                RechargeManager.Instance.OpenRecharge();
                break;
            case "Button" when int.TryParse(Node.Parent?.Name, CultureInfo.InvariantCulture, out int row):
                gate.sendNotification(MSG_FEEB_FAST_OPEN, row);
                break;
        }
    }
}
