namespace Realm;

/// <summary>Every role gets its clone as soon as the game offers clones.</summary>
[Unbuilt]
static class CloneRequests
{
    [OnEnter]
    public static void Tell(Player player)
    {
        if (Describe(player) is not { IsOut: true } clone || player.Server.Maps[player.Role.Place.Map] is not { } map) return;
        clone.StandBeside(map.Grid);
        clone.TellMaster(player);
    }

    /// <summary>A clone that is born, or born again, is made anew for all who see it.</summary>
    [OnLevelUp]
    public static void OnMasterLevelUp(Player player, int before)
    {
        if (Describe(player) is { IsOut: true } clone && clone.Rebirths != Clone.RebirthsAt(player.Server.Tables, before)) clone.Arrive();
    }

    [Performs(11000011)]
    public static Result LetOut(Player player, uint first, uint second) =>
        player.Retinue.Clone?.ComeOut() == true ? Result.Answered : Result.Invalid;

    [Performs(11000012)]
    public static Result CallBack(Player player, uint first, uint second) =>
        player.Retinue.Clone?.GoBack() == true ? Result.Answered : Result.Invalid;

    [Answers(eC2GType.c2s_701_GCReqFSMove)]
    public static Result Move(Player player, ref FrameReader r)
    {
        var (x, z) = (r.I16(), r.I16());
        player.Retinue.Clone?.SetOut(x, z);
        return Result.Answered;
    }

    [Answers(eC2GType.c2s_702_GCReqFSUseSkill)]
    public static Result Strike(Player player, ref FrameReader r) => Companion.Answer(player, player.Retinue.Clone, ref r);

    static Clone? Describe(Player player)
    {
        if (player.Retinue.Clone is not { } clone) return null;
        player.Send(CloneMessages.Who(clone));
        player.Send(CloneMessages.Values(clone));
        player.Send(CloneMessages.Skills(clone));
        return clone;
    }
}
