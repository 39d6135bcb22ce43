/*
 * Checks ray casts, overlaps and triggers against shapes whose distances can be worked out by
 * hand. Box and Capsule put one area on a node of its own. The theories take functions that make
 * areas, not finished areas, because xUnit reads the data outside the test instance whose stage
 * must exist first. Each test gets an instance and a stage of its own, which Dispose ends.
 */
namespace EngineTests;

public sealed class PhysicsTests : IDisposable
{
    readonly Stage stage = new();
    public void Dispose() => stage.Dispose();

    static HitArea Box(Vector3 at, Vector3 size, Vector3 angles = default, Vector3? scale = null) =>
        new Node("box") { LocalPosition = at, LocalAngles = angles, LocalScale = scale ?? Vector3.One }.Add<HitBox>(b => b.Size = size);

    static HitArea Capsule(Vector3 at, float radius, float height) => new Node("capsule") { LocalPosition = at }.Add<HitCapsule>(c =>
    {
        (c.Radius, c.Height) = (radius, height);
    });

    /// <summary>
    /// Distances are in world units, and null means a miss. The box turned by 45 degrees meets the
    /// ray with its edge, at 5 - √2, and the direction of length 7 must not change that. Scales of
    /// -3 and 0.5 give half sizes of 3 and 0.5, so x = 2.9 still hits, at 4.5. A start inside gives
    /// 0. The point (0.9, 1.9) is 1.27 away from the capsule's upper cap centre (0, 1), so it
    /// misses the radius of 1.
    /// </summary>
    public static TheoryData<Func<HitArea>, Vector3, Vector3, float?> Rays => new()
    {
        { () => Box(new(0, 0, 5), new(2)), default, Vector3.UnitZ, 4 },
        { () => Box(new(0, 0, 5), new(2)), new(1.01f, 0, 0), Vector3.UnitZ, null },
        { () => Box(new(0, 0, 5), new(2)), new(0, 0, 10), Vector3.UnitZ, null },
        { () => Box(new(0, 0, 5), new(2)), new(0, 0, 5), Vector3.UnitZ, 0 },
        { () => Box(new(0, 0, 5), new(2), angles: new(0, 45, 0)), default, Vector3.UnitZ * 7, 5 - MathF.Sqrt(2) },
        { () => Box(new(0, 0, 5), new(2), scale: new(-3, 1, 0.5f)), new(2.9f, 0, 0), Vector3.UnitZ, 4.5f },
        { () => Box(new(0, 0, 5), new(2, 2, 0)), default, Vector3.UnitZ, 5 },
        { () => Capsule(new(0, 0, 5), 1, 4), new(0, 1, 0), Vector3.UnitZ, 4 },
        { () => Capsule(new(0, 0, 5), 1, 4), new(0.9f, 1.9f, 0), Vector3.UnitZ, null },
        { () => Capsule(new(0, 5, 0), 1, 4), default, Vector3.UnitY, 3 },
        { () => Capsule(new(0, 5, 0), 1, 4), new(0, 5.5f, 0), Vector3.UnitY, 0 },
    };

    [Theory]
    [MemberData(nameof(Rays))]
    public void Rays_meet_areas_where_these_begin(Func<HitArea> make, Vector3 from, Vector3 direction, float? distance)
    {
        var area = make();
        bool met = Physics.Cast(new(from, direction), out var hit);
        Assert.Equal(distance is not null, met);
        if (distance is null) return;
        Assert.Equal(distance.Value, hit.Distance, 1e-4f);
        Assert.Same(area, hit.Area);
    }

    [Fact]
    public void Casts_know_order_layers_and_length()
    {
        // The boxes begin at 7 and 3. The far one is made first, so the order of making cannot
        // pass for the order of distance.
        var (far, near) = (Box(new(0, 0, 8), new(2)), Box(new(0, 0, 4), new(2)));
        far.Node.Layer = 3;
        var hits = new List<Hit>();
        Assert.Equal(2, Physics.CastAll(new(default, Vector3.UnitZ), hits));
        Assert.Equal([near, far], hits.Select(h => h.Area));
        Assert.True(Physics.Cast(new(default, Vector3.UnitZ), out var hit, layers: 1 << 3));
        Assert.Same(far, hit.Area);
        // A line of 2.9 ends before the near box, which begins at 3, and one of 3.1 reaches into
        // it.
        Assert.False(Physics.Line(default, new(0, 0, 2.9f)));
        Assert.True(Physics.Line(default, new(0, 0, 3.1f)));
        near.Enabled = false;
        Assert.False(Physics.Line(default, new(0, 0, 3.1f)));
    }

    /// <summary>
    /// The turned box reaches √2 along x, so 2.3 is less than 1 + 1.41 and the boxes meet. Moved by
    /// 2.3 along z too, they still overlap on the x and z axes, but on the diagonal 3.25 exceeds
    /// 2.41, so the turned axes have to be tested as well. The capsule at (5.4, 5.4) is 0.57 away
    /// from the box's edge, more than its radius of 0.5.
    /// </summary>
    public static TheoryData<Func<HitArea>, Func<HitArea>, bool> Pairs => new()
    {
        { () => Box(default, new(2)), () => Box(new(1.9f, 0, 0), new(2)), true },
        { () => Box(default, new(2)), () => Box(new(2.1f, 0, 0), new(2)), false },
        { () => Box(default, new(2)), () => Box(new(2.3f, 0, 0), new(2), angles: new(0, 45, 0)), true },
        { () => Box(default, new(2)), () => Box(new(2.3f, 0, 2.3f), new(2), angles: new(0, 45, 0)), false },
        { () => Box(default, new(10, 1, 10)), () => Capsule(new(4, 1.4f, 4), 0.5f, 2), true },
        { () => Box(default, new(10, 1, 10)), () => Capsule(new(5.4f, 0, 5.4f), 0.5f, 2), false },
        { () => Capsule(default, 0.5f, 2), () => Capsule(new(0.9f, 1, 0), 0.5f, 2), true },
        { () => Capsule(default, 0.5f, 2), () => Capsule(new(0, 2.1f, 0), 0.5f, 2), false },
    };

    [Theory]
    [MemberData(nameof(Pairs))]
    public void Areas_overlap_or_not(Func<HitArea> first, Func<HitArea> second, bool overlap)
    {
        var (a, b) = (first(), second());
        Assert.Equal(overlap, Physics.Overlap(a, b));
        Assert.Equal(overlap, Physics.Overlap(b, a));
    }

    sealed class Gate : Component
    {
        public string Told = "";
        public override void OnEnter(HitArea other) => Told += $"{other.Name} enters. ";
        public override void OnStay(HitArea other) => Told += "It stays. ";
        public override void OnLeave(HitArea other) => Told += "It leaves. ";
    }

    [Fact]
    public void Triggers_tell_who_comes_stays_and_goes()
    {
        var gate = new Node("gate").Add<Gate>();
        gate.Node.Add<HitBox>().Trigger = true;
        var player = Capsule(new(5, 0, 0), 0.5f, 2);
        player.Node.Name = "player";
        // Each position gets one fixed step and so at most one message: outside, enters, stays,
        // leaves, enters again.
        foreach (float x in (float[])[5, 0.1f, 0, 5, 0])
        {
            player.Node.LocalPosition = new(x, 0, 0);
            stage.Host.Step(Time.FixedStep);
        }
        // Destroying the player inside the gate must still bring the message that it leaves.
        player.Node.Destroy();
        stage.Host.Step(Time.FixedStep);
        Assert.Equal("player enters. It stays. It leaves. player enters. It leaves. ", gate.Told);
    }
}
