using static Rules.DAMAGE_TYPE;
using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>What a blow does.</summary>
/// <param name="Kinds">A bit for each <see cref="DAMAGE_TYPE"/>.</param>
readonly record struct Blow(int Damage, long Kinds)
{
    /// <summary>Ignored defence, thorns and the guards against critical and lucky blows count in hundredths of a percent.</summary>
    const int Whole = 10000;

    public bool Cures => Is(CSR_CURE);

    public static Blow Of(int damage, DAMAGE_TYPE kind) => new(damage, 1L << (int)kind);
    public bool Is(DAMAGE_TYPE kind) => (Kinds >> (int)kind & 1) != 0;

    /// <param name="factors">The factors for the skill's kind of attack, physical or magic.</param>
    public static Blow Resolve(IFighter by, IFighter target, Skill skill, HitFactors factors, Random dice)
    {
        if (target.Buffs.Has(BUFF_TYPE.BT_BE_WITHOUT_EQUAL)) return Of(0, DT_IMMUNITY);
        float chance = HitRules.Chance(by.Level, target.Level, by.Value(eFPC_Precise), target.Value(eFPC_Dodge));
        if (!HitRules.Lands(chance, dice.Next(HitRules.Rolls))) return Of(0, DT_WITH_STAND);
        if (skill.Physical && target.Buffs.Has(BUFF_TYPE.BUFF_EFFECT_PARRY)) return Of(0, DT_BUFF_DAMAGE);

        var guard = skill.Physical ? eFPC_PDefense : eFPC_MDefense;
        var (low, high) = AttackOf(by, skill);
        bool lucky = Happens(by.Value(eFPC_n32Lucky), target.Value(eFPC_n32Rever2), dice);
        bool critical = Happens(by.Value(eFPC_Knowing), target.Value(eFPC_n32Rever1), dice);
        int defence = target.Value(guard) - ShareOf(target.Value(guard), by.Value(eFPC_DefenseReduce));
        int attack = lucky || high <= low ? high : dice.Next(low, high);
        // If a skill has several blows, the target's defence is taken off their whole damage once, and each blow deals an equal part of the rest.
        float whole = HitRules.Damage(attack, defence, by.Level, skill.Power, skill.Plus, factors);
        if (by.Leader is Player striker && target.Leader is Player victim)
            whole *= (100 + Formations.AdvantageOver(striker, victim)) / 100f / HitRules.PlayersEndurance;
        int damage = Math.Max((int)(whole / Math.Max(skill.Blows.Count, 1) * (critical ? factors.Critical : 1)), 1);
        var look = !skill.Physical ? CSR_PSYATTACK : critical ? DT_BLAST_DAMAGE : DT_COMMON_DAMAGE;
        return Of(damage, look).With(CSR_CRITICAL, critical).With(CSR_LUCKY, lucky);
    }

    /// <summary>The strength of the buff that a skill leaves on its target.</summary>
    public static int BuffValue(IFighter by, IFighter target, Skill skill, BuffRow buff)
    {
        if (!buff.Is(BUFF_TYPE.BT_EFFECT_DEMAGE)) return skill.BuffValue;
        var (low, high) = AttackOf(by, skill);
        int attack = (low + high) / 2;
        return BuffRules.Bleeding(by.Leader is Player && target.Leader is Player ? attack / HitRules.PlayersEndurance : attack, skill.BuffValue);
    }

    static (int Low, int High) AttackOf(IFighter by, Skill skill) => skill.Physical
        ? (by.Value(eFPC_PAttackDL), by.Value(eFPC_PAttackUL)) : (by.Value(eFPC_MAttackDL), by.Value(eFPC_MAttackUL));

    /// <summary>The part of this blow that the target's thorns give back.</summary>
    public Blow ReflectedBy(IFighter target) => Of(ShareOf(Damage, target.Value(eFPC_Thorns)), CSR_Thorns);

    static int ShareOf(int amount, int share) => (int)((long)amount * Math.Clamp(share, 0, Whole) / Whole);

    /// <summary>Decides whether a blow is critical, or whether it is lucky. The chance is the percentage less the target's guard. The guard is finer
    /// than one percent, so a second roll takes it off.</summary>
    static bool Happens(int percent, int guard, Random dice) =>
        dice.Next(100) < percent && (guard < 1 || dice.Next(Math.Min(percent * 100, Whole)) >= guard);

    Blow With(DAMAGE_TYPE kind, bool applies) => applies ? this with { Kinds = Kinds | 1L << (int)kind } : this;
}

/// <summary>A blow and its target.</summary>
readonly record struct Wound(IFighter Of, Blow Blow);
