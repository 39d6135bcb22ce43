namespace Showcase;

// Where things stand on the screen.
sealed partial class LookCheck
{
    /// <summary>A text, picture or figure on the screen: its edges in pixels (left, top, right and bottom), and the text.</summary>
    public readonly record struct Shown(Vector4 Edges, string Text)
    {
        public override string ToString() => $"{Edges} {Text}".TrimEnd();
    }

    /// <summary>Everything that the interface shows, by its place in the tree. The names and bars of the world are left out.</summary>
    public static Dictionary<string, Shown> Places()
    {
        Dictionary<string, Shown> places = [];
        foreach (var entry in Drawn())
        {
            if (entry.Widget is not { } widget || widget.Alpha * entry.Brush.Alpha < 0.1f || IsOfWorld(widget.Node)) continue;
            var seen = entry.Brush.Around(widget is Label label ? InkOf(label) : widget.Area);
            Note(widget.Node, new(seen.Left, seen.Top, seen.Right, seen.Bottom), widget is Label text ? Printed(text) : "");
        }
        foreach (var part in Visual.All.OfType<MeshPart>())
            if (Camera.InOrder.Find(camera => part.Node.IsWithin(camera.Node)) is { } camera)
            {
                var (ball, low) = (part.Bounds, new Vector2(0, App.ScreenSize.Y));
                var middle = Vector2.Abs(camera.ToScreen(ball.Center).AsVector2() - low);
                float reach = Vector2.Distance(middle, Vector2.Abs(camera.ToScreen(ball.Center + new Vector3(0, ball.Radius, 0)).AsVector2() - low));
                Note(part.Node, new(middle - new Vector2(reach), middle.X + reach, middle.Y + reach), "");
            }
        return places;

        void Note(Node node, Vector4 edges, string text)
        {
            string name = node.Place;
            for (int i = 2; !places.TryAdd(name, new(edges, text)); i++) name = $"{node.Place} [{i}]";
        }
    }
}
