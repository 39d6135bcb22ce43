/*
 * Checks the arithmetic of a pet's attributes and power against worked numbers, without a server.
 * The tests start from one plain pet and change a single trait in a copy, so the difference shows
 * what that trait does.
 */
using static Rules.eFighintPropertyCate;

namespace RealmTests;

public sealed class PetSheetTests
{
    static readonly float[] one = [1, 1];
    /// <summary>
    /// The four kinds of points differ while the other lists are even, so an attribute that took
    /// the wrong kind would get another total.
    /// </summary>
    static readonly PetTraits plain =
        new(new(one, one, one, one, one, one, one, one, one, one), [.. Enumerable.Repeat(1500, 9)], [10, 20, 30, 40], Growth: 2, Level: 9, new int[6]);

    [Fact]
    public void Each_attribute_follows_its_own_kinds_of_points() =>
        Assert.Equal([620, 170, 90, 820, 210, 115, 0, 73, 63, 47, 93], new PetSheet(plain).Totals);

    [Theory]
    [InlineData(5, eFPC_MaxHP)]
    [InlineData(6, eFPC_MaxMP)]
    [InlineData(7, eFPC_PAttackUL)]
    [InlineData(8, eFPC_MAttackUL)]
    [InlineData(9, eFPC_PDefense)]
    [InlineData(10, eFPC_MDefense)]
    [InlineData(11, eFPC_Precise)]
    [InlineData(12, eFPC_Dodge)]
    public void The_code_of_a_skill_names_its_attribute(int code, eFighintPropertyCate raised)
    {
        var bonuses = new PetBonuses();
        bonuses.SetSkillAttribute(code, 100);
        // The copy made by "with" leaves the shared plain pet as it was for the other cases.
        Assert.Equal(new PetSheet(plain).Value(raised) + 100, new PetSheet(plain with { Bonuses = bonuses }).Value(raised));
    }

    /// <summary>
    /// Compares the totals place by place, with feathers minus without. Health gains 6000, five
    /// times the 1200 of the others that rise.
    /// </summary>
    [Fact]
    public void Feathers_leave_mana_aim_and_the_lower_attacks_alone() => Assert.Equal(
        [6000, 1200, 1200, 0, 1200, 1200, 0, 0, 0, 0, 0],
        new PetSheet(plain with { Feathers = 2 }).Totals.Zip(new PetSheet(plain).Totals, (with, without) => with - without));

    /// <summary>
    /// A fifth of 1000 and of 500 gives 300, and the eight hundreds add 800. The expected 2750 is
    /// 2.5 times that 1100.
    /// </summary>
    [Fact]
    public void Health_and_mana_weigh_a_fifth_in_the_power() =>
        Assert.Equal(2750, PetRules.PowerOf([1000, 100, 100, 500, 100, 100, 0, 100, 100, 100, 100]));

    /// <summary>
    /// Without a lower limit, 125 less aptitude than 1500 means 50 rows less, from 1 down to -49.
    /// At 8000, a divine pet comes 400 rows higher than another.
    /// </summary>
    [Theory]
    [InlineData(1500, 1.6f, false, 1)]
    [InlineData(8000, 1.6f, false, 2601)]
    [InlineData(8000, 1.6f, true, 3001)]
    [InlineData(1375, 1.6f, false, -49)]
    public void A_partners_share_is_capped_above_only(int aptitude, float growth, bool divine, int row) =>
        Assert.Equal(row, PetRules.PartnerPowerRow(PetRules.PartnerShare([.. Enumerable.Repeat(aptitude, 9)], growth, 0, 0, divine)));
}
