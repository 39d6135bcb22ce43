/*
 * Maps each button's name to an action that sends a message through Gate or calls a manager. No
 * amount is kept here: the add, minus and max buttons only send a step, and Move reads the count
 * from DepotManager.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the warehouse, and those of the tips that move an item out of it, into it, or back from the sold items.</summary>
sealed class BtnBankMsg : Buttons
{
    static DepotManager Depot => DepotManager.Instance;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["yes"] = ChoosePage,
        ["close_bank"] = CloseWindow,
        ["levelup"] = () => UIManager.Instance.OpenAlone(HomeSteadManager.Instance.openHomeConsoleWindow),

        ["Button_Add"] = () => Gate.Send(MSG_BANK_TRANS_ITEMCOUNT, DepotView.OneMore),
        ["Button_Minus"] = () => Gate.Send(MSG_BANK_TRANS_ITEMCOUNT, DepotView.OneLess),
        ["Button_Max"] = () => Gate.Send(MSG_BANK_TRANS_ITEMCOUNT, DepotView.WholeStack),
        ["btnmoveToBag"] = Move,
        ["btnmoveTodepot"] = Move,
        ["sure"] = Move,
        ["cancle"] = () => Gate.Send(MSG_BANK_TRANS_CLOSE),

        ["btnhsToBag"] = () => Gate.Send(MSG_OPENHSTOBAG),
        ["btnHSToBag"] = () => Gate.Send(MSG_OPENHSTOBAG),
    };

    void ChoosePage()
    {
        // Nodes are numbered from 1 but pages from 0: under node "3" the button asks for page 2,
        // which is requested only if DepotLevelNew is at least 2.
        int page = Node.Parent.Number() - 1;
        Gate.Send(MSG_DEPOT_HIDE_BG);
        if (page <= Depot.DepotLevelNew) Depot.requestDepotData(page);
        else Gate.Send(MSG_DEPOT_JIESUO_CURDEPOT);
    }

    /// <summary>
    /// Serves both directions and "sure" alike, as only the count is passed on and the direction is
    /// not chosen here.
    /// </summary>
    static void Move()
    {
        Depot.sendMsg(Depot.TransCount);
        Gate.Send(MSG_BANK_TRANS_CLOSE);
        Gate.Send(MSG_DEPOT_HIDE_BG);
    }
}
