/*
 * Pushes keys, stick and clicks into the player's input, steps the game and compares his place
 * with the one that follows from a speed of one unit a second. Most checks are made frame by
 * frame, because a short halt at the border of a cell would hardly show in the whole distance. A
 * pushed key stays down until its release is pushed too. PlayerStage serves for plain walking, and
 * FightStage where the realm or an enemy takes part.
 */
using System.Numerics;
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>Tests the player's own walking, frame by frame.</summary>
public class WalkingTests
{
    /// <summary>
    /// At one unit a second this is also the distance walked in one frame, and the tests use it in
    /// both senses.
    /// </summary>
    const float Frame = 1 / 60f;

    [Theory]
    [InlineData(0, 1, Key.W)]
    [InlineData(1, 1, Key.W, Key.D)]
    [InlineData(1, 0, Key.Right)]
    [InlineData(1, -1, Key.Down, Key.Right)]
    [InlineData(0, -1, Key.S)]
    [InlineData(-1, -1, Key.Down, Key.A)]
    [InlineData(-1, 0, Key.Left)]
    [InlineData(-1, 1, Key.Up, Key.Left)]
    public void Keys_lead_in_eight_directions_at_one_speed_and_the_legs_run_on(int x, int z, params Key[] keys)
    {
        using var stage = new PlayerStage();
        Press(keys);
        stage.Game.Host.Step(Frame);
        // Normalised, so that two keys together give about 0.71 along each axis and not a higher
        // speed.
        var way = Vector3.Normalize(new(x, 0, z));
        var run = stage.Me.getAnimation("run")!;
        // The fixed seed makes the frame lengths the same in repeated runs.
        var random = new Random(1);
        stage.Game.Host.Step(Frame);
        for (int i = 0; i < 120; i++)
        {
            // Frames last between half and twice the usual time, about 8 to 33 milliseconds, so a
            // step that relies on even frames is noticed. Place and clip time are read before the
            // step.
            var (seconds, place, moment) = (Frame * (0.5f + 1.5f * random.NextSingle()), stage.Me.mirroPos, run.Time);
            stage.Game.Host.Step(seconds);
            Assert.InRange(Vector3.Distance(place + way * seconds, stage.Me.mirroPos), 0, 1e-4f);
            Assert.Equal("run", stage.Me.SG_animation!.Playing);
            // The clip goes on from where it was and wraps at its end. If walking into a new cell
            // started it again, the time would jump back.
            Assert.Equal((moment + seconds) % run.Length, run.Time, 1e-3f);
        }
    }

    /// <summary>Within a frame, the stick may be updated before the player or after him.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stick_loses_no_time_between_cells(bool early)
    {
        using var stage = new PlayerStage();
        var hand = new Node("hand");
        if (early) hand.Add<EarlyHand>();
        else hand.Add<LateHand>();
        stage.Step(0.1f);
        for (int i = 0; i < 100; i++)
        {
            float before = stage.Me.mirroPos.X;
            // At one unit a second, 0.017 seconds give 0.017 units. A halt at the border of a cell
            // would make one of the hundred frames fall short.
            stage.Game.Host.Step(0.017f);
            Assert.Equal(0.017f, stage.Me.mirroPos.X - before, 1e-4f);
        }
    }

    [Theory]
    [InlineData("along a wall above", "WD", 8, 0, "#########|@........")]
    [InlineData("along a wall below", "SA", -8, 0, "........@|#########")]
    [InlineData("along a wall beside", "WD", 0, 4, ".#|.#|.#|.#|@#")]
    [InlineData("up a slanting wall", "D", 4, 4, "....#|...#|..#|@#|#")]
    [InlineData("round a post", "D", 5, 1, "...|@.#")]
    [InlineData("round the nearer end of a fence", "W", -2, 4, ".######|..@")]
    public void Before_walls_he_glides_on_without_a_halt(string what, string keys, int x, int z, string land)
    {
        using var stage = new PlayerStage();
        // The rows run from far to near: the top row has the greatest z. The sign @ is the player,
        // # a wall and . free ground.
        stage.Build(land.Split('|'));
        // The goal is given in cells from the start. In the last case the fence ends two cells to
        // the left and five to the right, so he goes two to the left and then up: -2, 4.
        var goal = stage.Me.mirroPos + new Vector3(x, 0, z) * PathGrid.CellSize;
        Press([.. keys.Select(key => Enum.Parse<Key>($"{key}"))]);
        stage.Game.Host.Step(Frame);
        for (int i = 0; Vector3.Distance(stage.Me.mirroPos, goal) > Frame; i++)
        {
            // Measured anew in each frame. The lower bound of 0.7 allows a right-angled turn
            // halfway through a frame, which leaves about 0.707 of the distance.
            var before = stage.Me.mirroPos;
            stage.Game.Host.Step(Frame);
            Assert.True(i < 200, $"{what}: he ended at {stage.Cell}");
            // In the frame in which the player turns, he walks around a corner, so the straight distance is shorter than his way.
            Assert.InRange(Vector3.Distance(before, stage.Me.mirroPos), 0.7f * Frame, 1.01f * Frame);
        }
    }

    [Theory]
    [InlineData("W", "###########|.....@.....")]
    [InlineData("WD", "###|.@#|..#")]
    [InlineData("D", "###|.@#|.##|..#")]
    [InlineData("S", "#@#|###")]
    public void Where_nothing_leads_on_he_stands_still(string keys, string land)
    {
        using var stage = new PlayerStage();
        stage.Build(land.Split('|'));
        var place = stage.Me.mirroPos;
        // In the first case the wall reaches five cells to both sides, so no end is near enough to
        // lead him around, unlike the fence above.
        Press([.. keys.Select(key => Enum.Parse<Key>($"{key}"))]);
        stage.Step(0.1f);
        for (int i = 0; i < 60; i++)
        {
            stage.Game.Host.Step(Frame);
            // Compared without tolerance: he must neither tremble against the wall nor start to
            // run on the spot.
            Assert.Equal((place, "idle"), (stage.Me.mirroPos, stage.Me.SG_animation!.Playing));
        }
    }

    [Fact]
    public void Keys_take_over_from_a_click_and_the_next_click_leads_all_the_way()
    {
        using var fight = new FightStage();
        var me = fight.Me;
        var start = me.mirroPos;
        Click(start + new Vector3(-1.5f, 0, -0.5f));
        fight.FramesUntil(() => false, 20);
        Assert.Equal(CS_PURSUE, me.player_ai.GetCharacterState());
        Press([Key.W]);
        // FramesUntil gives the number of frames, or -1 if the condition never came true. The
        // lower bound of 0 therefore also rules out that the keys are ignored.
        Assert.InRange(fight.FramesUntil(() => me.player_ai.GetCharacterState() == CS_MOVE), 0, 24);
        float x = me.mirroPos.X;
        fight.FramesUntil(() => false, 40);
        // W leads along z alone. Any further change in x would be a rest of the way to the clicked
        // place.
        Assert.Equal(x, me.mirroPos.X, 0.02f);
        // Without the release, W would stay down and take over from the next click as well.
        Input.Push(new(InputKind.Up, Key: Key.W));
        fight.FramesUntil(() => false, 30);

        // Moved to the centre of its cell, because he stops at centres and the place is compared
        // exactly.
        var goal = AStarAlgorithm.GetInstance().ConvertAnyVec3ToCenterVec3(me.mirroPos + new Vector3(1, 0, 0.25f));
        Click(goal);
        Assert.NotEqual(-1, fight.FramesUntil(() => me.mirroPos == goal, 120));
        fight.FramesUntil(() => false, 10);
        // The realm must have followed the steps as well; the ten frames before give the last
        // message time to arrive.
        Assert.Equal(goal, PathGrid.Center(fight.OnRealm.X, fight.OnRealm.Z));

        static void Click(Vector3 place)
        {
            var screen = Global.cameraMain!.ToScreen(place);
            foreach (var kind in (InputKind[])[InputKind.Move, InputKind.Down, InputKind.Up]) Input.Push(new(kind, new(screen.X, screen.Y), Key.Pointer));
        }
    }

    [Theory]
    [InlineData(Key.D1, CS_SKILL)]
    [InlineData(Key.Space, CS_ATTACK)]
    public void He_strikes_although_the_keys_stay_down_and_then_he_walks_on(Key blow, object state)
    {
        using var fight = new FightStage();
        var me = fight.Me;
        fight.FramesUntil(() => false, 30);
        // Gives the blow a target before he starts to walk.
        fight.Face(MonsterManager.Instance.getAllMonsterList()[0]);
        Press([Key.D]);
        Assert.NotEqual(-1, fight.FramesUntil(() => me.startWalk));
        fight.FramesUntil(() => false, 3);
        Press([blow]);
        // The blow must begin within two frames, though D is still held.
        Assert.InRange(fight.FramesUntil(() => me.player_ai.GetCharacterState().Equals(state)), 0, 2);
        // D was never released, so walking must start again by itself after the blow.
        Assert.NotEqual(-1, fight.FramesUntil(() => me.player_ai.GetCharacterState() == CS_MOVE));
    }

    static void Press(Key[] keys)
    {
        foreach (var key in keys) Input.Push(new(InputKind.Down, Key: key));
    }

    /// <summary>
    /// The stick points a little off the axis, yet the test expects the full speed along x, so the
    /// direction is drawn to the axis. Order decides whether this runs before or after the player
    /// in a frame.
    /// </summary>
    [Order(-10)]
    sealed class EarlyHand : Component
    {
        public override void Update() => CharacterPlayer.sPlayerMe!.OnJoyStickMove(new(0.9f, 0.1f));
    }

    [Order(10)]
    sealed class LateHand : Component
    {
        public override void Update() => CharacterPlayer.sPlayerMe!.OnJoyStickMove(new(0.9f, 0.1f));
    }
}
