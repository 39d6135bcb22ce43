/*
 * Passes notifications on to the settings window, the UI manager or another notification. A
 * handler that reads the body casts it at once, so the sender must supply exactly the int, bool or
 * string expected; null fails for int and bool.
 */
namespace Qinglan;

sealed class SettingMediatorNew(SettingViewNew view) : ViewMediator<SettingViewNew>(view, MediatorName.SETTING_MEDIATOR_NEW)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_SETTING_RELOGIN] = _ =>
            UIManager.Instance.ShowDialog(eDialogSureType.eReturnLogin, LanguageManager.GetText("msg_reload")),
        [MsgConstant.MSG_SETTING_PeopleNum] = number => View.ChangePeopleNum((int)number!),
        [MsgConstant.MSG_SETTING_EffectControl] = isShow => View.ShowOrHideSceneEffect((bool)isShow!),
        [MsgConstant.MSG_SETTING_Quality_New] = level => View.SetQuality((int)level!),
        [MsgConstant.MSG_SETTING_NAME_SHOW] = name => SetNameShow((string)name!),
        [MsgConstant.MSG_SETTING_NOTICE] = _ =>
        {
            UIManager.Instance.closeAllUI(false, false);
            UIManager.Instance.openWindowAsy<NoticeView>("ui_notice");
        },
        [MsgConstant.MSG_SETTING_LOCKING] = _ => sendNotification(MsgConstant.MSG_OPEN_LOCKINGPANEL),
    };

    /// <summary>
    /// The name says which setting to flip, not its new value, so two equal messages cancel each
    /// other. Saving comes last because SetQuliatyTrueOrFalse reads the flipped properties; an
    /// unknown name flips nothing but still saves.
    /// </summary>
    void SetNameShow(string name)
    {
        switch (name)
        {
            case "npc_name": View.SetNPCNameShow(); break;
            case "monster_name": View.SetMonsterNameShow(); break;
            case "player_name": View.SetPlayerNameShow(); break;
            case "harm_num": View.SetDamageNumberShow(); break;
            case "wing_name": View.SetPlayerWingShow(); break;
        }
        SettingManager.Instance.SetQuliatyTrueOrFalse();
    }
}
