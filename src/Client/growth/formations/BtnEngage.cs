/*
 * Turns presses in the formation window into messages for EngageMediator or requests sent by
 * EngageManager. Clicks maps a button's name to its action. The selection and the chosen books
 * live in EngageManager, which EngageView draws from, so both sides see the same state. Several
 * actions check that state first and show a message instead if it doesn't allow the press.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class BtnEngage : Buttons
{
    const string AtTopLevel = "已经满级不能再提升了！";

    static EngageManager Manager => EngageManager.Instance;

    /// <summary>The position of the row or the book that holds the button.</summary>
    int Index => int.Parse(Node.Parent!.Name);

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["btnSuppress"] = () => Gate.Send(MSG_ZHENFA_EFFECTDES, false),
        ["btnSprite"] = () => Gate.Send(MSG_ZHENFA_EFFECTDES, true),
        ["btnClose"] = CloseWindow,
        ["ZhenFabg"] = Select,
        ["left"] = () => Browse(-1),
        ["right"] = () => Browse(1),
        ["upSprite"] = OpenBooks,
        ["leamSprite"] = Learn,
        ["btnExpBookClose"] = CloseBooks,
        ["ExpBookicon"] = () => ChooseBooks(1),
        ["decrea"] = () => ChooseBooks(-1),
        ["confirmbtn"] = Feed,
        ["zhenfaSaves"] = PutInUse,
    };

    void Select()
    {
        Gate.Send(MSG_ZHENFA_SELECT);
        Gate.Send(MSG_ZHENFA_UPDATE, Manager.zhenfaindex[Index]);
    }

    /// <summary>
    /// Changes only the level described, not CurrentZhenFa: from 302, a step of 1 looks at 303.
    /// Where the table has no such row, nothing happens.
    /// </summary>
    static void Browse(int levels)
    {
        if (EngageManager.RowOf(Manager.ZhenFaId + levels) is not { } row) return;
        Gate.Send(MSG_ZHENFA_UPDATA_INFO, row);
        Manager.ZhenFaId = row.id;
    }

    static void Learn()
    {
        if (Manager.CurrentZhenFa is not { } formation) return;
        if (FeebManager.Instance.CheckIsHave((uint)formation.ActiveCost.FirstOrDefault(), 1)) Manager.SendActiveZhenFa();
        else ViewHelper.DisplayMessage("背包里没有对应的阵法书！");
    }

    static void OpenBooks()
    {
        if (Manager.GetSelectZfLevelIsfull()) ViewHelper.DisplayMessage(AtTopLevel);
        else Gate.Send(MSG_ZHENFA_SHOW_EXPBOOK, true);
    }

    static void CloseBooks()
    {
        Manager.ExpBookList.Clear();
        Gate.Send(MSG_ZHENFA_SHOW_EXPBOOK, false);
    }

    /// <summary>
    /// Num starts at the number owned, so with 5 books the first plus press chooses 5, and a minus
    /// press then leaves 4. The book leaves the list when a press would take it below 0. The list
    /// holds the same object, so the Num set afterwards counts there too.
    /// </summary>
    void ChooseBooks(int more)
    {
        var book = Manager.BagExpBookList[Manager.ExpBookIndex = Index];
        if (book.Num + more < 0) Manager.ReduceExpBookList(book);
        else Manager.AddExpBookList(book);
        book.Num = Math.Clamp(book.Num + more, 0, book.MaxNum);
        // The first message redraws the book at ExpBookIndex, the second the experience that the
        // choice would bring.
        Gate.Send(MSG_ZHENFA_UPDATE_EXPBOOK, true);
        Gate.Send(MSG_ZHENFA_ENGAGE_UPDATE_SELECT);
    }

    static void Feed()
    {
        if (Manager.GetSelectZfLevelIsfull()) ViewHelper.DisplayMessage(AtTopLevel);
        else if (Manager.ExpBookList.Count == 0) ViewHelper.DisplayMessage("没有选择需要消耗的阵法书！");
        else Manager.SendZhenFaShenJi();
    }

    /// <summary>
    /// The order of the checks decides which reason the player reads: level, learning, leadership,
    /// and last whether the formation is already in use.
    /// </summary>
    static void PutInUse()
    {
        bool inTeam = TeamManager.InTeam;
        if (!Manager.GetZhenFaIsUse()) ViewHelper.DisplayMessage("等级不够无法操作阵法！");
        else if (Manager.CurrentZhenFa is not { } formation) return;
        else if (!formation.IsActive) ViewHelper.DisplayMessage("未学习该阵法，无法进行此操作。");
        else if (inTeam && !TeamManager.Instance.BSelfLeader()) ViewHelper.DisplayMessage("组队中，只有队长才可以进行此操作！");
        else if (Manager.UseZhenFaId != formation.id) Manager.SendUseZhenFa();
        else ViewHelper.DisplayMessage(inTeam ? "该阵法已经启动，无需重复操作！" : "该阵法已开启，只有队长启动的阵法才能生效哦！");
    }
}
