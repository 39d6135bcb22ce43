using Realm;

namespace Client.Tests;

/// <summary>Fights with the game's own tables on the meadow. The player walks to his prey, uses each skill that is ready, and drinks no
/// potions.</summary>
public class BalanceTests
{
    const double Step = 0.25;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Ten_minutes_of_hunting_make_a_newcomer_about_level_nine(int career)
    {
        using var stage = new FightStage();
        var me = Become(stage, career);
        double end = me.Server.Timers.Now + 600;
        int deaths = 0;
        while (me.Server.Timers.Now < end)
        {
            var prey = Monsters(me).Where(one => !one.IsElite
                && one.Level <= me.Level).MinBy(one => MapInstance.Distance(me, one) + 8 * (me.Level - one.Level));
            if (prey is not null) Hunt(me, prey);
            if (!me.Alive)
            {
                deaths++;
                me.Travel(Place.Start);
            }
            // The player takes some time to look around and to pick up loot, and rests when he is badly hurt.
            me.Server.Step(2);
            if (me.Hp * 5 < me.Value(eFighintPropertyCate.eFPC_MaxHP) * 3) me.Server.Step(15);
        }
        Assert.True(me.Level is >= 7 and <= 11, $"level {me.Level}, {deaths} deaths");
    }

    [Fact]
    public void A_newcomer_is_no_match_for_wolves()
    {
        using var stage = new FightStage();
        var me = Become(stage, 1);
        var instance = me.Server.Instances.Around(me)!;
        // The residents leave, so that nobody helps the player.
        foreach (var resident in instance.Residents.ToList()) resident.Player.Leave();
        Hunt(me, Monsters(me).First(one => one.Level == 8));
        Assert.False(me.Alive);
    }

    static Player Become(FightStage stage, int career)
    {
        var role = new Role { Id = stage.OnRealm.Role.Id, Name = "青岚", Career = career, Sex = 1 };
        Player.Enter(stage.OnRealm.Session!, role);
        return stage.OnRealm;
    }

    static IEnumerable<Monster> Monsters(Player me) => me.Server.Instances.Of(me.Role.Place.Map)!.Beings.OfType<Monster>();

    static void Hunt(Player me, Monster prey)
    {
        var basic = me.Server.Skills[(uint)(100001001 + me.Role.Career * 1000000)]!;
        while (me.Alive && prey.Alive)
        {
            if (MapInstance.Distance(me, prey) >= basic.Reach)
            {
                me.Role.Place = me.Role.Place with { X = me.X + Math.Sign(prey.X - me.X), Z = me.Z + Math.Sign(prey.Z - me.Z) };
                me.Server.Step(Step);
                continue;
            }
            // All skills are requested, and the realm accepts the first one that is ready.
            foreach (uint skill in me.Role.Learned.Skills.Append(basic.Id).ToArray())
            {
                var r = new FrameReader(new FrameWriter(eC2GType.C2G_GCUseSkill).U32(skill).I16((short)prey.X).I16((short)prey.Z).U64(prey.Key).ToFrame());
                r.Skip(Frame.HeadSize);
                SkillRequests.Use(me, ref r);
            }
            me.Server.Step(basic.Blows[0] + 0.45);
        }
    }
}
