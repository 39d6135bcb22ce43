namespace Realm;

/// <summary>A pet or a clone. Its other files hold how it walks and how it fights.</summary>
abstract partial class Companion(Server server, IMaster master) : IFighter
{
    /// <summary>Null while it is in no map.</summary>
    MapInstance? instance;
    bool fallen;
    /// <summary>Since when it rests.</summary>
    double calledBack;

    public IMaster Owner => master;
    public IFighter Master => master;
    public abstract ulong Key { get; }
    public bool IsOut => !Rests && !fallen;

    /// <summary>Its master has called it back.</summary>
    protected abstract bool Rests { get; set; }
    protected Server Server => server;
    /// <summary>Seconds after which one that has fallen, or was called back, is whole again.</summary>
    protected virtual double Recovers => 20;
    /// <summary>Else it comes back by itself then.</summary>
    protected virtual bool WaitsToBeCalled => false;

    /// <summary>That it is out, and all about it, for those who see its master already.</summary>
    public abstract FrameWriter Appearance();
    public abstract FrameWriter Vanishing(bool dead);
    /// <summary>Tells its master's client that it is out now, or no longer.</summary>
    public abstract void TellMaster(Player player);

    protected bool HasFallen => fallen;

    /// <summary>Shows it to those who see its master already.</summary>
    protected virtual void Announce(MapInstance around) => around.Tell(master, Appearance);

    /// <summary>False for one that is out already, or has not recovered yet.</summary>
    public bool ComeOut()
    {
        if (IsOut || fallen || !master.Alive) return false;
        Rests = false;
        if (server.Timers.Now - calledBack >= Recovers) BecomeWhole();
        Arrive();
        return true;
    }

    /// <summary>One that has fallen meanwhile stays away then. False for one that rests already.</summary>
    public bool GoBack()
    {
        if (Rests) return false;
        (Rests, calledBack) = (true, server.Timers.Now);
        if (!fallen) Leave();
        return true;
    }

    /// <summary>It is made while its master is in the world, or it comes back to him.</summary>
    public void Arrive()
    {
        if (server.Instances.Around(master) is not { } around) return;
        around.Add(this);
        Announce(around);
        if (master is Player player) TellMaster(player);
    }

    /// <summary>It enters a map instance, or leaves it (null).</summary>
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
        // His client has its own message for that.
        player?.Seen.Remove(this);
        instance?.Remove(this, fallen);
        instance = null;
        if (player is not null) TellMaster(player);
    }
}
