namespace Realm;

/// <summary>The data that a role gets back if it returns to the world soon after a log-out.</summary>
sealed class LastVisit(Role role)
{
    const double Seconds = 120;

    OnePerType left = new(role);
    double endedAt;

    public void GoOn(double now)
    {
        if (now > endedAt + Seconds) left = new(role);
    }

    public void End(double now) => endedAt = now;

    public T Get<T>() where T : class => left.Get<T>();
}

/// <summary>A role while it is in the world. A feature keeps its data for that time in <see cref="Transient{T}"/>.</summary>
sealed partial class Player
{
    OnePerType? transient;

    Player(Server server, Session? session, Role role)
    {
        (Server, Session, Role) = (server, session, role);
        Resident = session is null ? new(this) : null;
        role.Limit<LastVisit>().GoOn(server.Timers.Now);
    }

    public Server Server { get; }
    public Role Role { get; }
    /// <summary>The connection of the player's client; null for a resident.</summary>
    public Session? Session { get; }
    /// <summary>The program that plays a resident in place of a client; null for a real player.</summary>
    public Resident? Resident { get; }
    /// <summary>False from the log-out on. The next login makes another player object.</summary>
    public bool IsOnline { get; private set; } = true;

    /// <summary>Brings a role into the world. The client waits only for the messages Entered, Info and Change before it loads the scene, and puts all
    /// others aside until then.</summary>
    public static void Enter(Session session, Role role)
    {
        session.Player?.Leave();
        session.Server.Residents.Start();
        var player = session.Player = session.Server.Players[role.Id] = new(session.Server, session, role);
        var kept = session.Server.Instances.KeepingPlaceOf(role);
        player.FindPlace(kept);
        Dressing.GiveFirstPieces(player.Server, role);
        role.RecomputeAttributes(player.Server);
        player.RestoreAfterLogin();
        player.Send(LoginMessages.Entered(session.Account, session.Server));
        player.Send(RoleMessages.Info(player));
        player.Send(SceneMessages.Change(role.Place, kept));
        Events.Entered(player);
        player.EnterMap(kept);
    }

    public static Player EnterAsResident(Server server, Role role)
    {
        var player = new Player(server, null, role);
        server.Residents.NoteLogin(player);
        player.RestoreFully();
        player.TakeWayHome();
        Events.Entered(player);
        if (player.Instance is null) player.Resident!.GoHome();
        return player;
    }

    public void Send(FrameWriter message) => Session?.Send(message);

    /// <summary>Data that is not saved, and is gone when the player leaves the world. The constructor of T may take the player.</summary>
    public T Transient<T>() where T : class => (transient ??= new(this)).Get<T>();

    /// <summary>Data that is not saved either, but is still there if the role is back within two minutes, since the server cannot tell a lost
    /// connection from a log-out. The role then has another player object, so the constructor of T cannot take the player.</summary>
    public T Lasting<T>() where T : class => Role.Limit<LastVisit>().Get<T>();

    /// <summary>Calls this again and again until the player leaves the world.</summary>
    public void Every(double seconds, Action call) => Server.Timers.Every(seconds, () =>
    {
        if (IsOnline) call();
        return IsOnline;
    });

    public void Leave()
    {
        if (!IsOnline) return;
        if (Resident is null) (Instance as PrivateInstance)?.KeepPlace(this);
        Events.Left(this);
        IsOnline = false;
        if (Resident is null) Server.Players.Remove(Role.Id);
        else Server.Residents.NoteLogout(this);
        LeaveMap();
        Server.Asks.EndAllOf(this);
        Role.Limit<LastVisit>().End(Server.Timers.Now);
        Role.States.MarkAllUsed();
    }
}
