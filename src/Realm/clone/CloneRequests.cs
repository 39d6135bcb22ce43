namespace Realm;

/// <summary>The requests that let the clone out, call it back, move it and make it strike.</summary>
static class CloneRequests
{
    [OnEnter]
    public static void Tell(Player player)
    {
        Describe(player);
        if (player.Retinue.Clone is not { IsOut: true } clone || player.Server.Maps[player.Role.Place.Map] is not { } map) return;
        clone.StandBeside(map.Grid);
        clone.TellMaster(player);
    }

    /// <summary>Tells the player everything about his clone except where it is. Without a clone nothing is sent, as the client has forgotten the
    /// previous role's clone at the log-out.</summary>
    public static void Describe(Player player)
    {
        if (player.Retinue.Clone is not { } clone) return;
        player.Send(CloneMessages.Who(clone));
        clone.UpdateAttributes(player);
        player.Send(CloneMessages.Skills(clone.State));
        player.Send(CloneMessages.Spirit(clone.State));
    }

    /// <summary>A clone that had fallen may have come back by itself just before this request arrived.</summary>
    [Performs(CloneActions.LetOut)]
    public static Result LetOut(Player player, uint first, uint second) => player.Retinue.Clone switch
    {
        { Status: CloneStatus.Fallen } => CloneRefusal.Recovering,
        { } clone when clone.IsOut || clone.ComeOut() => Result.Answered,
        _ => Result.Invalid,
    };

    /// <summary>The clone may have fallen while the client asked the player to confirm.</summary>
    [Performs(CloneActions.CallBack)]
    public static Result CallBack(Player player, uint first, uint second)
    {
        if (player.Retinue.Clone is not { } clone || !clone.GoBack()) return Result.Invalid;
        if (clone.Status == CloneStatus.Fallen) player.Send(clone.Vanishing(dead: false));
        return Result.Answered;
    }

    [Answers(eC2GType.c2s_701_GCReqFSMove)]
    public static Result Move(Player player, ref FrameReader r)
    {
        var (x, z) = (r.I16(), r.I16());
        if (player.Retinue.Clone is not { IsOut: true } clone) return Result.Answered;
        if (player.Instance?.Map.Grid.Walkable(x, z) == false) player.Send(CloneMessages.SetBack(clone));
        else clone.SetOut(x, z);
        return Result.Answered;
    }

    [Answers(eC2GType.c2s_702_GCReqFSUseSkill)]
    public static Result Strike(Player player, ref FrameReader r) => Companion.Answer(player, player.Retinue.Clone, ref r);
}
