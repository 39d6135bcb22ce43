namespace Realm;

/// <summary>Those who wait because the world is full. The first comes in as soon as somebody leaves.</summary>
sealed class Queue(Server server)
{
    const double Interval = 1;
    const int SecondsEach = 30;
    /// <summary>Whoever shows his roles for so long and enters with none keeps a place that others wait for.</summary>
    const double SecondsToChoose = 300;

    readonly List<(Session Session, Account Account)> waiting = [];

    public bool Full => waiting.Count > 0 || IsTaken;

    bool IsTaken => server.Sessions.Count(session => session.Account is not null) >= server.Options.MostPlayers;

    /// <summary>Shows the player its roles, now or when its turn comes. Until then its session has no account.</summary>
    public void Admit(Session session, Account account)
    {
        if (!Full)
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
        if (IsTaken) MakeRoom();
        while (waiting is [var next, ..] && !IsTaken)
        {
            waiting.RemoveAt(0);
            LetIn(next.Session, next.Account);
        }
        if (waiting.Count != before) TellPlaces();
        return waiting.Count > 0;
    }

    /// <summary>The client of whoever has to go leads him to the log-in.</summary>
    void MakeRoom()
    {
        foreach (var idle in server.Sessions.Where(one => one is { Account: not null, Player: null } && server.Timers.Now - one.ChoosesSince >= SecondsToChoose)
            .OrderBy(one => one.ChoosesSince).Take(waiting.Count).ToArray())
        {
            idle.Send(LoginMessages.Entered(null, server));
            idle.Close();
        }
    }

    void LetIn(Session session, Account account)
    {
        (session.Account, session.ChoosesSince) = (account, server.Timers.Now);
        session.Send(LoginMessages.Roles(account, session.Seed));
    }

    void TellPlaces()
    {
        for (int i = 0; i < waiting.Count; i++) waiting[i].Session.Send(LoginMessages.Place(i, SecondsEach));
    }
}
