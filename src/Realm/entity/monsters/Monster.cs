namespace Realm;

/// <summary>Wanders around its place, strikes back, dies, and another one comes.</summary>
sealed class Monster(Server server, Crowd crowd, Spot spot) : IBeing
{
    /// <summary>Those of players are lower.</summary>
    const uint FirstNumber = 1 << 30;
    const uint Wild = 1;
    const double BetweenBlows = 2, Lies = 1;
    const int Reach = 2, Leash = 12;

    static uint numbers = FirstNumber;

    readonly uint id = ++numbers;
    readonly int turn = Random.Shared.Next(360);
    double due = Random.Shared.NextDouble() * 6;
    (int X, int Z) goal = (spot.X, spot.Z);
    IFighter? enemy;

    public ulong Key => BeingMessages.Monster + id;
    public int X { get; private set; } = spot.X;
    public int Z { get; private set; } = spot.Z;
    public int Hp { get; private set; } = spot.Hp;
    public int Level => spot.Level;
    public bool Alive => Hp > 0;

    public FrameWriter Appearance() => new FrameWriter(eG2CType.G2C_NotifyObjectAppear)
        .U32(id).U32(spot.Kind).I32(X).I32(Z).F32(0).F32(turn).F32(0)
        .I32(Hp).U32(Wild).U32(0 /* team */).U32(0 /* master */).U8(0 /* buffs */).U8(0 /* looks like a player */);

    public void Act(double now)
    {
        if (now < due) return;
        // After a rest of the whole map nobody runs to catch up.
        due = Math.Max(due, now - 0.2);
        if (enemy is { Alive: true } && Crowd.Distance(this, enemy) <= Leash) Fight(enemy);
        else
        {
            enemy = null;
            Wander();
        }
    }

    /// <summary>Only the realm knows how much a blow takes.</summary>
    public void Hurt(int damage, IFighter by)
    {
        if (!Alive || damage <= 0) return;
        enemy ??= by;
        Hp = Math.Max(Hp - damage, 0);
        crowd.Tell(this, () => BeingMessages.Health(this, Hp));
        if (Alive) return;
        crowd.Remove(this, dead: true);
        server.Timers.After(spot.Back + Lies, () => crowd.Add(new Monster(server, crowd, spot)));
    }

    void Fight(IFighter with)
    {
        if (Crowd.Distance(this, with) > Reach)
        {
            Step(with.X, with.Z);
            return;
        }
        due += BetweenBlows;
        crowd.Tell(this, () => BeingMessages.Cast(this, spot.Skill, with.X, with.Z));
        with.Hurt(spot.Attack);
    }

    void Wander()
    {
        if ((X, Z) != goal && Step(goal.X, goal.Z)) return;
        goal = (spot.X + Random.Shared.Next(-spot.Roams, spot.Roams + 1), spot.Z + Random.Shared.Next(-spot.Roams, spot.Roams + 1));
        due += 2 + Random.Shared.NextDouble() * 6;
    }

    /// <summary>False if there is no way on.</summary>
    bool Step(int toX, int toZ)
    {
        int code = Steps.Find(crowd.Map.Grid, X, Z, toX, toZ);
        due += Steps.Time(Math.Max(code, 1), spot.Speed);
        if (code == 0) return false;
        var (fromX, fromZ) = (X, Z);
        var step = Steps.Of(code);
        (X, Z) = (X + step.X, Z + step.Z);
        crowd.Tell(this, () => new FrameWriter(eG2CType.GSMonsterMove).U32(id).I16((short)fromX).I16((short)fromZ).U8((byte)code));
        return true;
    }
}

/// <summary>Somebody whom monsters fight.</summary>
interface IFighter : IBeing
{
    bool Alive { get; }
    void Hurt(int damage);
}
