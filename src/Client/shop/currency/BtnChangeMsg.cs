/*
 * Turns clicks in the gold and crystal exchange windows into notifications, which
 * CoinChangeMediator and YuanBaoChangeMediator pass to their views. Only the cancel buttons act on
 * CoinChangeManager directly.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the windows that exchange currencies for gold and crystal, and the keys of their keypad.</summary>
sealed class BtnChangeMsg : Buttons
{
    const string GoldField = "coindikuang", CrystalField = "yuanbaodikuang";

    /// <summary>
    /// Both windows share the keypad code, so each key press checks which window is open and picks
    /// the matching message.
    /// </summary>
    static bool BuysGold => UIManager.Instance.isWindowOpen(CoinChangeView.Window);

    protected override Dictionary<string, Action> Clicks => new()
    {
        [GoldField] = OpenKeypad,
        [CrystalField] = OpenKeypad,
        ["linyu"] = () => Send(MSG_CHANG_EXCHANGE_STYLE, eGoldType.zuanshi),
        ["yuanbao"] = () => Send(MSG_CHANG_EXCHANGE_STYLE, eGoldType.shuijing),
        ["coinSure"] = () => Send(MSG_ASK_EXCHANGE_COIN),
        ["sure"] = () => Send(MSG_ASK_EXCHANGE_YUANBAO),
        ["coinCancle"] = () => CoinChangeManager.Instance.CloseWindow(eGoldType.gold),
        ["cancle"] = () => CoinChangeManager.Instance.CloseWindow(eGoldType.shuijing),
    };

    protected override void Perform(Action click)
    {
        // A click on anything but an amount field ends the typing before its own action runs.
        if (Node.Name is not (GoldField or CrystalField)) Keypad.Close();
        click();
    }

    void OpenKeypad()
    {
        // SetExchangeNumber appends digits to this value. Starting from 0, a typed 5 replaces the
        // initial amount 1; otherwise it would give 15.
        CoinChangeManager.Instance.currentDJNumber = 0;
        Keypad.Open(Node, new Keypad.Keys(
            Digit: static digit => Send(BuysGold ? MSG_REFRESH_EXCHANGE_NUMBER : MSG_REFRESH_YUANBAO_NUMBER, digit),
            Back: static () => Send(BuysGold ? MSG_COIN_NUMBER_BACK : MSG_YUANBAO_NUMBER_BACK),
            Confirm: static () => Send(MSG_SHOP_SET_BUY_COUNT, ShopManager.Instance.SelectItemBuyCount)));
    }

    static void Send(int notification, object? body = null) => Gate.instance.sendNotification(notification, body);
}
