namespace Realm;

/// <summary>What acts on whoever steps on it.</summary>
static class MapFixtures
{
    const int Snare = 10000092;
    const double SnareShare = 0.08;

    /// <summary>The bandits' snare in the forest. It hurts, but never kills.</summary>
    [Performs(SceneActions.StepIntoSnare)]
    public static Result StepIntoSnare(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Snare)) return Result.TooFar;
        int damage = Math.Min((int)(player.Value(eFighintPropertyCate.eFPC_MaxHP) * SnareShare), player.Hp - 1);
        if (damage > 0) player.Server.Hits.Deal(player, player, Blow.Of(damage, DAMAGE_TYPE.CSR_Buff));
        player.Send(ScriptMessages.Notice("踩中了山贼的绊索！"));
        return Result.Answered;
    }

    /// <summary>Followers are led by the realm, so they need no word of their leader's passage.</summary>
    [Answers(eC2GType.C2G_GCAskNPCTransmit, Skips = 4)]
    public static Result NotePassage(Player player, ref FrameReader r) => Result.Answered;
}
