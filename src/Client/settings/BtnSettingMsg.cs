namespace Qinglan;

/// <summary>The buttons and check boxes of the settings: what each does stands by its name.</summary>
sealed class BtnSettingMsg : Component
{
    /// <summary>Where every player may go at any time.</summary>
    const int SafeMap = 1000;

    public override void OnClick()
    {
        switch (Node.Name)
        {
            case "npc_name" or "player_name" or "monster_name" or "harm_num" or "wing_name":
                Send(MsgConstant.MSG_SETTING_NAME_SHOW, Node.Name);
                break;
            case "effect_open": Send(MsgConstant.MSG_SETTING_EffectControl, Node.Get<Toggle>().On); break;
            case "quality_0": Send(MsgConstant.MSG_SETTING_Quality_New, 5); break;
            case "quality_1": Send(MsgConstant.MSG_SETTING_Quality_New, 3); break;
            case "quality_2": Send(MsgConstant.MSG_SETTING_Quality_New, 1); break;
            case "Btn_Notice": Send(MsgConstant.MSG_SETTING_NOTICE); break;
            case "Button_ScreenLock": Send(MsgConstant.MSG_SETTING_LOCKING); break;
            case "Button_Reset": GoToSafety(); break;
            case "Button_ReLogin": Send(MsgConstant.MSG_SETTING_RELOGIN); break;
            case "Button_Exit": MainLogic.sMainLogic?.QuickExit(); break;
            case "Close": SettingManager.Instance.CloseWindow(); break;
        }
    }

    /// <summary>For players who are stuck somewhere.</summary>
    static void GoToSafety()
    {
        VirtualJoyStickProperty.ShowJoyTouch(true);
        UIManager.Instance.closeCommonUI("ui_setting");
        MapManager.Instance._selectMapID = SafeMap;
        MapManager.Instance.enterScene();
    }

    static void Send(int notification, object? body = null) => Gate.instance.sendNotification(notification, body);
}
