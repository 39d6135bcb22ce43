/*
 * Translates the game's notifications into redraws of the clone's window. Handlers maps a message
 * number to an action on the view or on its two halves, which then read the current data
 * themselves; just two messages carry a value that is used, a piece of equipment and a tab number.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class FenShenMediator(FenShenView view) : ViewMediator<FenShenView>(view, MediatorName.FEN_SHEN_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),
        [MSG_REFRESH_OUT_BACK_BUTTON] = _ =>
        {
            View.RefreshFenShenOutOrBackBtn();
            View.personaeAttributeView.RefreshAllPropertyInfo();
        },
        // This notification is sent when the clone has changed, or the pet that adds to its attributes.
        [MSG_REFRESH_FENSHEN_EMPORT_INFO] = _ =>
        {
            // Redrawn separately because RefreshAllPropertyInfo doesn't cover the bonus list.
            View.personaeAttributeView.RefreshFenShenJiaChengPanel();
            View.personaeAttributeView.RefreshAllPropertyInfo();
            View.personaeEquipView.RefreshLevel();
            View.ChangeFightPower();
        },
        [MSG_SELECT_FENSHEN_SKILL_PANEL] = _ => View.InitFenShenSkillPanel(),
        [MSG_REFRESH_FENSHEN_EQUIPMENT] = _ => View.personaeEquipView.RefreshEquipments(),
        [MSG_REFRESH_FENSHEN_EQUIPMENT_ITEM] = With<EquipmentStruct>(piece => View.personaeEquipView.SetEquipIconAndBg(piece)),
        [MSG_OPEN_FENSHEN_PANEL] = With<int>(tab =>
        {
            // Stored in the manager before the view is redrawn, since OnOpneUI is passed null and
            // not the tab.
            FenShenManager.Instance.currentSelectPanel = tab;
            View.OnOpneUI(null);
            View.ChangePanelState();
        }),
    };
}
