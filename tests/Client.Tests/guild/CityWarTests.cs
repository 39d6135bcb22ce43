/*
 * Checks the rules around the city war: the bonus of worship, the right to revive at flags, the
 * reading of a cut-off message and the wars decided while nobody plays. Two tests hand frames
 * straight to the client's message classes, and another restarts the realm on a later date.
 */
using Showcase;

namespace Client.Tests;

public sealed class CityWarTests
{
    const int Name = 20;

    static CityWarManager War => CityWarManager.Instance;

    /// <summary>
    /// The bonus is 10 percent a day up to 50. The experience fits a base of 54364: 30 percent more
    /// is 70673.2, rounded to 70673.
    /// </summary>
    [Theory]
    [InlineData(1, 10, 59800)]
    [InlineData(3, 30, 70673)]
    [InlineData(5, 50, 81546)]
    [InlineData(10, 50, 81546)]
    public void The_bonus_of_worship_grows_for_five_days(int day, int percent, int experience) =>
        Assert.Equal((percent, experience), (WorshipRules.BonusPercent(day), WorshipRules.BoostedExperience(60, day)));

    [Fact]
    public void Points_of_revival_need_all_flags_once_and_one_still()
    {
        using var game = Playing.As(new(Level: 40));
        // Nobody holds a flag and the player has no guild yet. The two must not be taken for a
        // match.
        TellFlags(0, 0, 0);
        Assert.False(War.IsTempOccupy || War.CanUsingFlagByID(3) || CityWarManager.IsInCityOwnerGroup());

        PreparedGuild.Join(game.OnRealm);
        uint own = game.OnRealm.Role.Looks.Guild;
        // The order matters: two flags are too few at first, but after all three have been held,
        // one is enough until the last is lost.
        game.Wait(0.5f);
        (uint[] Holders, bool Occupies)[] course = [([own, own, 0], false), ([own, own, own], true), ([0, own, 0], true), ([0, 0, 0], false)];
        foreach (var (holders, occupies) in course)
        {
            TellFlags(holders);
            Assert.Equal(occupies, War.IsTempOccupy);
        }

        static void TellFlags(params uint[] holders) => new GSNotifyCityBattleInfo().ToObject(new FrameWriter(eG2CType.GS_GSNotifyCityBattleInfo)
            .Zeros(4 + Name).All(holders.Index(), (w, flag) => w.U8((byte)flag.Index).U32(flag.Item).Zeros(Name)).ToFrame());
    }

    [Fact]
    public void A_short_message_leaves_the_castellan_as_he_was()
    {
        using var game = Playing.As(new(Level: 40));
        int guild = War.CurCastellanVo.guildID;
        byte[] frame = new FrameWriter(eG2CType.GS_GSNotifyCityOwnerDetailInfo).I32(guild + 1).Zeros(40).ToFrame();

        // The message breaks off after the new guild's number, so the reader must not pass on
        // anything before it has read the whole.
        Assert.Throws<EndOfStreamException>(() => new GSNotifyCityOwnerDetailInfo().ToObject(frame));
        Assert.Equal((true, guild), (guild != 0, War.CurCastellanVo.guildID));
    }

    [Fact]
    public void Wars_that_nobody_attends_are_decided_at_the_next_login()
    {
        using var game = Playing.As(new(Level: 40));
        var siege = game.Server.State<Realm.CityState>().Siege!;
        game.Restart("2026-01-11 10:00");

        // The restart calls for reading the state anew, while siege still holds the one from
        // before.
        var state = game.Server.State<Realm.CityState>();
        Assert.Equal(siege.Day.AddDays(7), state.Siege!.Day);
        Assert.Equal(siege.Guilds.Order(), state.Holders.Select(holder => holder.Guild).Order());
        // An empty day would pass TrueForAll, hence the count.
        Assert.All(game.Server.State<Realm.GuildWarState>().Days, day =>
            Assert.True(day.Pairings.Count > 0 && day.Pairings.TrueForAll(pairing => pairing.Outcome != Realm.WarOutcome.Open)));
    }
}
