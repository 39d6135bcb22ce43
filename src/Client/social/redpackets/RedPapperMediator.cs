/*
 * Turns the red packet notifications into calls on RedPapperView, with a typed payload and, for
 * two of them, a number from the notification's text.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class RedPapperMediator(RedPapperView view) : ViewMediator<RedPapperView>(view, MediatorName.RED_PAPPER)
{
    /// <summary>The number in the notification's text; 0 if it contains none.</summary>
    int Number => int.TryParse(NotificationType, out int number) ? number : 0;

    /// <summary>
    /// For the input count, the number 1 means confirmed; for a refreshed packet it is the index in
    /// the list. Text without a number thus reads as unconfirmed or as index 0.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_ClOSE_RED_PAPPRE] = _ => UIManager.Instance.closeWindow(RedPapperManager.Window),
        [MSG_DISPLAY_RED_PAPPER_LIST] = _ => View.DisplayRedPapperList(),
        [MSG_RED_PAPPER_SWITH_TABLE] = With<eRed_Papper_Type>(View.OnSwitchTable),
        [MSG_RED_PAPPER_SET_INPUT_COUNT] = With<int>(count => View.SetInputCount(count, applyMinimum: Number == 1)),
        [MSG_RED_PAPPER_REFRESH_ITEM] = With<RedPapperVo>(packet => View.RefreshPapperItem(packet, index: Number)),
        [MSG_RED_PAPPER_SHOW_DRAW_INFO] = With<uint>(View.ShowDrawPanel),
        [MSG_RED_PAPPER_DISPLAY_HISTORY_INFO] = With<RedPapperHistoryVo>(View.DisplayHistoryInfo),
    };
}
