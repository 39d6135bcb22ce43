/*
 * Carries clicks in the window of titles to its view. BtnChenghaoMsg turns each click into a
 * message with the group, row or title concerned, and ChenghaoMediator hands that message to the
 * matching method of chenghaoView.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class ChenghaoMediator(chenghaoView view) : ViewMediator<chenghaoView>(view, MediatorName.CHENGHAO_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CHENGHAO_GROUP_CHANGE] = With<int>(View.OnSelectGroup),
        [MSG_CHENGHAO_SHOW_HASGET] = _ => View.ShowHideHasGet(),
        [MSG_CHENGHAO_SHOW_ATTRIBUTE] = _ => View.ShowHideAllAttribute(),
        [MSG_CHENGHAO_ITEM_EQUIP] = With<Node>(View.OnPutOnChenghao),
        [MSG_CHENGHAO_RECENT_CLICK] = With<byte>(View.ScrollToChenghao),
    };
}

/// <summary>The buttons of the window of titles. Tabs and entries are named by their ID less one, recent titles by their ID.</summary>
sealed class BtnChenghaoMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["leftSprite"] = () => Gate.Send(MSG_CHENGHAO_GROUP_CHANGE, RowNumber + 1),
        ["equip"] = () => Gate.Send(MSG_CHENGHAO_ITEM_EQUIP, Node.Parent, $"{RowNumber + 1}"),
        ["hasgetSelect"] = () => Gate.Send(MSG_CHENGHAO_SHOW_HASGET),
        ["attributeSelect"] = () => Gate.Send(MSG_CHENGHAO_SHOW_ATTRIBUTE),
        ["recent"] = () => Gate.Send(MSG_CHENGHAO_RECENT_CLICK, (byte)RowNumber),
        ["close"] = MsgWink.CloseFloatUI,
    };

    /// <summary>
    /// Reads the name of the clicked node's parent; no parent, or a name that is not a number,
    /// gives 0. A tab named "2" thus sends group 3, while a recent title named "2" sends title 2.
    /// </summary>
    int RowNumber => int.TryParse(Node.Parent?.Name, out int number) ? number : 0;
}
