namespace Realm;

/// <summary>Things in the map that act on players who step on them.</summary>
static class MapFixtures
{
    const int Snare = 10000092;
    const double SnareShare = 0.08;

    /// <summary>The bandits' snare in the forest. It hurts the player, but never kills him.</summary>
    [Performs(SceneActions.StepIntoSnare)]
    public static Result StepIntoSnare(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Snare)) return Result.TooFar;
        int damage = Math.Min((int)(player.Value(eFighintPropertyCate.eFPC_MaxHP) * SnareShare), player.Hp - 1);
        if (damage > 0) player.Server.Hits.Deal(player, player, Blow.Of(damage, DAMAGE_TYPE.CSR_Buff));
        player.Send(ScriptMessages.Notice("踩中了山贼的绊索！"));
        return Result.Answered;
    }

    /// <summary>The client reports that the leader has taken a passage. Nothing needs to be done, as the realm leads his followers by
    /// itself.</summary>
    [Answers(eC2GType.C2G_GCAskNPCTransmit, Skips = 4)]
    public static Result NotePassage(Player player, ref FrameReader r) => Result.Answered;
}
