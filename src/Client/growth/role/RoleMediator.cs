/*
 * Turns notifications into calls on PersonaeView and its Equipment page. One view runs both
 * windows, so messages of the bag and of the role stand in one table and several lead to the same
 * method. Handlers wrapped in With use the message's argument, while the others ignore it.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Handles the notifications for the role window and the bag window. Those for the bag's own page go to that page's mediator.</summary>
sealed class RoleMediator(PersonaeView view) : ViewMediator<PersonaeView>(view, MediatorName.ROLE_MEDIATOR)
{
    /// <summary>
    /// The lambdas read View.Equipment only when a message arrives, as it is null until the view's
    /// OnLoadUI has registered that page.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),

        [MSG_BAG_SHOWCAREERMODEL] = _ => View.ShowFigure(),
        [MSG_ROLE_SHOWCAREERMODEL] = _ => View.ShowFigure(),
        [MSG_BAG_UPDATE_MODEL_WEAPON] = _ => View.ShowFigure(),
        [MSG_BAG_UPDATE_MODEL_ARMOR] = _ => View.ShowFigure(),
        [MSG_BAG_HIDECAREERMODEL] = _ => View.HideFigure(),
        [MSG_ROLE_HIDECAREERMODEL] = _ => View.HideFigure(),

        [MSG_BAG_SHOWEQUIPDATA] = _ => View.Equipment.RefreshEquipments(),
        [MSG_BAG_UPDATE_EQUIP_ITEM] = _ => View.Equipment.RefreshEquipments(),
        [MSG_BAG_LEFTEQUIPMENT] = With<int>(part => View.Equipment.ClearEquip(part)),
        [MSG_EQUIP_PART_SELECT] = With<eEquipPart>(View.ShowSelectPart),

        [MSG_BAG_TOGGLE_OPEN_BAG] = _ => View.ToggleOpenBagFromOtherScript(),
        [MSG_OPENCANGKUUI] = _ => View.TogglePage(null),
        [MSG_CLOSEBAG] = With<bool>(View.ShowHuishouUI),
        [MSG_CLOSECK] = With<bool>(View.CloseCK),
    };
}
