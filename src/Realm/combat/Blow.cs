/*
 * Settles what one blow does, as damage plus a bit set of kinds, which Hits applies and
 * FightMessages sends. Resolve draws from the dice in a fixed order of hit, luck, critical and
 * attack, so reordering the draws changes the outcome for seeded dice. Factors reads from the
 * tables the numbers that Resolve is given.
 */
using System.Globalization;
using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>What a blow does.</summary>
/// <param name="Kinds">A bit for each <see cref="DAMAGE_TYPE"/>.</param>
readonly record struct Blow(int Damage, long Kinds)
{
    public bool Cures => Is(DAMAGE_TYPE.CSR_CURE);

    public bool Is(DAMAGE_TYPE kind) => (Kinds & Bit(kind)) != 0;

    public static Blow Resolve(IFighter by, IFighter target, Skill skill, HitFactors factors, Random dice)
    {
        float chance = HitRules.Chance(by.Level, target.Level, by.Value(eFPC_Precise), target.Value(eFPC_Dodge));
        if (!HitRules.Lands(chance, dice.Next(HitRules.Rolls))) return new(0, Bit(DAMAGE_TYPE.DT_WITH_STAND));

        int low = by.Value(skill.Physical ? eFPC_PAttackDL : eFPC_MAttackDL), high = by.Value(skill.Physical ? eFPC_PAttackUL : eFPC_MAttackUL);
        bool lucky = Happens(dice, by.Value(eFPC_n32Lucky)), critical = Happens(dice, by.Value(eFPC_Knowing));
        // Next leaves out its upper bound, so limits of 90 and 110 roll 90 to 109, and only luck
        // gives 110.
        int attack = lucky || high <= low ? high : dice.Next(low, high);
        float damage = HitRules.Damage(attack, target.Value(skill.Physical ? eFPC_PDefense : eFPC_MDefense), by.Level, skill.Power / skill.Blows.Count, 0, factors);
        if (critical) damage *= factors.Critical;

        // Exactly one look is set, since PetResult strips the critical and lucky bits and sends
        // the lowest one left.
        var look = !skill.Physical ? DAMAGE_TYPE.CSR_PSYATTACK : critical ? DAMAGE_TYPE.DT_BLAST_DAMAGE : DAMAGE_TYPE.DT_COMMON_DAMAGE;
        return new((int)damage, Bit(look) | (critical ? Bit(DAMAGE_TYPE.CSR_CRITICAL) : 0) | (lucky ? Bit(DAMAGE_TYPE.CSR_LUCKY) : 0));
    }

    /// <summary>As the table tells them.</summary>
    public static HitFactors Factors(Maps tables)
    {
        var rows = tables.Table("PublicData");
        return new(Value(HitFactors.PhysicalRow, 0, 1), Value(HitFactors.PhysicalDefenceRow, 0, 20), Value(HitFactors.PhysicalDefenceRow, 1, 100),
            Value(HitFactors.LowFactorRow, 0, 0.2f), Value(HitFactors.LeastRow, 0, 1), Value(HitFactors.CriticalRow, 0, 2 * HitFactors.CriticalUnit) / HitFactors.CriticalUnit);

        // A missing row or column gives the default, but a cell with too few parts throws.
        float Value(int row, int index, float without) => rows.TryGetValue(row, out var cells) && cells.TryGetValue("Value", out string? text)
            ? float.Parse(text.Split(',')[index], CultureInfo.InvariantCulture) : without;
    }

    /// <summary>
    /// Next(100) gives 0 to 99, so 8 percent succeeds on 0 to 7.
    /// </summary>
    static bool Happens(Random dice, int percent) => dice.Next(100) < percent;
    static long Bit(DAMAGE_TYPE kind) => 1L << (int)kind;
}
