namespace Realm;

/// <summary>The connections on which nobody has logged in yet. Anybody can open them, so only a limited number is kept, and each not for
/// long.</summary>
sealed class Strangers
{
    const int Most = 1000;
    const double SecondsToLogIn = 60, Interval = 1;

    readonly Server server;
    readonly List<(Session Session, double Until)> oldestFirst = [];

    public Strangers(Server server)
    {
        this.server = server;
        server.Timers.Every(Interval, () =>
        {
            while (oldestFirst is [{ Until: var until }, ..] && until <= server.Timers.Now) CloseOldest();
            return true;
        });
    }

    /// <summary>Adds a connection. If there are too many, the oldest one is closed.</summary>
    public void Add(Session session)
    {
        if (oldestFirst.Count == Most) oldestFirst.RemoveAll(known => known.Session.HasLoggedIn || !known.Session.Open);
        if (oldestFirst.Count == Most) CloseOldest();
        oldestFirst.Add((session, server.Timers.Now + SecondsToLogIn));
    }

    void CloseOldest()
    {
        var session = oldestFirst[0].Session;
        oldestFirst.RemoveAt(0);
        if (!session.HasLoggedIn) session.Close();
    }
}
