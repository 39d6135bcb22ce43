namespace Realm;

static class MoveRequests
{
    /// <summary>A client tells each step from the cell that it leaves. It gets an answer only if the step is none that the
    /// player can take: then he is put back.</summary>
    [Answers(eC2GType.C2G_AskMove, Skips = 1)]
    public static Result Move(Player player, ref FrameReader r)
    {
        r.Skip(4);   // always its own role
        int x = r.I32();
        r.Skip(4);   // height
        int z = r.I32();
        byte code = r.U8();
        if (player.IsPassenger) return Result.Answered;
        var at = player.Role.Place;
        if (code >= Steps.Count || (x, z) != (at.X, at.Z) || !player.Alive || player.Buffs.Roots) return player.PutBack();
        if (!player.Role.Pace.Allows(player.Server.Timers.Now, Steps.Time(code, player.Speed))) return player.PutBack();
        var next = at with { X = x + Steps.Of(code).X, Z = z + Steps.Of(code).Z };
        if (player.Instance?.IsWalkable(next.X, next.Z) != true) return player.PutBack();
        player.Role.Place = next;
        player.TellStep(x, z, code);
        return Result.Answered;
    }
}

/// <summary>Each step costs the time that it takes. What the network has held back may arrive at once.</summary>
sealed class Pace
{
    /// <summary>Seconds that can be saved up, and how much faster a client's clock may run.</summary>
    const double AtOnce = 4, Leeway = 1.25;

    double left = AtOnce, last;

    public bool Allows(double now, double seconds)
    {
        left = Math.Min(left + (now - last) * Leeway, AtOnce);
        last = now;
        if (left < seconds) return false;
        left -= seconds;
        return true;
    }
}
