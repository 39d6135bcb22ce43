/*
 * Routes messages sent through Gate to the EquipView that created this mediator in Register, so
 * that buttons and managers need no reference to the window.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class EquipMediator(EquipView view) : ViewMediator<EquipView>(view, MediatorName.EQUIP_MEDIATOR)
{
    /// <summary>
    /// With names the type of the payload that a sender has to pass, such as the Table sent by
    /// BtnEquipTableMsg.Switch. Entries written with "_" ignore their payload.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_EQUIP_INIT] = With<Table>(View.init),
        [MSG_EQUIP_SWITCHING_TABLE] = With<Table>(View.SwitchingTable),
        [MSG_EQUIP_DEC] = _ => View.ShowDec(),
        [MSG_EQUIP_COLSE] = With<bool>(View.Colse),

        [MSG_EQUIP_PART_SELECT] = With<eEquipPart>(View.ShowSelectPart),
        [MSG_EQUIP_SHOW_SELECT_EFFECT] = With<eEquipPart>(View.ShowSelectPart),
        [MSG_EQUIP_START_EFFECT] = With<Vector3>(View.DisplayEffect),
        [MSG_EQUIP_UPDATE_EQUIP_SHOW] = _ => View.RefreshEquipments(),
        [MSG_EQUIO_UPDATE_EQUIP_ITEM] = With<EquipmentStruct>(View.SetEquipIconAndBg),
        [MSG_USERINFO_SHOWCAREERMODEL] = _ => View.ShowCareerModel(),
        [MSG_EQUIP_UPDATE_MODEL_WEAPON] = _ => View.ShowCareerModel(),
        [MSG_EQUIP_UPDATE_MODEL_ARMOR] = _ => View.ShowCareerModel(),
    };
}
