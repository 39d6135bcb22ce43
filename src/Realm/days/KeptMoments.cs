namespace Realm;

/// <summary>Corrects moments in the saved game, which may have been kept while the machine's clock was years ahead.</summary>
static class KeptMoments
{
    /// <summary>The moment itself, or the present time if the moment lies further ahead than any player ever has to wait for it.</summary>
    /// <param name="moment">A Unix time by <see cref="Server.UnixTime"/>.</param>
    /// <param name="longest">The longest wait in seconds until such a moment; 0 for a moment in which something began.</param>
    public static uint Credible(this Server server, uint moment, long longest = 0) =>
        moment > server.UnixTime + longest ? server.UnixTime : moment;
}
