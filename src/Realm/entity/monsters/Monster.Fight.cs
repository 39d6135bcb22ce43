using static Rules.eFighintPropertyCate;

namespace Realm;

// How the monster fights.
sealed partial class Monster
{
    const double AttackInterval = 2, BiteSeconds = 1, CorpseSeconds = 1, ReactionSeconds = 0.4;
    /// <summary>How many cells a monster goes from its place to follow an enemy.</summary>
    const int Leash = 14;
    /// <summary>The distance in cells at which a monster attacks a much weaker player.</summary>
    public const int AggroRange = 4;
    /// <summary>The monster attacks players who are at least so many levels below it.</summary>
    const int AggroLevelGap = 4;

    IFighter? enemy;
    /// <summary>All fighters who have struck the monster in this fight.</summary>
    readonly HashSet<IFighter> strikers = [];
    /// <summary>Until when the monster keeps its wounds for players who have lost their connection and may come back to this fight.</summary>
    double awaitsUntil;
    double nextBite;

    public int Hp { get; private set; } = spot.Hp - spot.Wounds;
    public Spot Spot => spot;
    public int Level => spot.Level;
    public bool Alive => Hp > 0;
    /// <summary>Whether the monster has skills besides its bite.</summary>
    public bool IsElite => spot.IsElite;

    /// <summary>How many cells away the monster strikes. Elites are large, and would hide their enemy if they stood closer.</summary>
    int Reach => IsElite ? 3 : 2;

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
        instance.NoteWound(this, Math.Min(damage, Hp), by);
        Hp = Math.Max(Hp - damage, 0);
        IsClaimed |= by.Leader is Player { Earns: true };
        strikers.Add(by);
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
        // A monster that is at rest turns to its enemy soon.
        due = Math.Min(due, server.Timers.Now + ReactionSeconds);
    }

    Player? Intruder() => spot.Sight == 0 ? WeakIntruder() : instance.Members.FirstOrDefault(player =>
        MapInstance.Distance(this, player) <= spot.Sight && IsInRange(player) && Sides.MayStrike(this, player));

    public static bool AttacksOnSight(int level, int playerLevel) => playerLevel <= level - AggroLevelGap;

    /// <summary>Finds a player whom the monster attacks first. Monsters of the open world only attack much weaker players who come close. Elites
    /// never do, as they stand among the monsters that beginners hunt.</summary>
    Player? WeakIntruder() => IsElite ? null : instance.Players.FirstOrDefault(player => AttacksOnSight(Level, player.Level)
        && MapInstance.Distance(this, player) <= AggroRange && IsInRange(player) && !player.Buffs.Has(BUFF_TYPE.BT_PK_PROTECT)
        && !instance.Terrain.IsRefuge(player.X, player.Z));

    /// <summary>The enemy whom the monster fights now. It turns from a dead pet to the pet's master, and from an enemy who has fallen or fled to the
    /// next one. With no enemy left in range it heals fully.</summary>
    IFighter? CurrentEnemy()
    {
        if (enemy is null || IsInRange(enemy)) return enemy;
        if (IsInRange(enemy.Leader)) return enemy = enemy.Leader;
        if ((strikers.Where(IsInRange).MinBy(one => MapInstance.Distance(this, one)) ?? Intruder()) is { } next) return enemy = next;
        if (instance is PrivateInstance { IsDeserted: true }) awaitsUntil = server.Timers.Now + PrivateInstance.SecondsToFight;
        if (server.Timers.Now < awaitsUntil) return null;
        strikers.Clear();
        (Hp, IsClaimed) = (spot.Recovers ? spot.Hp : Hp, false);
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
        if (due < nextBite)
        {
            if (!StepAside(with)) due = nextBite;
            return;
        }
        (nextBite, due) = (due + AttackInterval, due + BiteSeconds);
        if (server.Skills[spot.Skill] is { } skill) Use(skill, with);
    }

    /// <summary>Between two bites the monster steps aside if it stands too close to its enemy, hides him from view, or shares a cell with
    /// somebody.</summary>
    bool StepAside(IFighter with)
    {
        int best = Enumerable.Range(0, Steps.Count).MinBy(code => Crowding(X + Steps.Of(code).X, Z + Steps.Of(code).Z));
        return Steps.Of(best) is var step && Crowding(X + step.X, Z + step.Z) < Crowding(X, Z) && Step(X + step.X, Z + step.Z);

        // A pressing enemy must not drive the monster far from its place, because it heals fully as soon as he is out of its range.
        int Crowding(int x, int z) => !instance.IsWalkable(x, z) || Terrain.Distance(with, x, z) > Reach
            || Math.Max(Math.Abs(x - spot.X), Math.Abs(z - spot.Z)) > Leash / 2
            ? int.MaxValue
            : Reach - Terrain.Distance(with, x, z) + Hiding(x, z) + instance.Beings.OfType<IFighter>().Count(one => one != this && (one.X, one.Z) == (x, z));

        // A figure that stands further down the map is drawn over the figures behind it.
        int Hiding(int x, int z) => z < with.Z ? Math.Max(Reach - Math.Abs(x - with.X), 0) : 0;
    }
}
