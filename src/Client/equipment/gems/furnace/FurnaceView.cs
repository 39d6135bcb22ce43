/*
 * Switches the furnace window between the gem page and the formula page. Buttons send a message
 * with a Table value, FurnaceMediator passes it to FurnaceView, and ShowPage shows the page and
 * has its manager reset it. Two fields remember the choice at each level, so that a click on the
 * tab already chosen does nothing.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

static class FurnaceManager
{
    public const string Window = "ui_furnace";

    /// <summary>Opens the furnace without a page; a notification then chooses the page to show.</summary>
    public static void OpenWindow() => UIManager.Instance.openWindowUI(Window, null);
}

/// <summary>The frame of the two pages of merging. A page is reset each time that it opens.</summary>
sealed class FurnaceView : UIBase
{
    /// <summary>
    /// Both levels of tabs share one enum, so Table1 is the merge tab at the upper level and the
    /// gem page at the lower. Only the message tells which is meant.
    /// </summary>
    const Table MergeTab = Table.Table1, MedalTab = Table.Table3, GemPage = Table.Table1, FormulaPage = Table.Table2;

    [Child("Merge/Gem")] Node _merge_Gem = null!;
    [Child("Merge/Formula")] Node _merge_Formula = null!;
    [Child("tabs/TableGem")] Toggle gemTab = null!;
    [Child("tabs/TableFormula")] Toggle formulaTab = null!;

    Table _level1Table, _mergeTable;

    public override ViewMediator Register() => new FurnaceMediator(this);

    public void SwitchingLevel1Table(Table table)
    {
        // Without this test, another click on the open tab would take a player from the formula
        // page back to the gem page.
        if (table == _level1Table) return;
        _level1Table = table;
        if (table == MedalTab) MedalManager.Instance.OnTableClick();
        else if (table == MergeTab) SwitchingMergeTable(GemPage);
    }

    public void SwitchingMergeTable(Table table)
    {
        if (table != _mergeTable) ShowPage(table);
    }

    /// <summary>
    /// These two call ShowPage without comparing first, so the page is reset even if it is already
    /// showing.
    /// </summary>
    public void DisplayGem() => ShowPage(_level1Table = GemPage);
    public void DisplayFormula() => ShowPage(_level1Table = FormulaPage);

    void ShowPage(Table page)
    {
        _mergeTable = page;
        _merge_Gem.Active = gemTab.On = page == GemPage;
        _merge_Formula.Active = formulaTab.On = page == FormulaPage;
        // The reset comes last, when the page is already active and the toggles are set. Initial
        // also drops the chosen luck stone for formulas, so no choice carries over into that page.
        if (page == GemPage) MergeManager.Instance.Initial();
        else if (page == FormulaPage) FormulaManager.Instance.Initial();
    }
}

sealed class FurnaceMediator(FurnaceView view) : ViewMediator<FurnaceView>(view, MediatorName.FURNACE_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_FURNACE_SWING_TABLE] = With<Table>(View.SwitchingLevel1Table),
        [MSG_FURNACE_SWING_MERGE_TABLE] = With<Table>(View.SwitchingMergeTable),
        [MSG_FURNACE_DISPLAY_GEM] = _ => View.DisplayGem(),
        [MSG_FURNACE_DISPLAY_FORMULA] = _ => View.DisplayFormula(),
    };
}

sealed class BtnFurnaceMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["Table1"] = () => Gate.Send(MSG_FURNACE_SWING_TABLE, Table.Table1),
        ["Table2"] = () => Gate.Send(MSG_FURNACE_SWING_TABLE, Table.Table2),
        ["TableGem"] = () => Gate.Send(MSG_FURNACE_SWING_MERGE_TABLE, Table.Table1),
        ["TableFormula"] = () => Gate.Send(MSG_FURNACE_SWING_MERGE_TABLE, Table.Table2),
        ["Close"] = Close,
    };

    static void Close()
    {
        // The name is set before the windows close. The bag and ui_chenghao are closed together
        // with the furnace.
        UIManager.lastClickName = "Role";
        foreach (string window in (string[])[FurnaceManager.Window, "ui_bag", "ui_chenghao"]) UIManager.Instance.closeWindow(window);
    }
}
