/*
 * Hands its base class the columns with items in the tables of VIP levels, recharging and gifts on
 * sale; one string can name several columns of a table, separated by spaces.
 */
namespace Check;

sealed class RechargeReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("VIP", "VIP_libao"),
        .. Items("TotalRecharge", "award_item", of: 2),
        .. Items("TotalCost", "award_item", of: 2),
        .. Items("SingleRecharge", "award_item", of: 2),
        .. Items("leijichongzhi", "getitem_1 getitem_2 getitem_3", of: 2),
        .. Items("firstchirge_display", "item_1 item_2 item_3 item_4 item_5", of: 2),
        .. Items("recharge_award", "award1 award2 award3 award4", of: 3),
        .. Items("ReCharge", "firstItem", of: 3),
        .. Items("on_sale_gift", "item", of: 3),
    ];
}
