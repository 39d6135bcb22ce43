namespace Realm;

static class MoveRequests
{
    /// <summary>The client reports each step, with the cell that the player leaves. It gets an answer only if the player cannot take this step: then
    /// he is put back.</summary>
    [Answers(eC2GType.C2G_AskMove, Skips = 1)]
    public static Result Move(Player player, ref FrameReader r)
    {
        r.Skip(4);   // the role's id, which is always the player's own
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

/// <summary>Limits how fast a player moves: each step costs the time that it takes. Steps that the network has held back may arrive at
/// once.</summary>
sealed class Pace
{
    /// <summary>The seconds that can be saved up, and how much faster than the server's clock a client's clock may run.</summary>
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
