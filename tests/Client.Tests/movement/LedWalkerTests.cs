/*
 * Checks how figures walk when they are led by messages or changed on the way. The first test
 * plays delayed messages to a walker built by Other and measures his speed in each frame. The
 * other two use a fight stage: one changes the walker's state in the middle of his path, the other
 * compares the speed of the player's clip under slowness and haste.
 */
using System.Numerics;

namespace Client.Tests;

public sealed class LedWalkerTests
{
    /// <summary>The server sends a message for each step of another player. The network delays each message by 50 to 300 ms.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, 1)]
    [InlineData(0, -1)]
    public void Whoever_is_led_over_an_uneven_network_walks_evenly(int x, int z)
    {
        using var stage = new PlayerStage();
        var walker = Other();
        var dice = new Random(3);
        // The walker's speed is 1, so the length of a step is also the time it takes in seconds.
        float step = new Vector2(x, z).Length() * PathGrid.CellSize;
        var arrivals = new Queue<float>();
        float arrived = 0;
        // The seed is fixed, so each run has the same delays. The maximum keeps the messages in
        // order: one with a short delay arrives no earlier than the one before it.
        for (int i = 1; i <= 16; i++) arrivals.Enqueue(arrived = MathF.Max(arrived, i * step + 0.05f + 0.25f * dice.NextSingle()));

        var (speeds, place, cell) = (new List<float>(), walker.mirroPos, (X: 20, Z: 24));
        for (float now = 0; now < 12; now += 1 / 60f)
        {
            // Several messages can be due in the same frame, and all of them must be handed over
            // before the step.
            while (arrivals.TryPeek(out float next) && next <= now)
            {
                arrivals.Dequeue();
                cell = (cell.X + x, cell.Z + z);
                walker.SetMovePath(PathGrid.Center(cell.X, cell.Z));
            }
            stage.Step(1 / 60f);
            // Measures only the part of the movement along the intended direction, times 60 for a
            // speed per second. A step backwards would be negative.
            speeds.Add(Vector3.Dot(walker.mirroPos - place, Vector3.Normalize(new(x, 0, z))) * 60);
            place = walker.mirroPos;
        }
        Assert.Equal(PathGrid.Center(cell.X, cell.Z), walker.mirroPos);
        Assert.Equal(CharacterAI.CHARACTER_STATE.CS_IDLE, walker.playerOther_ai.GetCharacterState());

        // The end of the range is exclusive, so the last moving frame, which may cover only the
        // rest of the way, is not judged. A stop in between stays in the list as 0 and fails the
        // lower limit.
        int first = speeds.FindIndex(v => v > 0), last = speeds.FindLastIndex(v => v > 0);
        var walk = speeds[first..last];
        Assert.All(walk, v => Assert.InRange(v, 0.45f, 1.6f));
        Assert.All(walk.Zip(walk.Skip(1)), pair => Assert.InRange(MathF.Abs(pair.First - pair.Second), 0, 0.15f));
    }

    [Fact]
    public void Whoever_transforms_on_the_run_still_arrives()
    {
        using var stage = new FightStage();
        PlayerManager.Instance.Appear(new() { m_un32ObjID = 9, m_bCareerID = CHARACTER_CAREER.CC_MOMEI, m_un32CurHp = 1, m_fCurPosX = 34, m_fCurPosZ = 53 });
        var walker = PlayerManager.Instance.getPlayerOther(9)!;
        for (int x = 33; x > 28; x--) walker.SetMovePath(PathGrid.Center(x, 53));
        // Waits until he has passed the middle of cell 32, so that the change of state comes while
        // cells of his path still lie ahead.
        Assert.NotEqual(-1, stage.FramesUntil(() => walker.mirroPos.X < PathGrid.Center(32, 53).X));
        walker.playerOther_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_BIANSHEN);
        Assert.NotEqual(-1, stage.FramesUntil(() => walker.mirroPos == PathGrid.Center(29, 53)));
    }

    /// <summary>The clip of a slowed player must not run as if he made his usual way. Haste only makes longer steps.</summary>
    [Theory]
    [InlineData(false, 0.5f)]
    [InlineData(true, 1)]
    public void Whoever_is_slowed_moves_his_legs_slowly(bool hastens, float gait)
    {
        using var stage = new FightStage();
        var me = CharacterPlayer.sPlayerMe!;
        // The same amount of 50 is used both ways: slowness halves the speed of the clip, haste
        // leaves it at 1.
        me.GetProperty().fightProperty.SetBuffSpeed(hastens, 50, 1);
        me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_PURSUE, me.mirroPos + new Vector3(1, 0, 0));
        Assert.NotEqual(-1, stage.FramesUntil(() => me.velocity != default));
        Assert.NotNull(me.getAnimation(me.CurrentAppear!.GetAnimationName()));
        Assert.NotEqual(-1, stage.FramesUntil(() => me.getCurAppearSpeed() == gait));
    }

    /// <summary>
    /// The starting cell must stay the one from which the first test counts its steps, (20, 24).
    /// </summary>
    static CharacterPlayerOther Other()
    {
        var figure = new Node("other");
        figure.Add<ClipPlayer>();
        figure.Add<CharacterPlayerOther>();
        var walker = figure.Get<CharacterPlayerOther>();
        walker.SGcharacter_other_property = new();
        walker.SGcharacter_other_property.setMoveSpeed(1);
        walker.mirroPos = PathGrid.Center(20, 24);
        return walker;
    }
}
