using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>Makes better materials of plainer ones, by the formulas of the furnace.</summary>
sealed class FormulaManager() : Merging(GCAskCombineGem.Formula, MSG_FORMULA_DISPLAY_LIST, MSG_FORMULA_DISPLAY_INFO)
{
    public static FormulaManager Instance => One<FormulaManager>.Instance;

    public Dictionary<int, FormulaVo> FormulaHash { get; } = [];
    /// <summary>All formulas. Those that the material in the bag allows most often come first.</summary>
    public List<FormulaVo> SortVo { get; private set; } = [];
    public FormulaVo? SelectVo { get; set; }

    public override MergeTerms? Chosen => SelectVo is { ConsumeItem: [var material, ..] } row
        ? new(row.Id, material.Id, material.Value, row.ConsumeGold, row.MergeNextId, row.Successrate, row.IsUsedLuckStone, row.CanMergeCount)
        : null;

    public FormulaVo? FindVoById(int id) => SortVo.Find(formula => formula.Id == id);

    /// <summary>Resets the page of formulas when it opens.</summary>
    public void Initial()
    {
        Luck.SetSelectStone(0);
        SetSelectItem(0);
        UpdateGem();
        Gate.Send(MSG_FORMULA_SELECT_INDEX_ITEM);
    }

    public void SortData()
    {
        foreach (var formula in FormulaHash.Values)
            formula.CanMergeCount = formula.ConsumeItem is [{ Value: > 0 } material, ..] ? GetNumById(material.Id) / material.Value : 0;
        SortVo = [.. FormulaHash.Values.OrderByDescending(formula => formula.CanMergeCount).ThenBy(formula => formula.Id)];
    }

    /// <param name="id">The formula; 0 for none.</param>
    public void SetSelectItem(int id)
    {
        SelectVo = FindVoById(id);
        BeginChoice();
    }

    protected override void Sort() => SortData();
}
