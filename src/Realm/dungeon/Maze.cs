namespace Realm;

/// <summary>A cell of the maze's road; the ids count from 1.</summary>
/// <param name="Award">The goods for a player who stops on this cell.</param>
/// <param name="Price">The diamonds for which this cell's guard lets the player pass.</param>
[Table("Maze")]
sealed record MazeRow(int Id, int Row, int Column, MazeCell Kind = MazeCell.Plain, Goods[] Award = null!, int Price = 0);

/// <summary>A road that the player walks once a day, by the throw of a die. He stops at every box and at every guard. A guard lets him pass after he
/// has won in a gate of the story, or has paid.</summary>
static class Maze
{
    const int Level = 20, EnergyPerThrow = 2, DieFaces = 3;
    /// <summary>The cell on which the player stands, and the cell of the last guard who has let him pass, both counted from 0.</summary>
    static readonly Counter position = Counter.Daily("maze.position"), passedGuard = Counter.Daily("maze.guard");

    [Performs(DungeonActions.ShowMaze)]
    public static Result Show(Player player, uint first, uint second) => player.Level < Level ? Result.LevelTooLow : Tell(player);

    [Performs(DungeonActions.MazeStep)]
    public static Result Step(Player player, uint first, uint second)
    {
        if (player.Level < Level) return Result.LevelTooLow;
        if (TaskOf(player) is not (MazeTaskType.Start or MazeTaskType.Normal)) return Result.NotAllowed;
        int from = player.Counters[position], to = from + 1, thrown = Dice.Shared.Next(1, DieFaces + 1);
        while (to < from + thrown && CellAt(player, to)!.Kind == MazeCell.Plain) to++;
        if (player.Exchange([Energy.Of(EnergyPerThrow)], CellAt(player, to)!.Award) is { Refused: true } refusal) return refusal;
        player.Counters[position] = to;
        return Tell(player);
    }

    [Performs(DungeonActions.MazePay)]
    public static Result Pay(Player player, uint first, uint second)
    {
        if (TaskOf(player) != MazeTaskType.Task) return Result.Invalid;
        if (player.Pay(Money.Diamonds(CellAt(player, player.Counters[position])!.Price)) is { Refused: true } refusal) return refusal;
        player.Counters[passedGuard] = player.Counters[position];
        return Tell(player);
    }

    [OnFinish]
    public static void NoteDungeon(Player player, Deed deed, int id)
    {
        if (deed != Deed.Dungeon || !Gates.IsGate(player.Server, (uint)id) || TaskOf(player) != MazeTaskType.Task) return;
        player.Counters[passedGuard] = player.Counters[position];
        player.Send(ScriptMessages.Notice("maze_guard_gone"));
    }

    static MazeRow? CellAt(Player player, int index) => player.Server.Row<MazeRow>(index + 1);

    static MazeTaskType TaskOf(Player player) => CellAt(player, player.Counters[position])?.Kind switch
    {
        null => MazeTaskType.None,
        MazeCell.Start => MazeTaskType.Start,
        MazeCell.End => MazeTaskType.End,
        MazeCell.Guard when player.Counters[passedGuard] != player.Counters[position] => MazeTaskType.Task,
        _ => MazeTaskType.Normal,
    };

    static Result Tell(Player player)
    {
        int at = player.Counters[position];
        var road = player.Server.Rows<MazeRow>().OrderBy(cell => cell.Id)
            .Select(cell => $"{cell.Row},{cell.Column},{cell.Kind:D},{RunResults.Pairs(cell.Award)}".TrimEnd(','));
        player.Send(ScriptMessages.Of(ScriptType.ShowMaze, (uint)at, (uint)TaskOf(player), string.Join('|', road), (uint)(CellAt(player, at)?.Price ?? 0)));
        return Result.Answered;
    }
}
