namespace Qinglan;

/// <summary>Shows the maze, a board that the server keeps. After each move the server sends the whole board.</summary>
static class MazeManager
{
    public const string Window = "ui_maze";

    /// <summary>Opens the window. The message's text holds a line for each cell of the road: row, column, kind, and pairs of an item and its
    /// count.</summary>
    public static void OpenWindow(NotifyClientLuaMsg m)
    {
        int[][] cells = [.. m.text.Split('|').Select(line => line.Split(',').Select(Cells.Int).ToArray()).Where(cell => cell.Length >= 3)];
        if (m.param2 >= cells.Length) return;
        List<MazeView.Road> roads = [.. cells.Select(cell => new MazeView.Road(cell[0], cell[1], (MazeView.RoadType)cell[2]))];
        List<MazeAwardVo> awards = [.. cells.Select((cell, index) =>
            new MazeAwardVo(index, [.. cell.Skip(3).Chunk(2).Select(pair => new TypeStruct(pair[0], ConsumeType.Item, pair[^1]))]))];
        var task = new MazeTaskVo((int)m.param2, (MazeTaskType)m.param3, (int)m.param4);
        if (!UIManager.Instance.isWindowOpen(Window)) UIManager.Instance.openWindow(Window, isCloseAll: true);
        UIManager.Instance.getUIFromMemory(Window)?.Get<MazeView>().Show(roads, awards, task);
    }
}

/// <summary>What the player has to do on his cell of the maze.</summary>
/// <param name="Id">The index of the player's cell on the road.</param>
/// <param name="NowComplatePrice">How many diamonds a guard takes to let the player pass.</param>
sealed record MazeTaskVo(int Id, MazeTaskType Type, int NowComplatePrice);

/// <param name="Index">The index of the award's cell on the road.</param>
sealed record MazeAwardVo(int Index, List<TypeStruct> AwardItems);

sealed class BtnMazeMsg : Buttons
{
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["step"] = () =>
        {
            LuaAction.sendAction(DungeonActions.MazeStep, 0, 0);
            AudioManager.Instance.PlayUIAudio("Sound/ui/saizi");
        },
        ["pay"] = () => LuaAction.sendAction(DungeonActions.MazePay, 0, 0),
        ["fight"] = RaidManager.Instance.openCopyMap,
    };
}
