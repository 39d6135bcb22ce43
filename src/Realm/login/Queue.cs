namespace Realm;

/// <summary>Those who wait because the world is full. The first comes in as soon as somebody leaves.</summary>
sealed class Queue(Server server)
{
    const double Interval = 1;
    const int SecondsEach = 30;

    readonly List<(Session Session, Account Account)> waiting = [];

    bool Full => server.Sessions.Count(session => session.Account is not null) >= server.Options.MostPlayers;

    /// <summary>Shows the player its roles, now or when its turn comes. Until then its session has no account.</summary>
    public void Admit(Session session, Account account)
    {
        if (waiting.Count == 0 && !Full)
        {
            LetIn(session, account);
            return;
        }
        if (waiting.Count == 0) server.Timers.Every(Interval, Advance);
        waiting.Add((session, account));
        TellPlaces();
    }

    bool Advance()
    {
        int before = waiting.Count;
        waiting.RemoveAll(w => !w.Session.Open);
        while (waiting is [var next, ..] && !Full)
        {
            waiting.RemoveAt(0);
            LetIn(next.Session, next.Account);
        }
        if (waiting.Count != before) TellPlaces();
        return waiting.Count > 0;
    }

    static void LetIn(Session session, Account account)
    {
        session.Account = account;
        session.Send(LoginMessages.Roles(account, session.Seed));
    }

    void TellPlaces()
    {
        for (int i = 0; i < waiting.Count; i++) waiting[i].Session.Send(LoginMessages.Place(i, SecondsEach));
    }
}
