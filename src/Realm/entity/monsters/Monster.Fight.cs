using static Rules.eFighintPropertyCate;

namespace Realm;

// The monster as one who fights.
sealed partial class Monster
{
    const double AttackInterval = 2, CorpseSeconds = 1, ReactionSeconds = 0.4;
    /// <summary>Cells: how far it strikes, how far it follows from its place, and how near it lets a weakling come.</summary>
    const int Reach = 2, Leash = 14, AggroRange = 4;
    /// <summary>It attacks players who are at least so many levels below it.</summary>
    const int AggroLevelGap = 4;

    IFighter? enemy;

    public int Hp { get; private set; } = spot.Hp;
    public Spot Spot => spot;
    public int Level => spot.Level;
    public bool Alive => Hp > 0;
    /// <summary>It has a skill besides its bite.</summary>
    public bool IsElite => spot.Specials.Length > 0;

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
        IsClaimed |= by.Leader is Player { Earns: true };
        if (enemy is null) Engage(by);
    }

    public void Fall(IFighter by)
    {
        if (!instance.Beings.Contains(this)) return;
        instance.Remove(this, dead: true);
        instance.After(spot.Back + CorpseSeconds, () => instance.Add(new Monster(server, instance, spot)));
    }

    void Engage(IFighter against)
    {
        enemy = against;
        // Cuts its idle time short.
        due = Math.Min(due, server.Timers.Now + ReactionSeconds);
    }

    Player? Intruder() => spot.Sight == 0 ? WeakIntruder() : instance.Members.FirstOrDefault(player =>
        MapInstance.Distance(this, player) <= spot.Sight && IsInRange(player) && Sides.MayStrike(this, player));

    /// <summary>Monsters of the open world only attack much weaker players who come close. Elites stand among the monsters
    /// that beginners hunt, so they never attack first.</summary>
    Player? WeakIntruder() => IsElite ? null : instance.Players.FirstOrDefault(player => player.Level <= Level - AggroLevelGap
        && MapInstance.Distance(this, player) <= AggroRange && IsInRange(player) && !player.Buffs.Has(BUFF_TYPE.BT_PK_PROTECT)
        && !instance.Terrain.IsRefuge(player.X, player.Z));

    /// <summary>Turns from a dead pet to its master. With no enemy left in range it heals fully.</summary>
    IFighter? CurrentEnemy()
    {
        if (enemy is null || IsInRange(enemy)) return enemy;
        if (IsInRange(enemy.Leader)) return enemy = enemy.Leader;
        (Hp, IsClaimed) = (spot.Hp, false);
        instance.Tell(this, () => BeingMessages.Health(this, Hp));
        return enemy = null;
    }

    bool IsInRange(IFighter one) => one.Alive && Terrain.Distance(one, spot.X, spot.Z) <= Leash + spot.Roams && instance.Beings.Contains(one);

    void Fight(IFighter with)
    {
        if (TrySpecialSkill(with)) return;
        if (MapInstance.Distance(this, with) > Reach)
        {
            Step(with.X, with.Z);
            return;
        }
        due += AttackInterval;
        if (server.Skills[spot.Skill] is { } skill) Use(skill, with);
    }
}
