/*
 * Connects the notifications of the bag window with the code that answers them. Most go to the
 * PersonBagView, while sales and ticks for recycling go to BagManager and HuiShouManager. News
 * that may touch many places redraws the whole list; news of one item redraws only its place.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class BagMediator(PersonBagView view) : ViewMediator<PersonBagView>(view, MediatorName.BAG_MEDIATOR)
{
    /// <summary>
    /// MSG_REFREITEMSELECT takes its number from NotificationType instead of the body, with 0 if
    /// there is none. MSG_OPENHSK ignores its body, so the false that OpenBag sends has no effect
    /// here.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),
        [MSG_BAG_SALE] = With<string>(BagManager.Instance.SaleItems),

        [MSG_BAG_DISPLAY_BAG_LIST] = _ => View.DisplayBagList(),
        [MSG_REFRLESEQUIPMENT] = _ => View.DisplayBagList(),
        [MSG_BAG_EQUIP_CHANGE_BALANCE_SCORE] = _ => View.DisplayBagList(),
        [MSG_BAG_UPDATE_MEDICINE_CD] = _ => View.DisplayBagList(),
        [MSG_BAG_UPDATE_BAG_RANK_ITEMS] = _ => View.DisplayBagList(),
        [MSG_BAG_RUSH_ITEM] = With<ItemStruct>(View.DisplayItem),
        [MSG_BAG_CHANGE_ITEM_NUMBER] = With<ItemStruct>(View.DisplayItem),
        [MSG_BAG_DELETE_ITEM] = With<int>(View.DisplayPlace),
        [MSG_CLEAREQUIPMENT] = _ => View.ClearAllPagInfo(),
        [MSG_RUSH_BAG] = _ => View.RushBagLocks(),
        [MSG_BAG_UPDATE_ITEM_SELECT] = name => View.ShowSelectItem($"{name}"),
        [MSG_BAG_UPDATE_BAG_RANK_RESULT] = _ => View.RankBagItems(),
        [MSG_BAG_SHOWORHIDEDEPOTTIPS] = With<bool>(View.showOrHideDepotTips),

        [MSG_CLOSPEBAG] = With<bool>(View.ShowRecoery),
        [MSG_OPENHSK] = _ => View.ShowHSkuang(),
        [MSG_REFREHSBAITEM] = _ => View.ShowHSkuang(),
        [MSG_SELECTITEM] = With<bool>(HuiShouManager.Instance.TickCommonEquipment),
        [MSG_REFREITEMSELECT] = _ => HuiShouManager.Instance.Untick(Cells.Int(NotificationType ?? "0")),
    };
}
