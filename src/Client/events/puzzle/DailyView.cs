/*
 * Draws the puzzle's nine cells and passes the player's moves to DailyManager, which holds the
 * board. A click on a numbered button sends MSG_CHANGENUM with a block number, and the mediator
 * hands it to ChangNum, which turns the block, redraws the board and tests for the end. A new
 * board is drawn through MSG_RUSHVIEW.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The board of the star puzzle. Solving it finishes the task that led the player here.</summary>
sealed class DailyView : UIBase
{
    static readonly float[] columns = [-200, 15, 200], rows = [0, -154, -308];

    /// <summary>The task that led the player here. It is kept, since the game forgets the followed task as soon as the player takes a step.</summary>
    Task? task;

    public override ViewMediator Register() => new DailyMediactor(this);

    public override void OnOpneUI(object? args) => task = TaskManager.Instance.followTask;

    /// <summary>
    /// Cells count row by row, three to a row: cell 5 is column 2 of row 1 and stands at (200,
    /// -154).
    /// </summary>
    static Vector3 Pos(int cell) => new(columns[cell % columns.Length], rows[cell / columns.Length], 0);

    public void RushView()
    {
        var board = F("Panel/membergrid");
        foreach (var (index, cell) in DailyManager.Instance.Arr.Index())
        {
            board.FindOrNull($"{index}")?.Destroy();
            // A star in a frame takes template 1, a bare frame 2, a loose star 3 and an empty cell
            // 4.
            int template = (cell.X != 0, cell.Y != 0) switch { (true, true) => 1, (true, false) => 2, (false, true) => 3, _ => 4 };
            AwardCells.Copy(F($"Panel/{template}"), board, $"{index}", Pos(index));
        }
    }

    public void ChangNum(int dex)
    {
        DailyManager.Instance.Turn(dex);
        RushView();
        CheckGameOver();
    }

    public void CheckGameOver()
    {
        if (!DailyManager.Instance.IsSolved) return;
        ViewHelper.DisplayMessage("完成任务");
        Gate.Send(MSG_CLOSEDAILY);
        // If no task was followed when the window opened, a solved board only shows the message
        // and closes.
        if (task is null) return;
        TaskManager.Instance.changeTaskState(task, eTaskState.eFinish);
        LuaAction.sendAction(EventActions.SolvePuzzle, task.taskID, 0);
    }
}

sealed class DailyMediactor(DailyView view) : ViewMediator<DailyView>(view, MediatorName.DAILYGAME_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_RUSHVIEW] = _ => View.RushView(),
        [MSG_CLOSEDAILY] = _ => UIManager.Instance.closeWindow(DailyManager.Window),
        [MSG_CHANGENUM] = With<int>(View.ChangNum),
    };
}

sealed class BtnDailyMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = () => Gate.Send(MSG_CLOSEDAILY),
        ["button1"] = () => Gate.Send(MSG_CHANGENUM, 1),
        ["button2"] = () => Gate.Send(MSG_CHANGENUM, 2),
        ["button3"] = () => Gate.Send(MSG_CHANGENUM, 3),
        ["button4"] = () => Gate.Send(MSG_CHANGENUM, 4),
    };
}
