namespace Engine;

/// <summary>Lines of text, the newest at the bottom; older ones can be pulled back into sight.</summary>
public sealed class TextList : Component, ITakesDrags
{
    const int MostLines = 60;
    const float UnitsPerNotch = 40;

    readonly List<string> lines = [];
    Label? label;
    float back;

    public void Add(string text)
    {
        if (Gone) return;
        if (lines.Count == MostLines) lines.RemoveAt(0);
        lines.Add(Mark.Closed(text));
        Show();
    }

    public void Clear()
    {
        lines.Clear();
        back = 0;
        Show();
    }

    public override void LateUpdate() => Place();

    bool ITakesDrags.Wants(Vector2 way) => MathF.Abs(way.Y) >= MathF.Abs(way.X) && Hidden > 0;
    void ITakesDrags.DragBegins(Vector2 start) { }
    void ITakesDrags.DragEnds() { }
    void ITakesDrags.Drag(Vector2 delta) => back -= delta.Y / UiRoot.Scale;
    void ITakesDrags.Turn(float wheel) => back += wheel * UnitsPerNotch;

    Label Label => label ??= Node.GetOrNull<Label>() ?? Node.GetOrNull<Label>("Label") ?? Node.Add<Label>(l => l.Sizes = false);

    /// <summary>Height in units of the text that does not fit into the list.</summary>
    float Hidden => MathF.Max(0, Label.PrintedSize.Y - Label.Size.Y);

    void Show()
    {
        Label.Sizes = false;
        Label.AtTop = true;
        Label.Text = string.Join('\n', lines);
        Place();
    }

    void Place()
    {
        back = Math.Clamp(back, 0, Hidden);
        Label.Scrolled = new(0, Hidden - back);
    }
}
