namespace Realm;

static class MoveRequests
{
    /// <summary>A client tells each step from the cell that it leaves. It gets an answer only if the step is none that the
    /// player can take: then he is put back.</summary>
    [Answers(eC2GType.C2G_AskMove)]
    public static Result Move(Player player, ref FrameReader r)
    {
        r.Skip(4);   // always its own role
        int x = r.I32();
        r.Skip(4);   // height
        int z = r.I32();
        byte code = r.U8();
        var at = player.Role.Place;
        if (code >= Steps.Count || (x, z) != (at.X, at.Z) || !player.Pace.Allows(player.Server.Timers.Now)) return player.PutBack();
        var next = at with { X = x + Steps.Of(code).X, Z = z + Steps.Of(code).Z };
        if (player.Server.Maps[at.Map]?.Grid.Walkable(next.X, next.Z) != true) return player.PutBack();
        player.Role.Place = next;
        player.TellStep(x, z, code);
        return Result.Answered;
    }
}

/// <summary>Nobody walks faster than the fastest mount. What the network has held back may arrive at once.</summary>
sealed class Pace
{
    const double StepsPerSecond = 12, AtOnce = 24;

    double left = AtOnce, last;

    public bool Allows(double now)
    {
        left = Math.Min(left + (now - last) * StepsPerSecond, AtOnce);
        last = now;
        if (left < 1) return false;
        left--;
        return true;
    }
}

sealed partial class Player
{
    const double BetweenWords = 0.5;

    double toldBack = double.MinValue;

    public Pace Pace { get; } = new();

    /// <summary>The steps that the client has taken meanwhile start from a wrong cell too; one word is enough for them.</summary>
    public Result PutBack()
    {
        if (Server.Timers.Now - toldBack < BetweenWords) return Result.Answered;
        toldBack = Server.Timers.Now;
        Send(new FrameWriter(eG2CType.GS_GSMoveKickBack).I32(Role.Place.X).I32(0).I32(Role.Place.Z));
        return Result.Answered;
    }
}
