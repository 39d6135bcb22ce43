using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>Wanders around its place, strikes back, dies, and another one comes.</summary>
sealed class Monster(Server server, Crowd crowd, Spot spot) : IFighter
{
    /// <summary>Those of players are lower.</summary>
    const uint FirstNumber = 1 << 30;
    const uint Wild = 1;
    const double BetweenBlows = 2, Lies = 1, Surprise = 0.4;
    const int Reach = 2, Leash = 12;

    static uint numbers = FirstNumber;

    readonly uint id = ++numbers;
    readonly int turn = Random.Shared.Next(360);
    double due = Random.Shared.NextDouble() * 6;
    (int X, int Z) goal = (spot.X, spot.Z);
    IFighter? enemy;
    double specialRested;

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
        if (now < due || Buffs.Holds) return;
        // After a rest of the whole map nobody runs to catch up.
        due = Math.Max(due, now - 0.2);
        if (enemy is { Alive: true } && Crowd.Distance(this, enemy) <= Leash) Fight(enemy);
        else
        {
            enemy = null;
            Wander();
        }
    }

    public Buffs Buffs => field ??= new(server, this);
    public void Heal(int health) => Hp = Math.Min(Hp + health, spot.Hp);
    public int Value(eFighintPropertyCate kind) => Buffs.Changed(kind, kind switch
    {
        eFPC_MaxHP => spot.Hp,
        eFPC_PAttackDL or eFPC_MAttackDL => spot.Attack * 9 / 10,
        eFPC_PAttackUL or eFPC_MAttackUL => spot.Attack * 11 / 10,
        eFPC_PDefense or eFPC_MDefense => spot.Defence,
        eFPC_Precise => spot.Precise,
        eFPC_Dodge => spot.Dodge,
        _ => 0,
    });

    public void Suffer(int damage, IFighter by)
    {
        Hp = Math.Max(Hp - damage, 0);
        if (enemy is not null) return;
        enemy = by;
        // However long it meant to rest.
        due = Math.Min(due, server.Timers.Now + Surprise);
    }

    /// <summary>Whoever gives the last blow learns from it.</summary>
    public void Fall(IFighter by)
    {
        if (!crowd.Beings.Contains(this)) return;
        (by as Player)?.Learn(spot.Exp);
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
        bool special = spot.Special != 0 && specialRested <= server.Timers.Now;
        if (special) specialRested = server.Timers.Now + spot.SpecialRest;
        if (server.Skills[special ? spot.Special : spot.Skill] is not { } skill) return;
        var (x, z) = (with.X, with.Z);
        crowd.Tell(this, () => skill.Announced ? FightMessages.Announce(this, skill, with) : BeingMessages.Cast(this, skill.Id, x, z));
        new Cast(server, crowd, this, skill, x, z, with).Begin();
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
        due += Steps.Time(Math.Max(code, 1), spot.Speed * Buffs.Pace);
        if (code == 0 || Buffs.Roots) return false;
        var (fromX, fromZ) = (X, Z);
        var step = Steps.Of(code);
        (X, Z) = (X + step.X, Z + step.Z);
        crowd.Tell(this, () => new FrameWriter(eG2CType.GSMonsterMove).U32(id).I16((short)fromX).I16((short)fromZ).U8((byte)code));
        return true;
    }
}
