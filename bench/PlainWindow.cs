namespace Bench;

/// <summary>A window of many parts without the game and its engine. What it costs tells how fast the machine is at the moment.</summary>
static class PlainWindow
{
    const int Lines = 100, CellsOfLine = 10, Rounds = 3;

    /// <summary>Milliseconds of processor time that it takes to make, fill and arrange the window, in the median round.</summary>
    public static double Cost() => FrameMeter.Quantile(Enumerable.Range(0, Rounds).Select(_ => FrameMeter.Cpu(Open)), 0.5);

    static void Open()
    {
        var window = new Box("window");
        for (int i = 0; i < Lines; i++)
        {
            var line = window.Add($"line{i}");
            for (int cell = 0; cell < CellsOfLine; cell++) line.Add($"cell{cell}");
        }
        for (int i = 0; i < Lines; i++)
            for (int cell = 0; cell < CellsOfLine; cell++)
                window.Find($"line{i}")!.Find($"cell{cell}")!.Text = $"{i}/{cell}";
        window.Arrange(0, 0);
    }

    sealed class Box(string name)
    {
        readonly List<Box> inside = [];

        public string Name => name;
        public string Text { get; set; } = "";
        public float X { get; private set; }
        public float Y { get; private set; }

        public Box Add(string part)
        {
            inside.Add(new(part));
            return inside[^1];
        }

        public Box? Find(string part) => inside.Find(box => box.Name == part);

        /// <returns>The height of the box.</returns>
        public float Arrange(float x, float y)
        {
            (X, Y) = (x, y);
            float height = 0;
            foreach (var box in inside) height += box.Arrange(x + 10, y + height);
            return Math.Max(height, Text.Length);
        }
    }
}
