/*
 * Shows the furnace's formulas and links their buttons to FormulaManager. A click becomes a
 * message, which FormulaMediator hands to the manager as a choice, a count or a merge. The display
 * messages go the other way, from the mediator to the view, which reads the manager's present
 * state.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The furnace's page of formulas. A formula has the same ID as the item that its row shows.</summary>
sealed class FormulaView() : MergePage("Formula", MSG_FORMULA_SELECT_LIST_ITEM)
{
    protected override Merging Manager => FormulaManager.Instance;

    public override ViewMediator Register() => new FormulaMediator(this);
    public override void Wake() => AddButtons<BtnFormulaMsg>();

    /// <summary>
    /// Rows keep the order of SortVo, so its sorting decides what the player sees first. The tip is
    /// bound to the merge's result, MergeNextId, while icon, name and quality come from the
    /// formula's own ID.
    /// </summary>
    public void DisplayFormulaList() => ShowList(FormulaManager.Instance.SortVo, (formula, row) =>
    {
        var item = MergeManager.FindItem(formula.Id);
        row.BindingTipsData((uint)formula.MergeNextId);
        row.Display(formula.Id, item.icon, item.name, formula.CanMergeCount, MergeManager.FindQualityByGemId(formula.Id));
    });

    public void DisplayFormulaInfo() => ShowDetails();
}

sealed class FormulaMediator(FormulaView view) : ViewMediator<FormulaView>(view, MediatorName.FORMULA_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_FORMULA_DISPLAY_LIST] = _ => View.DisplayFormulaList(),
        [MSG_FORMULA_SELECT_INDEX_ITEM] = _ => View.SelectIndex(),
        [MSG_FORMULA_DISPLAY_INFO] = _ => View.DisplayFormulaInfo(),
        [MSG_FORMULA_SELECT_LIST_ITEM] = With<int>(FormulaManager.Instance.SetSelectItem),
        [MSG_FORMULA_SET_MERGE_COUNT] = With<int>(FormulaManager.Instance.SetMergeNum),
        [MSG_FORMULA_MERGE_BUTTON] = _ => FormulaManager.Instance.SendMergeInfo(),
    };
}

sealed class BtnFormulaMsg() : MergeButtons(MSG_FORMULA_SELECT_LIST_ITEM, MSG_FORMULA_SET_MERGE_COUNT, MSG_FORMULA_MERGE_BUTTON)
{
    protected override Merging Manager => FormulaManager.Instance;
}
