/*
 * Checks the rules for casting by themselves, without a server: which cells a skill covers, when a
 * swing strikes, and when a skill may be used again. SkillSpread and SkillReach answer from their
 * arguments alone, whereas SkillRests remembers what Begin told it and is asked through Allows.
 */
using static Rules.SkillShape;

namespace RealmTests;

public class CastRulesTests
{
    /// <summary>The caster stands on 0,0. The radius is 4, the width 2 and the length 3 for players; lanes are 4 wide and 10 long.</summary>
    [Theory]
    [InlineData(AroundSelf, 9, 9, 4, -4, true)]
    [InlineData(AroundSelf, 9, 9, 5, 0, false)]
    [InlineData(AroundAim, 9, 9, 13, 5, true)]
    [InlineData(AroundAim, 9, 9, 0, 0, false)]
    [InlineData(Line, 5, 0, 6, 2, true)]
    [InlineData(Line, 5, 0, 4, 3, false)]
    [InlineData(Line, 5, 0, -1, 0, false)]
    [InlineData(Line, 5, 0, 7, 0, false)]
    [InlineData(Line, 0, 5, -2, 0, true)]
    [InlineData(Line, 0, 5, 4, 0, false)]
    [InlineData(MarkAtSelf, 9, 9, 4, 0, true)]
    [InlineData(MarkAtSelf, 9, 9, 0, 2, true)]
    [InlineData(MarkAtSelf, 9, 9, 0, 3, false)]
    [InlineData(MarkAtSelf, 9, 9, 4, 1, false)]
    [InlineData(MarkAtAim, 9, 9, 6, 8, true)]
    [InlineData(MarkedLane, 3, 0, 10, 1, true)]
    [InlineData(MarkedLane, 3, 0, 5, 2, false)]
    [InlineData(MarkedLane, 0, 3, 2, 5, true)]
    [InlineData(MarkedLane, 0, 3, 0, 6, false)]
    [InlineData(Target, 1, 0, 1, 0, false)]
    public void Skills_cover_their_ground(SkillShape shape, int aimX, int aimZ, int x, int z, bool covered)
    {
        // Around a point each axis counts by itself, so 4,-4 is covered with a radius of 4. For
        // marks and lanes a step along z weighs as much as two along x: the lane of 10 reaches x
        // 10, but only z 5. Target covers no cell, not even the one aimed at.
        var spread = shape == MarkedLane ? new SkillSpread(shape, 0, 4, 10) : new(shape, 4, 2, 3);
        Assert.Equal(covered, spread.Covers((0, 0), (aimX, aimZ), (x, z)));
    }

    /// <summary>
    /// The blow falls at its share of the clip, 0.4 / 0.8 = 0.5, and twice the speed halves that to
    /// 0.25. Without a clip length or a speed the time of the blow is taken as it is.
    /// </summary>
    [Theory]
    [InlineData(0.4, 0.8, 10000, 0.5)]
    [InlineData(0.4, 0.8, 20000, 0.25)]
    [InlineData(0.4, 0, 20000, 0.4)]
    [InlineData(0.4, 0.8, 0, 0.4)]
    public void Swings_strike_sooner_the_faster_they_are(double blow, double clip, int speed, double falls) =>
        Assert.Equal(falls, SkillReach.InSwing(blow, clip, speed), 0.001);

    /// <summary>Skill 1 was used at the time 10. It cools down for 5 seconds, and blocks all other skills for 1 second.</summary>
    [Theory]
    [InlineData(1, 14.7, false, false)]
    [InlineData(1, 14.9, false, true)]
    [InlineData(1, 10.1, true, false)]
    [InlineData(2, 10.5, false, false)]
    [InlineData(2, 10.9, false, true)]
    [InlineData(2, 10, true, true)]
    public void Skills_rest(uint family, double now, bool chained, bool allowed)
    {
        var rests = new SkillRests();
        rests.Begin(1, 10, rest: 5, holds: 1);
        Assert.Equal(allowed, rests.Allows(family, now, chained));
    }

    [Fact]
    public void Whoever_always_comes_early_casts_no_more_often()
    {
        var (rests, casts) = (new SkillRests(), 0);
        for (double now = 0; now < 100; now += 0.01)
        {
            if (!rests.Allows(1, now)) continue;
            rests.Begin(1, now, rest: 0.5, holds: 0);
            casts++;
        }
        // A rest of 0.5 allows 200 casts in 100 seconds. The small head start must not add up:
        // casts that each came 0.1 early would number about 250.
        Assert.InRange(casts, 200, 201);
    }
}
