/*
 * Checks the arithmetic of bosses, tournament and arena with plain calls, and the damage ranking
 * with a running game, since its changes arrive as messages.
 */
using System.Globalization;
using Showcase;

namespace Client.Tests;

public sealed class ArenaRuleTests
{
    /// <summary>
    /// An empty range gives 0 instead of a division by zero, and damage beyond the end stays at
    /// 100. Halves go to the even neighbour: 125 of 1000 is 12.5 and becomes 12, while 375 is 37.5
    /// and becomes 38.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 5, 0)]
    [InlineData(0, 1000, 1500, 100)]
    [InlineData(0, 1000, 125, 12)]
    [InlineData(0, 1000, 375, 38)]
    public void A_share_of_a_boss_is_rounded_to_the_even_percent(int from, int to, int damage, int percent) =>
        Assert.Equal(percent, BossManager.GetLerpValue(from, to, damage));

    /// <summary>
    /// The hours run from 20:00 to 21:30, so 20:45 leaves 45 minutes, which is 2700 seconds.
    /// </summary>
    [Theory]
    [InlineData("20:45", 2700)]
    [InlineData("21:45", 0)]
    [InlineData("19:59", 0)]
    public void No_time_is_left_outside_of_a_bosses_hours(string now, int seconds) => Assert.Equal(seconds,
        BossManager.SecondsLeft([new() { kDayTime = new(20, 0, 21, 30) }], DateTime.Parse(now, CultureInfo.InvariantCulture)));

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 0, 19100007)]
    [InlineData(4, 1, 19200004)]
    [InlineData(9, 1, 19200003)]
    public void A_place_of_the_tournament_has_its_item(int place, int mode, int item) => Assert.Equal(item, RankView.TournamentAward(place, mode));

    /// <summary>
    /// Place 0 means unranked and gets the last twenty of 100. Place 50 gets the twelve above it,
    /// place 4 just the three that exist, and place 1 the four below.
    /// </summary>
    [Theory]
    [InlineData(0, 81, 100)]
    [InlineData(50, 38, 49)]
    [InlineData(4, 1, 3)]
    [InlineData(1, 2, 5)]
    public void The_places_just_above_are_offered(int own, int best, int worst)
    {
        var offered = Realm.Arena.RanksOffered(own, 100).ToList();
        Assert.Equal((best, worst), (offered[0], offered[^1]));
    }

    [Theory]
    [InlineData(3, 1, "丙甲乙")]
    [InlineData(0, 2, "甲丁乙丙")]
    [InlineData(1, 4, "甲乙丙")]
    [InlineData(2, 0, "甲乙丙")]
    public void A_line_of_the_damage_ranking_moves_only_within_the_list(byte from, byte to, string order)
    {
        using var game = Playing.As(new());
        // The check reads this same list, so the handler has to change it in place.
        var ranks = BossManager.Instance.RankList = [.. "甲乙丙".Select(name => new Rank(4001, $"{name}", 1))];
        var change = new FrameWriter(eG2CType.s2c_465).U32(4001).U8(from).U8(to).U32(9);
        // A line from place 0 is new to the list, and only then does the message carry a name.
        // Places count from 1; a target of 4 or 0 changes nothing in a list of three.
        game.OnRealm.Send(from == 0 ? change.Text("丁", Global.NameLength) : change);
        game.Wait(0.5f);
        Assert.Equal(order, string.Concat(ranks.Select(rank => rank.playerName)));
    }
}
