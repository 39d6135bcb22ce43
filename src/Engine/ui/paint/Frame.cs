/*
 * Keeps its edges as given, in window pixels, widget units or texture places alike, so
 * Brush.Mirror can swap Left and Right.
 */
namespace Engine;

/// <summary>A rectangle in pixels from the window's top left corner, y down.</summary>
readonly record struct Frame(float Left, float Top, float Right, float Bottom)
{
    public float Width => Right - Left;
    public float Height => Bottom - Top;
    public bool Empty => Right <= Left || Bottom <= Top;

    /// <summary>
    /// Frames that lie apart give crossed edges: 0 to 10 cut with 20 to 30 has Left 20 and Right
    /// 10, which Empty catches.
    /// </summary>
    public Frame Cut(in Frame o) =>
        new(MathF.Max(Left, o.Left), MathF.Max(Top, o.Top), MathF.Min(Right, o.Right), MathF.Min(Bottom, o.Bottom));
    public bool Touches(in Frame o) => Left < o.Right && o.Left < Right && Top < o.Bottom && o.Top < Bottom;
    public bool Holds(Vector2 p) => p.X >= Left && p.X < Right && p.Y >= Top && p.Y < Bottom;
    public Frame Widened(float by) => new(Left - by, Top - by, Right + by, Bottom + by);
    public Frame Rounded() => new(MathF.Round(Left), MathF.Round(Top), MathF.Round(Right), MathF.Round(Bottom));
}
