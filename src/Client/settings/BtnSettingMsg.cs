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
            case "effect_open": Send(MsgConstant.MSG_SETTING_EffectControl, true); break;
            case "effect_close": Send(MsgConstant.MSG_SETTING_EffectControl, false); break;
            case "quality_0": Send(MsgConstant.MSG_SETTING_Quality_New, 5); break;
            case "quality_2": Send(MsgConstant.MSG_SETTING_Quality_New, 1); break;
            case "Btn_Notice": Send(MsgConstant.MSG_SETTING_NOTICE); break;
            case "Button_ScreenLock": Send(MsgConstant.MSG_SETTING_LOCKING); break;
            case "Button_Reset": GoToSafety(); break;
            case "Button_ReLogin": Send(MsgConstant.MSG_SETTING_RELOGIN); break;
            case "Button_Exit": MainLogic.sMainLogic?.QuickExit(); break;
            case "Close": SettingManager.Instance.CloseWindow(); break;
            case "Button_FeedBack": UIManager.Instance.OpenAlone(() => UIManager.Instance.OpenUIView(FeedBackView.Window, true, null)); break;
            default: TellPages(); break;
        }
    }

    /// <summary>What the further pages, or scripts, listen for.</summary>
    void TellPages()
    {
        switch (Node.Name)
        {
            case "Table1" or "Table2" or "Table3" or "Table4" or "Table5":
                Send(MsgConstant.MSG_SETTING_SWTICHING_TABLE, Node.Name[^1] - '0');
                break;
            case "Checkbox1" or "Checkbox2" or "Checkbox3" or "Checkbox4": Send(MsgConstant.MSG_SETTING_CHECK_BOX, Node.Name[^1] - '1'); break;
            case "Submit": Send(MsgConstant.MSG_SETTING_SUBMIT); break;
            case "Button_Music": Send(MsgConstant.MSG_SETTING_SETMUSIC); break;
            case "Button_MusicEx": Send(MsgConstant.MSG_SETTING_SETAUDIO); break;
            case "Button_Deblocking": Send(MsgConstant.MSG_SETTING_DEBLOCKING); break;
            case "Button_Floodlight": Send(MsgConstant.MSG_SETTING_FLOOD_LIGHT, Node.Parent?.Name); break;
            case "Button_cameraRotate": Send(MsgConstant.MSG_SETTING_CAMERA_ROTATE); break;
            case "BtnMedicineItem": Send(MsgConstant.MSG_SETTING_OPEN_ITEM_PANEL); break;
            case "closedrugui": Send(MsgConstant.MSG_SETTING_CLOSE_ITEM_PANEL); break;
            case "back" when Array.IndexOf(["low", "middle", "high"], Node.Parent?.Name) is >= 0 and var level:
                Send(MsgConstant.MSG_SETTING_Quliaty, level);
                break;
            case var name when int.TryParse(name, out int option): Send(MsgConstant.MSG_SETTING_PEOPLE_OPTION, option); break;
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
