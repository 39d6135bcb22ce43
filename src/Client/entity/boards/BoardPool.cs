namespace Qinglan;

/// <summary>Hands out the boards over the heads. Most kinds of board have a parent node, and settings can hide some of these nodes as a whole. Below
/// its parent node the boards are divided into small groups.</summary>
static class BoardPool
{
    const string Board = "head_board", Unused = "Rubbishs", NoId = "0";

    /// <param name="holder">The name of the parent node; empty for boards without one, which no setting hides.</param>
    /// <param name="prefix">The beginning of the names of the groups.</param>
    /// <returns>Null while there is no interface.</returns>
    public static HeadBoard? Take(Component owner, string id, string holder = "", string prefix = "", int size = 0)
    {
        if (MainLogic.CreatePoolName() is not { } pool) return null;
        var place = holder.Length > 0 && pool.Group.FindOrNull(holder) is { } found ? GroupIn(found, prefix, size) : pool.Group;
        if (pool.Take(Board, place)?.GetOrNull<HeadBoard>() is not { } board) return null;
        board.Begin(owner, id);
        return board;
    }

    public static void Return(HeadBoard board)
    {
        if (!board.Exists || Pool.Named("ui_names") is not { } pool) return;
        board.End();
        board.Node.Name = NoId;
        if (pool.Group.FindOrNull(Unused) is { } rest) board.Node.Attach(rest);
        pool.Return(board.Node);
    }

    /// <summary>How high above a figure's feet its name stands. If the model has a point for it, that one counts.</summary>
    public static float HeightOver(Node figure, float otherwise) =>
        figure.Search("help_hp", inactive: true) is { } point ? point.WorldPosition.Y - figure.WorldPosition.Y : otherwise;

    /// <summary>The first group with room for another board, or a new group.</summary>
    static Node GroupIn(Node holder, string prefix, int size)
    {
        int number = 0;
        foreach (var group in holder.Children)
        {
            if (!group.Name.StartsWith(prefix, StringComparison.Ordinal)) continue;
            if (group.Children.Length < size) return group;
            number++;
        }
        return new(prefix + number, holder);
    }
}
