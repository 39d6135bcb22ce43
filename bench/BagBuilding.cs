using System.Diagnostics;

namespace Bench;

/// <summary>How long it takes to make, fill and arrange the 70 cells of a bag, drawing not included.</summary>
static class BagBuilding
{
    const int Cells = 70, Rounds = 200;

    /// <summary>Milliseconds of the best round, as other programs slow some rounds down.</summary>
    public static double Measure() => Stage.Measure(static host =>
    {
        var manager = WindowOpening.OpenRoot();
        manager.openWindowUI("ui_bag", null);
        var root = manager.getRootTrans()!;
        Node cell = root.Search("itemBase", inactive: true)!, grid = cell.Parent!.Find("Grid");
        int[] counts = [.. Enumerable.Range(1, Cells)];
        double best = double.MaxValue;
        for (int i = 0; i < Rounds; i++)
        {
            grid.DestroyChildren();
            Stage.Play(host);
            long start = Stopwatch.GetTimestamp();
            ViewHelper.FormatTemplate(cell, grid, counts, Fill);
            root.Get<UiRoot>().Arrange();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return grid.Children.Length == Cells ? best : throw new InvalidOperationException("The cells were not made");
    });

    static void Fill(int count, Node cell)
    {
        cell.Get<Label>("num").Text = $"{count}";
        cell.Find("quality").Active = cell.Find("icon").Active = true;
        cell.Get<Image>("icon").Sprite = "it_herb";
    }
}
