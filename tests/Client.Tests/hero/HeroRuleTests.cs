/*
 * Checks how a hero's attributes grow, and holds the realm's draws against what the recruiting
 * window promises.
 */
using Showcase;

namespace Client.Tests;

public class HeroRuleTests
{
    /// <summary>
    /// Each level after the first adds 20 before the star multiplies: 120 * 1.333 is 159.96, cut
    /// down to 159.
    /// </summary>
    [Theory]
    [InlineData(1, 1.5f, 150)]
    [InlineData(5, 1.2f, 216)]
    [InlineData(2, 1.333f, 159)]
    public void An_attribute_grows_with_level_and_star(int level, float multiple, int value) =>
        Assert.Equal(value, HeroRules.Attribute(100, 20, level, multiple));

    [Fact]
    public void The_realm_keeps_what_the_window_promises()
    {
        using var game = Playing.As(new(Level: 30, Items: [(80000002, 60)]));
        var heroes = game.OnRealm.Role.State<Realm.HeroState>().Heroes;
        for (uint draws = 0; draws < 60; draws++)
        {
            // Emptying the heroes first leaves the sum below with the quality of this one draw.
            heroes.Clear();
            string promise = YXZhaoMuView.Guarantee(2, draws);
            Assert.Equal(Realm.Result.Answered, Realm.Recruiting.Draw(game.OnRealm, 2, 1));
            int quality = heroes.Where(hero => hero.Value.Level > 0).Sum(hero => game.Server.Row<Realm.HeroRow>(hero.Key)!.Quality);
            if (promise.StartsWith("再招募1次")) Assert.True(quality >= (promise.Contains("名将") ? 3 : 4), promise);
        }
    }
}
