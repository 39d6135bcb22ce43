/*
 * Checks the short-lived visuals of a fight: effects taken from a pool, and the numbers that float
 * up from a character who is hit. Each test builds a FightStage, calls the client's singletons
 * directly and then looks at the scene. Time passes only through FramesUntil. With a condition
 * that never holds, it plays one frame more than its limit, so 60 gives 61 frames, about one
 * second.
 */
using System.Numerics;

namespace Client.Tests;

public class EffectTests
{
    const string Spark = "Effect/Test/spark";

    /// <summary>The effect of a dead monster's warning returns to the pool early. The same copy can then serve somebody else, and must not disappear
    /// when the time of its first use is over.</summary>
    [Fact]
    public void The_warning_of_a_dead_monster_goes_and_takes_no_other_effect_with_it()
    {
        using var stage = new FightStage();
        stage.World.Stage.Add(Spark + ".layout", "spark node");
        var manager = EffectManager.Instance;
        manager.createFX(Spark, default, Quaternion.Identity, 2, 3, 0.5f, 7);
        stage.FramesUntil(() => Shining() == 1);
        manager.DestoryDelayEffect(7);
        Assert.Equal(0, Shining());
        var other = manager.createFX(Spark, stage.Me.Node, 5)!;
        // Nothing of 7 is left to destroy. If the manager still kept its first entry, this call or
        // the frames after it would take the copy away from its new user.
        manager.DestoryDelayEffect(7);
        stage.FramesUntil(() => false, 60);
        Assert.Equal((true, Vector3.One), (other.Active, other.LocalScale));

        static int Shining() => Pool.Named(PoolKeeperEX.EFFECT)!.Group.Children.Count(node => node.Active);
    }

    [Fact]
    public void Numbers_show_what_happened_and_are_used_again()
    {
        using var stage = new FightStage();
        (int, eHurtType, string)[] cases =
        [
            (128, eHurtType.normalHurt, "red_- red_1 red_2 red_8"),
            (0, eHurtType.normalHurt, "red_- red_0"),
            (-3, eHurtType.doubleHurt, ""),
            (40, eHurtType.doubleHurt, "red_- red_4 red_0"),
            (40, eHurtType.CSR_LUCKY, "Lcritical"),
            (35, eHurtType.hpIncrease, "green_+ green_3 green_5"),
            (7, eHurtType.mpHurt, "purple_- purple_7"),
            (9, eHurtType.escapeHurt, "Miss"),
            (9, eHurtType.CSR_CURE, ""),
        ];
        foreach (var (amount, type, names) in cases)
        {
            Show(amount, type);
            // The slice cuts the prefix, so "number_red_1" becomes "red_1". A blow that shows
            // nothing still adds a sprite, with an empty list.
            Assert.Equal(names, string.Join(' ', Numbers()[^1].bloodNums.Select(name => name["number_".Length..])));
        }
        for (int i = 0; i < 40; i++) Show(i, eHurtType.normalHurt);
        Assert.Equal(30, Numbers().Length);
        // No frame has passed, so the nine cases still hold nine of the thirty places, and i = 0
        // to 20 take the rest. The last place therefore shows 20, not 39, and the digit after its
        // sign is 2.
        Assert.Equal("number_red_2", Numbers()[^1].bloodNums[1]);
        stage.FramesUntil(() => false, 90);
        Assert.Empty(Numbers());
        Show(5, eHurtType.normalHurt);
        Assert.Equal("number_red_5", Assert.Single(Numbers()).bloodNums[1]);

        void Show(int amount, eHurtType type) => FloatBloodNum.Instance.PlayFloatBood(false, amount, stage.Me.Node, type, stage.Me);
        static FlootBloodSprite[] Numbers() => Scenes.Search("blood_numbers")!.All<FlootBloodSprite>();
    }
}
