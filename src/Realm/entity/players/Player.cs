namespace Realm;

/// <summary>A role while it is in the world. What a feature holds for that time goes into <see cref="Transient{T}"/>.</summary>
sealed partial class Player
{
    OnePerType? transient;
    bool hasLeft;

    Player(Session session, Role role) => (Session, Role) = (session, role);

    public Session Session { get; }
    public Role Role { get; }
    public Server Server => Session.Server;

    /// <summary>The client waits for just these three before it loads the scene; it keeps the rest until then.</summary>
    public static void Enter(Session session, Role role)
    {
        session.Player?.Leave();
        var player = session.Player = session.Server.Players[role.Id] = new(session, role);
        player.FindPlace();
        role.RecomputeAttributes(player.Server);
        player.RestoreAfterLogin();
        player.Send(LoginMessages.Entered(session.Account, session.Server));
        player.Send(RoleMessages.Info(player));
        player.Send(SceneMessages.Change(role.Place));
        Events.Entered(player);
        player.Server.Instances.Enter(player);
    }

    public void Send(FrameWriter message) => Session.Send(message);

    /// <summary>Unsaved, and gone when he leaves. Its constructor may take the player.</summary>
    public T Transient<T>() where T : class => (transient ??= new(this)).Get<T>();

    /// <summary>Repeats until he leaves the world.</summary>
    public void Every(double seconds, Action call) => Server.Timers.Every(seconds, () =>
    {
        if (!hasLeft) call();
        return !hasLeft;
    });

    public void Leave()
    {
        Events.Left(this);
        hasLeft = true;
        Server.Instances.Leave(this);
        Server.Players.Remove(Role.Id);
        Role.States.MarkAllUsed();
    }
}
