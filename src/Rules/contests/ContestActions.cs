namespace Rules;

/// <summary>Numbers of the server's actions for tournaments, the field of glory and guild escorts, which the client can request.</summary>
public static class ContestActions
{
    public const uint OpenGloryShop = 10000103, LeaveBout = 10000205, LeaveLounge = 10000216, OfferEscort = 32000051,
        EnterTournament = 32000052, EnterRace = 32000053, RefreshEscort = 90320001, StartEscort = 90320002, WalkOn = 90320013,
        CallForHelp = 90320014, DropEscort = 90320015;
}
