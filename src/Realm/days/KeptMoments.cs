namespace Realm;

/// <summary>For moments in the saved game: they may have been kept while the machine's clock was years ahead.</summary>
static class KeptMoments
{
    /// <summary>The moment itself, or now if it lies further ahead than anybody ever has to wait for it.</summary>
    /// <param name="moment">By <see cref="Server.UnixTime"/>.</param>
    /// <param name="longest">Seconds; 0 for a moment in which something began.</param>
    public static uint Credible(this Server server, uint moment, long longest = 0) =>
        moment > server.UnixTime + longest ? server.UnixTime : moment;
}
