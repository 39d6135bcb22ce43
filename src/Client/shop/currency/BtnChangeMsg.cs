using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the windows that sell gold and crystal, and what the keypad's keys do for them.</summary>
sealed class BtnChangeMsg : Component
{
    static bool BuysGold => UIManager.Instance.isWindowOpen(CoinChangeView.Window);

    public override void OnClick()
    {
        if (Node.Name is "coindikuang" or "yuanbaodikuang")
        {
            OpenKeypad();
            return;
        }
        Keypad.Close();
        switch (Node.Name)
        {
            case "linyu": Send(MSG_CHANG_EXCHANGE_STYLE, eGoldType.zuanshi); break;
            case "yuanbao": Send(MSG_CHANG_EXCHANGE_STYLE, eGoldType.shuijing); break;
            case "coinSure": Send(MSG_ASK_EXCHANGE_COIN); break;
            case "sure": Send(MSG_ASK_EXCHANGE_YUANBAO); break;
            case "coinCancle": CoinChangeManager.Instance.CloseWindow(eGoldType.gold); break;
            case "cancle": CoinChangeManager.Instance.CloseWindow(eGoldType.shuijing); break;
        }
    }

    void OpenKeypad()
    {
        CoinChangeManager.Instance.currentDJNumber = 0;
        Keypad.Open(Node, new Keypad.Keys(
            Digit: static digit => Send(BuysGold ? MSG_REFRESH_EXCHANGE_NUMBER : MSG_REFRESH_YUANBAO_NUMBER, digit),
            Back: static () => Send(BuysGold ? MSG_COIN_NUMBER_BACK : MSG_YUANBAO_NUMBER_BACK),
            Confirm: static () => Send(MSG_SHOP_SET_BUY_COUNT, ShopManager.Instance.SelectItemBuyCount)));
    }

    static void Send(int notification, object? body = null) => Gate.instance.sendNotification(notification, body);
}
