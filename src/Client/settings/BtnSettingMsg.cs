using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons and check boxes of the settings. The name of a button's node decides what it does.</summary>
sealed class BtnSettingMsg : Buttons
{
    /// <summary>The server takes a player who asks for this map to the city. The usual checks still refuse him, for example in prison.</summary>
    const int SafeMap = 1000;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["npc_name"] = ShowOrHide,
        ["player_name"] = ShowOrHide,
        ["monster_name"] = ShowOrHide,
        ["harm_num"] = ShowOrHide,
        ["wing_name"] = ShowOrHide,
        ["effect_open"] = () => Gate.Send(MSG_SETTING_EffectControl, true),
        ["effect_close"] = () => Gate.Send(MSG_SETTING_EffectControl, false),
        ["quality_0"] = () => Gate.Send(MSG_SETTING_Quality_New, 5),
        ["quality_2"] = () => Gate.Send(MSG_SETTING_Quality_New, 1),
        ["Btn_Notice"] = () => Gate.Send(MSG_SETTING_NOTICE),
        ["Button_ScreenLock"] = () => Gate.Send(MSG_SETTING_LOCKING),
        ["Button_Reset"] = GoToSafety,
        ["Button_ReLogin"] = () => Gate.Send(MSG_SETTING_RELOGIN),
        ["Button_Exit"] = () => MainLogic.sMainLogic?.QuickExit(),
        ["Close"] = SettingManager.Instance.CloseWindow,
        ["Button_FeedBack"] = () => UIManager.Instance.OpenAlone(() => UIManager.Instance.OpenUIView(FeedBackView.Window, true, null)),

        // These buttons only send notifications, which the further pages or scripts handle.
        ["Table1"] = ShowPage, ["Table2"] = ShowPage, ["Table3"] = ShowPage, ["Table4"] = ShowPage, ["Table5"] = ShowPage,
        ["Checkbox1"] = Tick, ["Checkbox2"] = Tick, ["Checkbox3"] = Tick, ["Checkbox4"] = Tick,
        ["Submit"] = () => Gate.Send(MSG_SETTING_SUBMIT),
        ["Button_Music"] = () => Gate.Send(MSG_SETTING_SETMUSIC),
        ["Button_MusicEx"] = () => Gate.Send(MSG_SETTING_SETAUDIO),
        ["Button_Deblocking"] = () => Gate.Send(MSG_SETTING_DEBLOCKING),
        ["Button_Floodlight"] = () => Gate.Send(MSG_SETTING_FLOOD_LIGHT, Node.Parent?.Name),
        ["Button_cameraRotate"] = () => Gate.Send(MSG_SETTING_CAMERA_ROTATE),
        ["BtnMedicineItem"] = () => Gate.Send(MSG_SETTING_OPEN_ITEM_PANEL),
        ["closedrugui"] = () => Gate.Send(MSG_SETTING_CLOSE_ITEM_PANEL),
        ["back"] = ChooseQuality,

        // The clicks on these tabs are handled by SettingPages.
        ["medicine"] = Nothing, ["pick"] = Nothing,
    };

    protected override Action? NodeClick =>
        int.TryParse(Node.Name, out int option) ? () => Gate.Send(MSG_SETTING_PEOPLE_OPTION, option) : base.NodeClick;

    void ShowOrHide() => Gate.Send(MSG_SETTING_NAME_SHOW, Node.Name);
    void ShowPage() => Gate.Send(MSG_SETTING_SWTICHING_TABLE, Node.Name[^1] - '0');
    void Tick() => Gate.Send(MSG_SETTING_CHECK_BOX, Node.Name[^1] - '1');

    void ChooseQuality()
    {
        if (Array.IndexOf(["low", "middle", "high"], Node.Parent?.Name) is >= 0 and var level) Gate.Send(MSG_SETTING_Quliaty, level);
    }

    /// <summary>Takes a player who is stuck somewhere to the city.</summary>
    static void GoToSafety()
    {
        VirtualJoyStickProperty.ShowJoyTouch(true);
        UIManager.Instance.closeCommonUI("ui_setting");
        MapManager.Instance._selectMapID = SafeMap;
        MapManager.Instance.enterScene();
    }
}
