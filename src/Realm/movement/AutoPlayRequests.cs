namespace Realm;

/// <summary>What the realm keeps for those who fight by themselves.</summary>
static class AutoPlayRequests
{
    [Answers(eC2GType.G2C_GCReqSetEnergyStone)]
    public static Result SetStones(Player player, ref FrameReader r)
    {
        player.Role.State<AutoPlayState>().Stones = new(r.Bool(), r.Bool(), r.Bool());
        TellStones(player);
        return Result.Answered;
    }

    /// <summary>No stone has been charged: there is no divine weapon that would use it.</summary>
    [OnEnter]
    public static void TellStones(Player player)
    {
        var (own, pet, clone) = player.Role.State<AutoPlayState>().Stones;
        player.Send(new FrameWriter(eG2CType.C2G_GSNotifyEnergyStoneData).I32(0).Bool(own).Bool(pet).I32(0).Bool(clone));
    }

    /// <summary>Nobody leads a team.</summary>
    [Answers(eC2GType.C2G_GCTeamAgreeApplyReq)]
    public static Result Admit(Player player, ref FrameReader r) => Result.Failed;
}

/// <summary>For whom energy stones are used up.</summary>
sealed record StoneSwitches(bool Own, bool Pet, bool Companion);

[Saved("auto-play")]
sealed class AutoPlayState
{
    public StoneSwitches Stones { get; set; } = new(false, false, false);
}
