namespace Qinglan;

/// <summary>The order in which names get their places, when several want the same one.</summary>
enum NameRank { Player, Target, Person, Monster, Companion, Drop }

/// <summary>Keeps the names over the world apart, after all boards have followed their figures. A name that would lie on a
/// more important one, or under a button, moves up by lines; if that does not help, it fades until there is room again.</summary>
[Order(210)]
sealed class NameSpacing : Component
{
    const int MostLines = 3;
    const float Line = 20, Gap = 4;
    /// <summary>Units that a health bar takes up below the name.</summary>
    const float Bar = 16;
    /// <summary>Units per second by which a board moves to its line, and how much the opacity of a name can change in a second.</summary>
    const float MoveSpeed = 160, FadeSpeed = 6;
    /// <summary>Units below the player's name in which his head is seen. No other name may hide it.</summary>
    const float Face = 44;

    static NameSpacing? instance;

    readonly List<HeadBoard>[] waiting = [.. Enum.GetValues<NameRank>().Select(static _ => new List<HeadBoard>())];
    readonly NameRoom room = new();

    /// <summary>Called when the board has followed its figure in this frame.</summary>
    public static void Add(HeadBoard board, NameRank rank)
    {
        if (instance.Exists && board.Node.Active) instance.waiting[(int)rank].Add(board);
    }

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () => instance = null);
    }

    public override void LateUpdate()
    {
        room.Clear();
        CoversNames.TakeAll(room);
        for (var rank = NameRank.Player; rank <= NameRank.Drop; rank++)
        {
            foreach (var board in waiting[(int)rank])
                if (board.Exists) Place(board, rank);
            waiting[(int)rank].Clear();
        }
    }

    void Place(HeadBoard board, NameRank rank)
    {
        var size = board.nameLab.PrintedSize + new Vector2(Gap, 0);
        size.Y = MathF.Max(MathF.Round(size.Y / Line), 1) * Line - 1;
        var at = board.Node.LocalPosition;
        float bar = board.hp.Active ? Bar : 0;
        size.Y += bar;
        var middle = new Vector2(at.X, at.Y + size.Y / 2 - bar);
        // If the name of a companion moved up, it would seem to be the name of its master.
        int lines = rank == NameRank.Companion ? 1 : MostLines, line = 0;
        while (line < lines && !room.TryTake(middle + new Vector2(0, line * Line), size)) line++;
        if (rank == NameRank.Player) room.Take(new(at.X, at.Y - Face / 2), new(Face));

        bool shown = line < lines || rank == NameRank.Target;
        board.nameLab.Alpha = board.guildLab.Alpha = board.title_text.Alpha = Towards(board.nameLab.Alpha, shown ? 1 : 0, FadeSpeed);
        // A title that is an effect cannot fade, and disappears together with the name. Without the name nobody would know whose title it is.
        board.title_effect.Active = board.nameLab.Alpha > 0;
        board.Lift = Towards(board.Lift, line < lines ? line * Line : 0, MoveSpeed);
        if (board.Lift > 0) board.Node.LocalPosition = at + new Vector3(0, board.Lift, 0);
    }

    static float Towards(float now, float goal, float speed) => now + Math.Clamp(goal - now, -speed * Time.Delta, speed * Time.Delta);
}
