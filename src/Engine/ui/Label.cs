namespace Engine;

public sealed class Label : Widget
{
    public string Text { get => throw null!; set { } }
    public int FontSize { get => throw null!; set { } }
    public TextEffect Effect { get => throw null!; set { } }
    public Color EffectColor { get => throw null!; set { } }
    public Vector2 PrintedSize { get => throw null!; }
    public string? LinkAt(Vector2 screen) => throw null!;
    public Vector2 PlaceOf(int character) => throw null!;
}

public enum TextEffect { None, Shadow, Outline }
