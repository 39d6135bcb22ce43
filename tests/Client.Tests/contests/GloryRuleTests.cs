/*
 * Checks two rules of the team contest's views: which name a kill gets, and which place each of
 * three teams takes at the end.
 */
namespace Client.Tests;

public class GloryRuleTests
{
    [Theory]
    [InlineData(true, 5, 1, 0, "diyidixie")]
    [InlineData(false, 1, 2, 3, "zhongjie")]
    [InlineData(false, 2, 1, 2, "jibai")]
    [InlineData(false, 3, 1, 0, "fengmangbilu")]
    [InlineData(false, 8, 1, 0, "tianxiawushuang")]
    [InlineData(false, 8, 5, 0, "wulianjuanshi")]
    [InlineData(false, 8, 7, 0, null)]
    public void A_kill_is_named_by_the_first_rule_that_fits(bool first, uint streak, uint series, uint endedStreak, string? name) =>
        Assert.Equal(name, GloryKillView.NameOf(new(1, 10, 1, 20, first, streak, series, endedStreak, 0)));

    /// <summary>
    /// A team takes the place rank - 1 if it is free, otherwise one that is left: ranks 2, 1, 2
    /// give the places 1, 0, 2.
    /// </summary>
    [Theory]
    [InlineData(new uint[] { 3, 1, 2 }, new[] { 2, 0, 1 })]
    [InlineData(new uint[] { 2, 1, 2 }, new[] { 1, 0, 2 })]
    [InlineData(new uint[] { 3, 3, 3 }, new[] { 2, 1, 0 })]
    public void Teams_of_equal_rank_get_places_of_their_own(uint[] ranks, int[] places) =>
        Assert.Equal(places, Enumerable.Range(0, 3).Select(team => GloryEndView.PlaceOf(ranks, team)));
}
