namespace Realm;

sealed partial class Player
{
    const double BetweenCorrections = 0.5, StepsInFlightSeconds = 1;

    double quietUntil;

    /// <summary>When he was last put back.</summary>
    public double ToldBack { get; private set; } = double.MinValue;

    /// <summary>Tiles in a second.</summary>
    public double Speed => Role.Value(eFighintPropertyCate.eFPC_MoveSpeed) / 1000.0 * Buffs.Pace * (Ride?.Pace ?? 1);

    /// <summary>He has been sent elsewhere, and his last steps may still be on their way. Putting him back for them would end
    /// the walk that he takes up on arrival.</summary>
    public void OverlookSteps() => quietUntil = Server.Timers.Now + StepsInFlightSeconds;

    /// <summary>The steps that the client has taken meanwhile start from a wrong cell too; one correction covers them all.</summary>
    public Result PutBack()
    {
        if (Server.Timers.Now < quietUntil) return Result.Answered;
        (ToldBack, quietUntil) = (Server.Timers.Now, Server.Timers.Now + BetweenCorrections);
        Send(new FrameWriter(eG2CType.GS_GSMoveKickBack).I32(Role.Place.X).I32(0).I32(Role.Place.Z));
        return Result.Answered;
    }
}
