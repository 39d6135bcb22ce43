namespace Realm;

static class MoveRequests
{
    /// <summary>Steps by their number on the wire; 0 is none.</summary>
    static readonly (int X, int Z)[] steps = [(0, 0), (0, 1), (1, 1), (1, 0), (1, -1), (0, -1), (-1, -1), (-1, 0), (-1, 1)];

    /// <summary>A client tells each step from the cell that it leaves. It gets no answer.</summary>
    [Answers(eC2GType.C2G_AskMove)]
    public static Result Move(Player player, ref FrameReader r)
    {
        r.Skip(4);   // always its own role
        int x = r.I32();
        r.Skip(4);   // height
        int z = r.I32();
        byte step = r.U8();
        if (step >= steps.Length) return Result.Answered;
        player.Role.Place = player.Role.Place with { X = x + steps[step].X, Z = z + steps[step].Z };
        return Result.Answered;
    }
}
