namespace Qinglan;

/// <summary>Keeps the names of things that lie close together apart: they move up by lines, and in a heap some are left out.</summary>
sealed class DropNames
{
    const int MostLines = 3;
    const float Line = 18, Gap = 4;

    readonly NameRoom room = new();
    int frame;

    public static DropNames Instance => One<DropNames>.Instance;

    /// <summary>Moves a board that has followed its thing in this frame; false if there is no room for it.</summary>
    public bool Place(HeadBoard board)
    {
        if (frame != Time.Frame) room.Clear();
        frame = Time.Frame;
        var (at, size) = (board.Node.LocalPosition, new Vector2(board.nameLab.PrintedSize.X + Gap, Line - 1));
        for (int line = 0; line < MostLines; line++)
        {
            if (!room.TryTake(new(at.X, at.Y + line * Line), size)) continue;
            if (line > 0) board.Node.LocalPosition = at + new Vector3(0, line * Line, 0);
            return true;
        }
        return false;
    }
}
