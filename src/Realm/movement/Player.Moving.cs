namespace Realm;

sealed partial class Player
{
    const double BetweenCorrections = 0.5, StepsInFlightSeconds = 1;

    double quietUntil;

    /// <summary>When the player was last put back on his true cell.</summary>
    public double ToldBack { get; private set; } = double.MinValue;

    /// <summary>The player's speed, in tiles a second.</summary>
    public double Speed => Role.Value(eFighintPropertyCate.eFPC_MoveSpeed) / 1000.0 * Buffs.Pace * (Ride?.Pace ?? 1);

    /// <summary>Called when the player is sent elsewhere. His last steps may still be on their way to the server, and putting him back for them would
    /// end the walk that his client continues on arrival.</summary>
    public void OverlookSteps() => quietUntil = Server.Timers.Now + StepsInFlightSeconds;

    /// <summary>Puts the player back on the cell where the server has him. The steps that the client has taken in the meantime start from a wrong
    /// cell too, and one correction covers them all.</summary>
    public Result PutBack()
    {
        if (Server.Timers.Now < quietUntil) return Result.Answered;
        (ToldBack, quietUntil) = (Server.Timers.Now, Server.Timers.Now + BetweenCorrections);
        Send(new FrameWriter(eG2CType.GS_GSMoveKickBack).I32(Role.Place.X).I32(0).I32(Role.Place.Z));
        return Result.Answered;
    }
}
