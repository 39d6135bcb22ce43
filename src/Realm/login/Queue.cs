namespace Realm;

/// <summary>The players who wait because the world is full. The first of them comes in as soon as somebody leaves.</summary>
sealed class Queue(Server server)
{
    const double Interval = 1;
    const int SecondsEach = 30;
    /// <summary>After so many seconds a player who looks at his list of roles without entering the world must make room, if others wait.</summary>
    const double SecondsToChoose = 300;

    readonly List<(Session Session, Account Account)> waiting = [];

    public bool Full => waiting.Count > 0 || IsTaken;

    bool IsTaken => server.Sessions.Count(session => session.Account is not null) >= server.Options.MostPlayers;

    /// <summary>Shows the player the roles of his account, now or when his turn comes. Until then his session has no account.</summary>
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

    /// <summary>Sends players away who have looked at their roles for too long. The message leads their clients back to the log-in.</summary>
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
