/*
 * Redraws the recycling page on messages: sales reload the sold list, and ticks reload the price.
 * Both handlers ignore the message's argument, as the view reads HuiShouManager itself.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class HuiShouMediator(HuiShowView view) : ViewMediator<HuiShowView>(view, MediatorName.HUISHOU_UI)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SHOWHSLIST] = _ => View.ShowHSZItemInfo(),
        [MSG_DELECTHSITEM] = _ => View.ShowHSZItemInfo(),
        [MSG_OPENHSTOBAG] = _ => HuiShowView.OpenHSToBag(),
        [MSG_CLOROPTOTLE] = With<bool>(View.RefreTitle),
        [MSG_OPENHSK] = _ => View.ShowTickedPrice(),
        [MSG_REFREHSBAITEM] = _ => View.ShowTickedPrice(),
    };
}
