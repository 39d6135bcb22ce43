/*
 * Routes the messages of the star tab to its view; the two list messages carry just the scroll
 * flag, so their handlers fetch the pieces themselves from the manager's worn or bag list.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class AsceningStarMediator(AsceningStarView view) : ViewMediator<AsceningStarView>(view, MediatorName.EQUIP_STAR_MEDIATOR)
{
    /// <summary>
    /// With&lt;T&gt; adapts a handler that takes a typed payload to the untyped signature of the
    /// table; entries that discard their argument need no payload.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SHOWSXEQUIPLIST] = With<bool>(reposition => View.DisPlayItemList(AsceningStarManager.Instance.Equips, reposition)),
        [MSG_SHOWSXBAGLIST] = With<bool>(reposition => View.DisPlayItemBagList(AsceningStarManager.Instance.EquipsBag, reposition)),
        [MSG_DEFAULT_SXEQUIP] = _ => View.DefaultSelect(),
        [MSG_DEFAULT_BAGSX] = _ => View.DefaultSelectBag(),
        [MSG_EQUIP_IS_CAN_SELECT] = With<AsceningStarVo>(View.CheckCurEquipIsCanSelect),
        [MSG_ASCENING_SELECT] = With<Node>(View.ShowSelectEffect),

        [MSG_EQUIP_STAR_TO_MOOON] = With<int>(View.OpenUpStarLvPanel),
        [MSG_REFRESH_EQUIPINFO] = _ => View.ShowSelectItemPageMsg(),
        [MSG_REFERESH_MOVEEQUIP] = _ => View.RefreshItemMsg(),
        [MSG_ASCENING_SUCCE_FAIL] = With<int>(View.PlayerEffect),
        [MSG_STAR_TO_MOON_SUCCESS] = _ => View.RefreshStarToMoonEffect(),
    };
}
