namespace Realm;

static class WorkRequests
{
    /// <summary>The kinds of work: gathering, digging, fishing, travelling and meditating.</summary>
    const int Kinds = 5;
    const float LongestSeconds = 60;

    /// <summary>A player begins some work that takes a while, and everybody around sees him do it.</summary>
    [Answers(eC2GType.C2G_GCCollectActionReq)]
    public static Result Begin(Player player, ref FrameReader r)
    {
        r.Skip(sizeof(uint) /* the role's id, which the server knows */);
        int kind = r.I32();
        var (x, _, z) = (r.F32(), r.F32(), r.F32());
        r.Skip(3 * sizeof(float) /* the player's position, which the server knows */);
        float seconds = r.F32();
        uint task = r.U32();
        if (r.Short || !player.Alive || kind is < 0 or >= Kinds || seconds is not (>= 0 and <= LongestSeconds) || !float.IsFinite(x + z)) return Result.Failed;
        player.Instance?.Tell(player, () => new FrameWriter(eG2CType.GS2G_GCCollectAction)
            .U32(player.Role.Id).I32(kind).F32(x).F32(0).F32(z)
            .F32((float)((player.X + 0.5) * Steps.CellSize)).F32(0).F32((float)((player.Z + 0.5) * Steps.CellSize)).F32(seconds).U32(task));
        return Result.Answered;
    }
}
