namespace Rules;

/// <summary>Factors from the tables that apply to every blow.</summary>
/// <param name="Overall">The factor on the damage of all blows, except the least damage.</param>
/// <param name="LevelFactor">How much of a defence the attacker's level breaks.</param>
/// <param name="DefenceHalf">The defence that halves a blow of level 0.</param>
/// <param name="LowFactor">The share of an attack that still counts if the defence is far higher.</param>
/// <param name="Least">The least damage of a blow.</param>
/// <param name="Critical">How much stronger a critical blow is.</param>
public sealed record HitFactors(float Overall, float LevelFactor, float DefenceHalf, float LowFactor, float Least, float Critical)
{
    public const int LowFactorRow = 9001001, LeastRow = 9001003, CriticalRow = 9001006;
    public const int PhysicalDefenceRow = 9001017, MagicDefenceRow = 9001018, PhysicalRow = 9001019, MagicRow = 9001020;
    /// <summary>The table holds the factor of critical blows in ten-thousandths.</summary>
    public const float CriticalUnit = 10000;
}

/// <summary>Whether a blow hits, and how much damage it does. The client and the server use the same rules.</summary>
public static class HitRules
{
    /// <summary>How many results a roll can have. They are whole numbers from 0.</summary>
    public const int Rolls = 101;
    /// <summary>Divides the damage that players do to each other. Skills are made for fighting monsters, and would otherwise kill a player with three
    /// blows.</summary>
    public const int PlayersEndurance = 3;
    const float LeastChance = 20, MostChance = 95, DefenceWeight = 0.125f;

    /// <summary>The chance that a blow hits, in percent.</summary>
    public static float Chance(int attackerLevel, int targetLevel, int precise, int dodge)
    {
        float level = (float)attackerLevel / ((float)attackerLevel + targetLevel);
        float skill = (float)precise / ((float)precise + dodge);
        float chance = (float)(level * 2 * skill + 0.22) * 100;
        // If both fighters have only zeros, the calculation gives no number, and the least chance counts.
        return chance > LeastChance ? MathF.Min(chance, MostChance) : LeastChance;
    }

    public static bool Lands(float chance, int roll) => roll < chance;

    /// <param name="attack">A random value between the attacker's lower and upper attack.</param>
    /// <param name="plus">What the skill adds to the attack.</param>
    public static float Damage(int attack, int defence, int attackerLevel, float coefficient, int plus, HitFactors factors)
    {
        if (8f * attack - defence < 0) return MathF.Max(attack * factors.LowFactor, 1);
        float passes = 1 - defence / (factors.DefenceHalf + defence + attackerLevel * factors.LevelFactor);
        return MathF.Max(factors.Overall * passes * (attack * coefficient + plus - defence * DefenceWeight), factors.Least);
    }
}
