namespace Realm;

/// <summary>A pet or a clone. The other files of this class hold how it walks and how it fights.</summary>
abstract partial class Companion(Server server, IMaster master) : IFighter
{
    /// <summary>The map instance in which the companion is; null while it is in none.</summary>
    MapInstance? instance;
    bool fallen;
    /// <summary>When the companion was last called back.</summary>
    double calledBack;

    public IMaster Owner => master;
    public IFighter Master => master;
    public abstract ulong Key { get; }
    public bool IsOut => !Rests && !fallen;

    /// <summary>Whether the companion is away because its master has called it back.</summary>
    protected abstract bool Rests { get; set; }
    protected Server Server => server;
    /// <summary>Seconds after which a companion that has fallen, or was called back, is whole again.</summary>
    protected virtual double Recovers => 20;
    /// <summary>Whether a fallen companion stays away until its master calls it out. Otherwise it comes back by itself when it has
    /// recovered.</summary>
    protected virtual bool WaitsToBeCalled => false;

    /// <summary>The message by which the companion appears to the clients that see its master already.</summary>
    public abstract FrameWriter Appearance();
    public abstract FrameWriter Vanishing(bool dead);
    /// <summary>Tells the master's client whether the companion is out.</summary>
    public abstract void TellMaster(Player player);

    protected bool HasFallen => fallen;

    /// <summary>Shows the companion to the clients that see its master already.</summary>
    protected virtual void Announce(MapInstance around) => around.Tell(master, Appearance);

    /// <summary>Calls the companion out. False if it is out already, or has not recovered yet.</summary>
    public bool ComeOut()
    {
        if (IsOut || fallen || !master.Alive) return false;
        Rests = false;
        if (server.Timers.Now - calledBack >= Recovers) BecomeWhole();
        Arrive();
        return true;
    }

    /// <summary>Calls the companion back. One that has fallen then stays away after its recovery. False if it was called back already.</summary>
    public bool GoBack()
    {
        if (Rests) return false;
        (Rests, calledBack) = (true, server.Timers.Now);
        if (!fallen) Leave();
        return true;
    }

    /// <summary>Puts the companion beside its master: after his login, when he calls it out, or when it has recovered.</summary>
    public void Arrive()
    {
        if (server.Instances.Around(master) is not { } around) return;
        around.Add(this);
        Announce(around);
        if (master is Player player) TellMaster(player);
    }

    /// <summary>Called when the companion enters a map instance, or leaves it (null).</summary>
    public void Join(MapInstance? around)
    {
        instance = around;
        if (around is not null) StandBeside(around.Map.Grid);
    }

    public void Fall(IFighter by)
    {
        fallen = true;
        if (WaitsToBeCalled) Rests = true;
        Leave();
        server.Timers.After(Recovers, () =>
        {
            fallen = false;
            BecomeWhole();
            if (!WaitsToBeCalled && !Rests) Arrive();
        });
    }

    public void Act(double now)
    {
        if (instance is null) return;
        Regenerate(now);
        if (master is Player { Resident: not null }) Think(now);
        Walk(now);
    }

    void Leave()
    {
        Buffs.Clear();
        var player = master as Player;
        // The companion is first taken out of what its master's client sees, as the client gets a message of its own about that.
        player?.Seen.Remove(this);
        instance?.Remove(this, fallen);
        instance = null;
        if (player is not null) TellMaster(player);
    }
}
