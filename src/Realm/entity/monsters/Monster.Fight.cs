using static Rules.eFighintPropertyCate;

namespace Realm;

// The monster as one who fights.
sealed partial class Monster
{
    const double BetweenBlows = 2, Lies = 1, Surprise = 0.4;
    /// <summary>Cells: how far it strikes, how far it follows from its place, and how near it lets a weakling come.</summary>
    const int Reach = 2, Leash = 14, Wary = 4;
    /// <summary>So many levels below it a player looks like prey.</summary>
    const int Weakling = 4;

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
        IsClaimed |= by.Leader is Player;
        if (enemy is null) Turn(by);
    }

    public void Fall(IFighter by)
    {
        if (!crowd.Beings.Contains(this)) return;
        crowd.Remove(this, dead: true);
        server.Timers.After(spot.Back + Lies, () => crowd.Add(new Monster(server, crowd, spot)));
    }

    void Turn(IFighter against)
    {
        enemy = against;
        // However long it meant to rest.
        due = Math.Min(due, server.Timers.Now + Surprise);
    }

    /// <summary>Monsters mind their own business, unless somebody much weaker walks up to them. Elites live among the prey
    /// of beginners, so they wait to be challenged.</summary>
    Player? Intruder() => IsElite ? null : crowd.Players.FirstOrDefault(player => player.Level <= Level - Weakling && player.Alive
        && Crowd.Distance(this, player) <= Wary && IsInRange(player) && !player.Buffs.Has(BUFF_TYPE.BT_PK_PROTECT)
        && !crowd.Terrain.IsRefuge(player.X, player.Z));

    /// <summary>A pet that has fallen leaves its master to answer for it. Once nobody is left, its wounds close.</summary>
    IFighter? KeepsEnemy()
    {
        if (enemy is null || IsInRange(enemy)) return enemy;
        if (IsInRange(enemy.Leader)) return enemy = enemy.Leader;
        (Hp, IsClaimed) = (spot.Hp, false);
        crowd.Tell(this, () => BeingMessages.Health(this, Hp));
        return enemy = null;
    }

    bool IsInRange(IFighter one) => one.Alive && Terrain.Distance(one, spot.X, spot.Z) <= Leash + spot.Roams && crowd.Beings.Contains(one);

    void Fight(IFighter with)
    {
        if (Threaten(with)) return;
        if (Crowd.Distance(this, with) > Reach)
        {
            Step(with.X, with.Z);
            return;
        }
        due += BetweenBlows;
        if (server.Skills[spot.Skill] is { } skill) Use(skill, with);
    }
}
