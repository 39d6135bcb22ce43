namespace Rules;

/// <summary>What the tables say of all blows.</summary>
/// <param name="Overall">Factor on everything but the weakest blows.</param>
/// <param name="LevelFactor">How much of a defence the attacker's level breaks.</param>
/// <param name="DefenceHalf">The defence that halves a blow of level 0.</param>
/// <param name="LowFactor">What is left of an attack that the defence outweighs by far.</param>
/// <param name="Least">Nobody strikes for less.</param>
/// <param name="Critical">How much stronger a critical blow is.</param>
public sealed record HitFactors(float Overall, float LevelFactor, float DefenceHalf, float LowFactor, float Least, float Critical)
{
    public const int LowFactorRow = 9001001, LeastRow = 9001003, CriticalRow = 9001006;
    public const int PhysicalDefenceRow = 9001017, MagicDefenceRow = 9001018, PhysicalRow = 9001019, MagicRow = 9001020;
    /// <summary>The table holds the factor of critical blows in ten-thousandths.</summary>
    public const float CriticalUnit = 10000;
}

/// <summary>Whether a blow lands, and how much it takes. Both ends of the wire count by it.</summary>
public static class HitRules
{
    /// <summary>A roll is one of so many whole numbers from 0.</summary>
    public const int Rolls = 101;
    /// <summary>Skills are made to fell monsters. Players would fell each other within three blows, so these do so many times less.</summary>
    public const int PlayersEndurance = 3;
    const float LeastChance = 20, MostChance = 95, DefenceWeight = 0.125f;

    /// <summary>In percent.</summary>
    public static float Chance(int attackerLevel, int targetLevel, int precise, int dodge)
    {
        float level = (float)attackerLevel / ((float)attackerLevel + targetLevel);
        float skill = (float)precise / ((float)precise + dodge);
        float chance = (float)(level * 2 * skill + 0.22) * 100;
        // Nobody against nobody is no number, and counts as the least chance.
        return chance > LeastChance ? MathF.Min(chance, MostChance) : LeastChance;
    }

    public static bool Lands(float chance, int roll) => roll < chance;

    /// <param name="attack">Drawn between the attacker's lower and upper bound.</param>
    /// <param name="plus">What the skill adds.</param>
    public static float Damage(int attack, int defence, int attackerLevel, float coefficient, int plus, HitFactors factors)
    {
        if (8f * attack - defence < 0) return MathF.Max(attack * factors.LowFactor, 1);
        float passes = 1 - defence / (factors.DefenceHalf + defence + attackerLevel * factors.LevelFactor);
        return MathF.Max(factors.Overall * passes * (attack * coefficient + plus - defence * DefenceWeight), factors.Least);
    }
}
