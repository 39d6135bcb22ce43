namespace Realm;

/// <summary>A role while it is in the world. Each feature adds what it need not keep.</summary>
sealed partial class Player
{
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
        role.RecomputeAttributes(player.Server.Tables);
        player.RestoreAfterLogin();
        player.Send(LoginMessages.Entered(session.Account, session.Server));
        player.Send(RoleMessages.Info(player));
        player.Send(SceneMessages.Change(role.Place));
        Requests.TellAll(player);
        player.Server.Instances.Enter(player);
    }

    public void Send(FrameWriter message) => Session.Send(message);

    public void Leave()
    {
        Server.Instances.Leave(this);
        Server.Players.Remove(Role.Id);
        Server.Accounts.Save();
    }
}
