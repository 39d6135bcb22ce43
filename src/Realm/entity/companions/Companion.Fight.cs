using static Rules.eFighintPropertyCate;

namespace Realm;

// How the companion fights. A client says which skill it uses and on whom; the server decides whether it can, and what the skill does.
abstract partial class Companion
{
    const double AttackInterval = 2, CombatTimeout = 6, RegenInterval = 2;
    /// <summary>Seconds that a request may come early, because the network delayed the one before.</summary>
    const double LatencyAllowance = 0.2;
    /// <summary>How many cells an enemy may have moved since the client aimed.</summary>
    const int Slack = 2;
    /// <summary>Percent of health and mana that each regeneration tick restores; health only outside of combat.</summary>
    const int RegenPercent = 8;

    /// <summary>When the cooldown of each family of skills ends. All basic attacks share one.</summary>
    readonly Dictionary<uint, double> rested = [];
    double free, lastFought = double.MinValue, nextRegen;
    int wounds, spent;
    /// <summary>Whether a blow has brought the companion down.</summary>
    bool felled;

    public abstract int Level { get; }
    public int MaxHp => Value(eFPC_MaxHP);
    public int MaxMp => Value(eFPC_MaxMP);
    public int Hp => Math.Max(MaxHp - Wounds, 0);
    public int Mp => Math.Max(MaxMp - spent, 0);
    /// <summary>A companion that has left the map does not count as alive, so that nobody goes on fighting it.</summary>
    public bool Alive => instance is not null && !felled && BasicAttack is not null;

    public Buffs Buffs => field ??= new(server, this);
    public int Value(eFighintPropertyCate kind) => Buffs.Changed(kind, Strength(kind));

    /// <summary>The companion's basic attack; null if it only follows its master and never fights.</summary>
    protected abstract Skill? BasicAttack { get; }
    protected abstract int Strength(eFighintPropertyCate kind);
    public abstract bool Knows(Skill skill);
    /// <summary>Begins a skill that the companion has paid for.</summary>
    protected abstract void Begin(MapInstance around, Skill skill, int x, int z, IFighter? target);

    /// <summary>The health that the companion lacks. If its maximum shrinks, as a clone's does when the pet beside it leaves, it keeps at least one
    /// point of health.</summary>
    int Wounds => felled ? wounds : Math.Min(wounds, Math.Max(MaxHp - 1, 0));

    public void Heal(int health)
    {
        wounds = Math.Max(Wounds - health, 0);
        felled &= wounds >= MaxHp;
    }

    public void Suffer(int damage, IFighter by)
    {
        (wounds, lastFought) = (Wounds + damage, server.Timers.Now);
        felled = wounds >= MaxHp;
    }

    /// <summary>Called when the companion has lain unconscious, or rested, for long enough.</summary>
    void BecomeWhole() => (wounds, spent, felled) = (0, 0, false);

    /// <summary>Answers the request of a client that its pet or clone use a skill. Both kinds of request name a skill, a cell and a target.</summary>
    public static Result Answer(Player player, Companion? companion, ref FrameReader r)
    {
        uint id = r.U32();
        short x = r.I16();
        short z = r.I16();
        ulong target = r.U64();
        if (companion is null || player.Server.Skills[id] is not { } skill || !companion.Knows(skill)) return Result.Failed;
        companion.Use(skill, target, x, z);
        return Result.Answered;
    }

    /// <summary>Uses a skill. False if that is not possible now: the target may have fallen in the meantime, so this is no fault of the
    /// player.</summary>
    /// <param name="x">The x of the cell at which a skill for several targets aims; z is the other coordinate.</param>
    bool Use(Skill skill, ulong aimedAt, int x, int z)
    {
        if (instance is null || !Alive || !master.Alive || master.Buffs.Holds) return false;
        var target = instance.Beings.OfType<IFighter>().FirstOrDefault(other => other.Key == aimedAt && other.Alive
            && (skill.Shape == SkillShape.Friends ? Sides.MayHelp(this, other) : Sides.MayStrike(this, other)));
        if (target is not null) (x, z) = (target.X, target.Z);
        else if (skill.Shape == SkillShape.Target) return false;
        if (skill.Shape == SkillShape.AroundSelf) (x, z) = (X, Z);
        if (Terrain.Distance(this, x, z) > skill.Reach + Slack)
        {
            // The master's client shows the companion nearer to the target, as after a leap of its master, and will not send it any closer. So the
            // server lets it catch up for the next blow.
            SetOut(x, z);
            return false;
        }
        if (!Spend(skill)) return false;
        Begin(instance, skill, x, z, target);
        return true;
    }

    bool Spend(Skill skill)
    {
        double now = server.Timers.Now;
        uint family = skill.Basic ? 0 : skill.Family;
        if (Buffs.Holds || now + LatencyAllowance < Math.Max(free, rested.GetValueOrDefault(family)) || Mp < skill.Mana) return false;
        // The cooldown is counted from the end of the last one, so a client gains nothing by always sending its requests early.
        (free, rested[family]) = (Math.Max(now, free) + skill.Holds, Math.Max(now, rested.GetValueOrDefault(family)) + skill.Rest);
        (spent, lastFought) = (spent + skill.Mana, now);
        if (skill.Mana > 0) TellMana();
        return true;
    }

    void Regenerate(double now)
    {
        if (now < nextRegen) return;
        nextRegen = now + RegenInterval;
        if (spent > 0)
        {
            spent = Math.Max(spent - MaxMp * RegenPercent / 100, 0);
            TellMana();
        }
        if (wounds == 0 || now - lastFought < CombatTimeout) return;
        Heal(MaxHp * RegenPercent / 100);
        instance?.Tell(this, () => FightMessages.Health(this, Hp));
    }

    /// <summary>Restores health and mana, by a medicine or an energy stone.</summary>
    public void Restore(int health, int mana)
    {
        Heal(health);
        spent = Math.Max(spent - mana, 0);
        if (health > 0) instance?.Tell(this, () => FightMessages.Health(this, Hp));
        if (mana > 0) TellMana();
    }

    void TellMana() => (master as Player)?.Send(FightMessages.Mana(this, Mp));
}
