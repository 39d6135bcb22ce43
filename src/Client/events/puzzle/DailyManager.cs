using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A cell of the star puzzle: X is 1 with a frame, Y is 2 with a star.</summary>
sealed class GameStar
{
    public int X { get; set; }
    public int Y { get; set; }
}

/// <summary>The star puzzle: three stars are turned, four cells at a time, until each stands in a frame.</summary>
sealed class DailyManager
{
    public const string Window = "ui_daily";
    const int Side = 3, Stars = 3, Frame = 1, Star = 2;

    public static DailyManager Instance => One<DailyManager>.Instance;

    /// <summary>The cells, row by row from the top left.</summary>
    public List<GameStar> Arr { get; } = [.. Enumerable.Range(0, Side * Side).Select(_ => new GameStar())];

    public bool IsSolved => Arr.Count(cell => cell.X != 0 && cell.Y != 0) >= Stars;

    public void OpenWindow()
    {
        UIManager.Instance.openWindow(Window);
        Init();
    }

    public void CloseWindow() => UIManager.Instance.closeAllUI(false, false);

    public void Init()
    {
        InitArr();
        InitNum();
        Gate.Send(MSG_RUSHVIEW);
    }

    void InitArr() => Arr.ForEach(cell => cell.X = cell.Y = 0);

    /// <summary>Places the frames and the stars on six different cells. The last cell always starts empty.</summary>
    void InitNum()
    {
        GameStar[] cells = [.. Arr.SkipLast(1)];
        Dice.Shared.Shuffle(cells);
        foreach (var cell in cells[..Stars]) cell.X = Frame;
        foreach (var cell in cells[Stars..(2 * Stars)]) cell.Y = Star;
    }

    /// <summary>Turns the four cells of a block clockwise. The blocks are numbered 1 to 4 from the top left; any other number does nothing.</summary>
    public void Turn(int block)
    {
        if (block is < 1 or > 4) return;
        int corner = (block - 1) / 2 * Side + (block - 1) % 2;
        var (topLeft, topRight, bottomLeft, bottomRight) = (Arr[corner], Arr[corner + 1], Arr[corner + Side], Arr[corner + Side + 1]);
        (topLeft.Y, topRight.Y, bottomRight.Y, bottomLeft.Y) = (bottomLeft.Y, topLeft.Y, topRight.Y, bottomRight.Y);
    }
}

/// <summary>Opens the puzzle when the player clicks on its task in the task tracker.</summary>
sealed class StarPuzzleFunction : Entries<FunctionWindow>
{
    public override IEnumerable<FunctionWindow> All => [new(FunctionName.Puzzle, _ => DailyManager.Instance.OpenWindow())];
}
