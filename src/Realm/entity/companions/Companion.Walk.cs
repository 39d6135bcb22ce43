namespace Realm;

// How the companion moves. A client only names the cell to which its companion shall go; the server walks it there itself.
abstract partial class Companion
{
    /// <summary>Distances from the master in cells: where the companion stops following, how far it fights, and from where it is teleported
    /// back.</summary>
    const int Near = 2, FightRange = 8, Leash = 24;
    /// <summary>Speeds in tiles a second. The companions of real players must keep up with a mount.</summary>
    const double Speed = 1.1, TopSpeed = 3;

    Route? route;
    (int X, int Z) goal;
    double due;

    public int X { get; private set; }
    public int Z { get; private set; }

    protected abstract FrameWriter Step();
    /// <summary>The message that puts the companion on another cell without walking there.</summary>
    protected virtual FrameWriter Jump() => Step();

    /// <summary>Sends the companion to a cell. Walls, and cells far from its master, are ignored.</summary>
    public void SetOut(int x, int z)
    {
        if (instance?.Map.Grid.Walkable(x, z) != true || Terrain.Distance(master, x, z) > Leash) return;
        goal = (x, z);
        Walk(server.Timers.Now);
    }

    /// <summary>Puts the companion beside its master, if there is room: a pet on his left and a clone on his right.</summary>
    public void StandBeside(MapGrid grid)
    {
        int x = master.X + (this is Pet ? -Near : Near);
        (X, Z) = goal = grid.Walkable(x, master.Z) && grid.Walkable((x + master.X) / 2, master.Z) ? (x, master.Z) : (master.X, master.Z);
        route = null;
    }

    /// <summary>The companion of a resident helps him fight his enemy, and otherwise stays near him.</summary>
    void Think(double now)
    {
        if (now < due) return;
        goal = (X, Z);
        if (master.Enemy is { Alive: true } enemy && MapInstance.Distance(master, enemy) <= FightRange && BasicAttack is { } attack)
        {
            if (MapInstance.Distance(this, enemy) >= attack.Reach) goal = (enemy.X, enemy.Z);
            else if (Use(attack, enemy.Key, enemy.X, enemy.Z)) due = now + AttackInterval;
        }
        else if (MapInstance.Distance(this, master) > Near) goal = (master.X, master.Z);
    }

    void Walk(double now)
    {
        if (instance is null) return;
        if (MapInstance.Distance(this, master) > Leash)
        {
            StandBeside(instance.Map.Grid);
            instance.Tell(this, Jump);
        }
        if (now < due || (X, Z) == goal || Buffs.Roots) return;
        int code = Terrain.Distance(this, goal.X, goal.Z) == 1
            ? Steps.Towards(goal.X - X, goal.Z - Z)
            : (route ??= new(instance)).Next(X, Z, goal.X, goal.Z);
        if (code == 0)
        {
            (goal, due) = ((X, Z), now + AttackInterval);
            return;
        }
        // The companion catches up on the delay of one world tick, but not on a longer pause.
        due = Math.Max(due, now - 0.1) + Steps.Time(code, master is Player { Earns: true } ? TopSpeed : Speed);
        (X, Z) = (X + Steps.Of(code).X, Z + Steps.Of(code).Z);
        instance.Tell(master, Step);
    }
}
