/*
 * Tests the effects that go with animations and skills: events changed by scripts, an effect
 * repeated by a second cast, and a rain of fire with a limited life. The first test needs only the
 * data class, and the others count what CastStage.Shining shows.
 */
namespace Client.Tests;

public class AnimationEventTests
{
    [Fact]
    public void Scripts_add_and_change_the_events_of_a_model()
    {
        var model = new AnimationEventData();
        model.add("cut", "playEffect", "red", 0.2f);
        model.add("cut", "playEffect", "blue", 0.4f);
        Assert.Null(model.UpdateAnimationEventConfig("run", ["green"]));
        var events = model.UpdateAnimationEventConfig("cut", ["green", "gold", "one too many"])!;
        // New parameters go to the events of the clip in the order in which these were added, and
        // the surplus third one is dropped. The key keeps the old parameter: red turns into green,
        // but the key stays playEffect_red_0.
        Assert.Equal(["green playEffect_red_0", "gold playEffect_blue_0"], events.Select(e => $"{e.functionParam} {e.key}"));
    }

    /// <summary>Another player can cast the same skill twice without a pause in between. The effect must appear both times.</summary>
    [Fact]
    public void The_same_skill_twice_shines_twice()
    {
        using var stage = new CastStage();
        for (int cast = 0; cast < 2; cast++)
        {
            stage.Me.ChangeAppear(stage.Me.skill!.CreateSkill(201006001), true);
            // Effects come from a pool, so the second cast may get a node that the first one used.
            // Loans are compared instead of bare nodes for that reason.
            var before = CastStage.Shining.Select(effect => new EffectManager.Loan(effect)).ToArray();
            stage.Fight.FramesUntil(() => stage.Me.skill.getCurrentSkill()!.GetLeftTime() <= 0);
            Assert.Single(CastStage.Shining, effect => effect.Name.StartsWith("wall", StringComparison.Ordinal) && !before.Contains(new(effect)));
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(9, 9)]
    public void Fire_rains_around_its_caster_and_is_gone(int points, int flames)
    {
        using var stage = new CastStage();
        var rain = new Node("rain") { WorldPosition = stage.Me.mirroPos }.Add<FireRain>(r => (r.point_num, r.step_delay, r.life_time) = (points, 5, 3));
        // At 2.3 seconds the life_time of 3 still runs. The further second below leads to 3.3,
        // when the rain must be gone.
        stage.Wait(2.3f);
        Assert.Equal(flames, CastStage.Shining.Length);
        Assert.All(CastStage.Shining, flame => Assert.InRange(flame.WorldPosition.X - stage.Me.Position.X, -3, 3));
        stage.Wait(1);
        Assert.False(rain.Exists);
    }
}
