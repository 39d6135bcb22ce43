/*
 * Tests how ClipPlayer moves the bones of the figure from Arm, calls events, fades between clips
 * and copes with copies and nested figures. A test adds clips to the player by name, starts one
 * with Play and lets time pass by stepping the host. It then reads the angle of the shoulder, the
 * place of the hand or the baked vertices.
 */
namespace EngineTests;

public sealed class ClipTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static float Angle(Node figure) => figure.Find("shoulder").LocalAngles.Z;

    /// <summary>
    /// Lets the time pass in steps of 0.05 seconds. The remainder of up to 0.001 is ignored, so
    /// that rounding errors of the subtraction cause no extra step.
    /// </summary>
    void Play(float seconds)
    {
        for (; seconds > 0.001f; seconds -= 0.05f) stage.Host.Step(0.05f);
    }

    [Fact]
    public void A_clip_moves_the_bones_calls_its_events_and_holds_its_last_pose()
    {
        var figure = Arm.Create();
        var player = figure.Get<ClipPlayer>();
        var told = new List<string>();
        var state = player.Add("raise", Arm.Turn(90));
        state.At(0, () => told.Add("start"));
        state.At(0.5f, () => told.Add("half"));
        state.At(1, () => told.Add("end"));
        Assert.False(player.Play("wave"));
        Assert.True(player.Play("raise"));
        // Eleven steps, of which the first shows the clip at time 0. The other ten reach 0.5
        // seconds and so half of the 90 degrees.
        Play(0.55f);
        Assert.Equal(45, Angle(figure), 0.5);
        Assert.Equal(["start", "half"], told);
        // Playing the clip that already runs goes on with it: "start" is not told a second time.
        player.Play("raise");
        Play(1);
        Assert.Equal((90, null), (MathF.Round(Angle(figure)), player.Playing));
        Assert.Equal(["start", "half", "end"], told);
        // Now that the clip has ended, the same call begins anew, and the first step shows time 0.
        player.Play("raise");
        Play(0.05f);
        Assert.Equal(0, Angle(figure), 0.1);
    }

    /// <summary>
    /// Forwards, 2.55 rounds pass 0.1 three times and 0.9 twice, and end at 0.55 of 90 degrees,
    /// about 50. Backwards at double speed, 1.3 seconds make 2.6 rounds: 0.9 is passed three times
    /// and 0.1 twice, and the end is at 0.4, which is 36 degrees.
    /// </summary>
    [Theory]
    [InlineData(1, 2.55f, 50)]
    [InlineData(-2, 1.3f, 36)]
    public void A_loop_misses_no_event_at_any_speed_and_step(float speed, float seconds, float angle)
    {
        var figure = Arm.Create();
        var player = figure.Get<ClipPlayer>();
        int calls = 0;
        var state = player.Add("swing", Arm.Turn(90, loop: true));
        state.Speed = speed;
        state.At(0.1f, () => calls++);
        state.At(0.9f, () => calls++);
        player.Play("swing");
        // Uses up the first step, which only shows the start, so that the next one covers the
        // whole time at once.
        stage.Host.Step(0);
        stage.Host.Step(seconds);
        Assert.Equal(5, calls);
        Assert.Equal(angle, Angle(figure), 1.0);
    }

    [Fact]
    public void A_new_clip_fades_in_and_an_event_may_start_the_next()
    {
        var figure = Arm.Create();
        var player = figure.Get<ClipPlayer>();
        player.Add("up", Arm.Turn(90, still: true));
        player.Add("down", Arm.Turn(0, still: true)).At(0.5f, () => player.Play("up"));
        player.Play("up");
        Play(0.1f);
        player.Play("down", fade: 0.4f);
        Play(0.25f);
        Assert.InRange(Angle(figure), 20, 40);
        // The fade of 0.4 seconds is over by now, but the event at 0.5 is still to come. The next
        // 0.2 seconds pass it and bring back "up".
        Play(0.2f);
        Assert.Equal(0, Angle(figure), 0.1);
        Play(0.2f);
        Assert.Equal(("up", 90), (player.Playing, MathF.Round(Angle(figure))));
    }

    [Fact]
    public void A_copy_made_in_mid_movement_still_knows_how_its_bones_rest()
    {
        // The track moves the hand by 5 from its rest at height 1, hence the 6 below. A copy that
        // took the moved place for the rest would end at 11.
        var data = new ClipData { Length = 1, Tracks = [new("hand", [], [new(0, 5, 0)])] };
        var figure = Arm.Create();
        figure.Get<ClipPlayer>().Add("stretch", new Clip(data));
        figure.Get<ClipPlayer>().Play("stretch");
        Play(0.1f);
        var copy = figure.Clone();
        Play(0.1f);
        Assert.Equal(new Vector3(0, 6, 0), copy.Find("shoulder/hand").LocalPosition);
        Assert.Equal("stretch", copy.Get<ClipPlayer>().Playing);
    }

    [Fact]
    public void A_rider_keeps_his_bones_and_the_mount_its_own()
    {
        var mount = Arm.Create("mount");
        var rider = Arm.Create("rider", mount);
        // Puts the rider before the mount's own shoulder, so that a search for bones by name would
        // come upon the rider's first.
        rider.Index = 0;
        mount.Get<ClipPlayer>().Add("raise", Arm.Turn(90, still: true));
        mount.Get<ClipPlayer>().Play("raise");
        Play(0.05f);
        Assert.Equal((90, 0), (MathF.Round(Angle(mount)), Angle(rider)));
    }

    [Fact]
    public void A_baked_mesh_has_the_pose_and_unknown_bones_follow_the_feet()
    {
        var figure = Arm.Create();
        figure.LocalPosition = new(7, 0, 0);
        figure.Get<ClipPlayer>().Add("raise", Arm.Turn(90, still: true));
        figure.Get<ClipPlayer>().Play("raise");
        Play(0.05f);
        // The shoulder at height 1 turns by 90 degrees: the vertex (0, 2) is one above it and
        // swings to (-1, 1). The figure's own place at x = 7 must not appear in the result.
        Assert.Equal([new(-1, 1, 0), new(-2, 1, 0), new(-1, 2, 0)], Bake("hand"));
        Assert.Equal([new(0, 2, 0), new(0, 3, 0), new(1, 2, 0)], Bake("tail"));

        Vector3[] Bake(string bone)
        {
            var part = new Node("part", figure).Add<MeshPart>(p => p.Mesh = Arm.Mesh(bone));
            return [.. part.Bake().Data.Vertices.Select(v => new Vector3(MathF.Round(v.Position.X, 3), MathF.Round(v.Position.Y, 3), v.Position.Z))];
        }
    }
}
