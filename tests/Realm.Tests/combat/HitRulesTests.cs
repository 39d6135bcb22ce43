/*
 * Pins the chance of a hit, the roll against it and the damage after defence with fixed numbers,
 * without a server or dice.
 */
namespace RealmTests;

public class HitRulesTests
{
    static readonly HitFactors factors = new(1, 20, 100, 0.2f, 1, 1.8f);

    [Theory]
    [InlineData(0, 0, 0, 0, 20)]
    [InlineData(5, 5, 0, 0, 20)]
    [InlineData(5, 5, 0, 9, 22)]
    [InlineData(5, 5, 10, 10, 72)]
    [InlineData(9, 1, 50, 1, 95)]
    public void Skill_and_level_make_the_chance(int level, int other, int precise, int dodge, float chance) =>
        Assert.Equal(chance, HitRules.Chance(level, other, precise, dodge), 0.001);

    /// <summary>
    /// Tries each possible roll once, so the count equals the chance: 20 lands for rolls 0 to 19
    /// and misses at 20.
    /// </summary>
    [Theory]
    [InlineData(20, 20)]
    [InlineData(95, 95)]
    public void A_roll_is_below_the_chance(float chance, int lands) =>
        Assert.Equal(lands, Enumerable.Range(0, HitRules.Rolls).Count(roll => HitRules.Lands(chance, roll)));

    /// <summary>
    /// Damage does not fall below 1, even with no attack. More defence can mean more damage: attack
    /// 10 does 1 against 80 but 2 against 81.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0, 1)]
    [InlineData(0, 0, 1, 5, 5)]
    [InlineData(100, 0, 1, 0, 100)]
    [InlineData(100, 0, 2.5, 10, 260)]
    [InlineData(100, 80, 1, 0, 54)]
    [InlineData(10, 80, 1, 0, 1)]
    [InlineData(10, 81, 1, 0, 2)]
    [InlineData(2, 81, 1, 0, 1)]
    public void Defence_takes_its_share(int attack, int defence, float coefficient, int plus, float damage) =>
        Assert.Equal(damage, HitRules.Damage(attack, defence, 1, coefficient, plus, factors), 0.001);
}
