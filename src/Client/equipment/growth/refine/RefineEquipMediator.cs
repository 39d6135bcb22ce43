/*
 * Links the refining panel to RefineEquipManager in both directions. Messages sent through Gate
 * reach RefineEquipMediator, whose table turns each into a call on the view. Taps reach
 * BtnRefineEquipMsg, which either calls a request of the manager directly or sends a message that
 * the mediator passes on to the view.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class RefineEquipMediator(RefineEquipView view) : ViewMediator<RefineEquipView>(view, MediatorName.REFINE_EQUIP_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_REFINE_EQUIPLIST] = With<bool>(reposition => View.DisPlayItemList(RefineEquipManager.Instance.RefineEquipList, reposition)),
        [MSG_REFINE_ATTRIBUTE] = _ => View.ShowSelectItemPageMsg(),
        [MSG_DEFULT_SELECT] = _ => View.DefaultSelect(),
        [MSG_SELECT_EFFECT] = With<Node>(View.ShowSelectEffect),
        [MSG_PRE_ATTR_OR_SKILL] = With<bool>(View.ShowPreMsgPanel),
        [MSG_MOVE_REFINE] = _ => View.MoveSurePanel(),
        [MSG_LOCK_REFRESH] = _ => View.RefreshLockAttr(),
        [MSG_REFRESH_REFINEMOVE] = _ => View.RefreshRefineMove(),
    };
}

/// <summary>The buttons and rows of the panel of refining. Its two tabs have the same names as two of the buttons, so the tabs must not carry this
/// class.</summary>
sealed class BtnRefineEquipMsg : Buttons
{
    const string REFINE_BTN = "washing_btn", REFINE_MOVE = "move_btn", SAVE_REFINE = "save_btn";
    const string PRE_SHOW_BTN = "pre_ShowBtn", PREVIEW_CLOSE = "closePreview", ADD_LOCKING = "sure";

    static RefineEquipManager Manager => RefineEquipManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        [REFINE_BTN] = Manager.AskRefine,
        [SAVE_REFINE] = Manager.AskSaveAttribute,
        [ADD_LOCKING] = Manager.AskAddLocking,
        [REFINE_MOVE] = () => Gate.Send(MSG_MOVE_REFINE),
        [PRE_SHOW_BTN] = () => Gate.Send(MSG_PRE_ATTR_OR_SKILL, true),
        [PREVIEW_CLOSE] = () => Gate.Send(MSG_PRE_ATTR_OR_SKILL, false),
    };

    /// <summary>
    /// A node for which PlaceOf finds no place falls through to the base class. Place 0 still
    /// counts as a piece, since the pattern refuses only null.
    /// </summary>
    protected override Action? NodeClick =>
        PieceRow.PlaceOf(Node, RefineEquipManager.REFINE_INSTANCE_ID) is { } place ? () => SelectRow((uint)place) : base.NodeClick;

    void SelectRow(uint place)
    {
        if (Manager.GetRefineVoByInstance(place) is not { } piece) return;
        // Must be set before the two messages go out: the view's handler for MSG_REFINE_ATTRIBUTE
        // reads the piece from the manager, as the message carries none.
        Manager.SelectVo = piece;
        Gate.Send(MSG_REFINE_ATTRIBUTE);
        Gate.Send(MSG_SELECT_EFFECT, Node.Parent);
    }
}
