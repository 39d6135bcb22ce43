namespace Realm;

// The stranger as one who fights. What a real player is after is not his.
sealed partial class Stranger
{
    const double AttackInterval = 1.4, DeathSeconds = 8, SkillShare = 0.3;
    /// <summary>Cells: how far from his first stop he hunts, and how far from a player his prey must be.</summary>
    const int Hunts = 8, Reach = 2, DistanceFromPlayers = 4;
    const int MostSteps = 60;

    Monster? prey;
    int stepsLeft;

    /// <summary>The kind of monster that he is after; 0 for one who only defends himself.</summary>
    public uint Quarry { get; init; }
    public bool Fights => prey is not null;
    public int Hp { get; private set; } = role.Attributes()[0];
    public int Level => (int)role.Level;
    public bool Alive => Hp > 0;

    public Buffs Buffs => field ??= new(server, this);
    public void Heal(int health) => Hp = Math.Min(Hp + health, role.Attributes()[0]);
    public int Value(eFighintPropertyCate kind) => Buffs.Changed(kind, role.Value(kind));

    public void Suffer(int damage, IFighter by)
    {
        Hp = Math.Max(Hp - damage, 0);
        if (prey is null && by is Monster monster) (prey, stepsLeft) = (monster, MostSteps);
    }

    public void Fall(IFighter by) => due = server.Timers.Now + DeathSeconds;

    /// <summary>Revives him at his first stop.</summary>
    void Rise()
    {
        (Hp, prey) = (role.Attributes()[0], null);
        instance.Remove(this);
        (X, Z) = goal = stops[0];
        instance.Add(this);
    }

    void Recover()
    {
        if (Hp == role.Attributes()[0]) return;
        Hp = role.Attributes()[0];
        instance.Tell(this, () => BeingMessages.Health(this, Hp));
    }

    /// <summary>One that nobody has hurt, and near which no player stands.</summary>
    bool ChoosePrey()
    {
        var ground = instance.Terrain;
        stepsLeft = MostSteps;
        prey = instance.Beings.OfType<Monster>()
            .Where(monster => monster.Spot.Kind == Quarry && monster.Hp == monster.Spot.Hp && ground.IsOpen(monster.X, monster.Z))
            .Where(monster => Terrain.Distance(monster, stops[0].X, stops[0].Z) <= Hunts
                && !ground.HasPlayerWithin(monster.X, monster.Z, DistanceFromPlayers))
            .MinBy(monster => MapInstance.Distance(this, monster));
        return prey is not null;
    }

    /// <summary>False if he has no prey, or no longer.</summary>
    bool Hunt()
    {
        if (prey is not { } monster) return false;
        bool forestalled = monster.Hp == monster.Spot.Hp && MapInstance.Distance(this, monster) > Reach
            && instance.Terrain.HasPlayerWithin(monster.X, monster.Z, DistanceFromPlayers);
        if (!monster.Alive || monster.IsClaimed || forestalled || stepsLeft-- <= 0)
        {
            (prey, goal, restsUntil) = (null, (X, Z), server.Timers.Now + ShortestRest);
            return false;
        }
        if (MapInstance.Distance(this, monster) > Reach) Step(monster.X, monster.Z);
        else Strike(monster);
        return true;
    }

    void Strike(Monster monster)
    {
        due += AttackInterval;
        if (Choose() is not { } skill) return;
        var (x, z) = (monster.X, monster.Z);
        instance.Tell(this, () => BeingMessages.Cast(this, skill.Id, x, z));
        // However wide it looks, it spares the monsters around.
        new Cast(server, instance, this, skill with { Shape = SkillShape.Target }, x, z, monster).Begin();
    }

    /// <summary>Mostly one of the three basic attacks of his career, now and then a skill that leaves him where he is.</summary>
    Skill? Choose()
    {
        var known = server.Skills.Beginnings(role.Career).Where(skill => skill.FromLevel <= Level && skill is { Moves: 0, Power: > 0 }).ToArray();
        if (known.Length > 0 && Dice.Shared.NextDouble() < SkillShare) return known[Dice.Shared.Next(known.Length)];
        return server.Skills[(uint)(100001001 + role.Career * 1000000 + Dice.Shared.Next(3) * 1000)];
    }
}
