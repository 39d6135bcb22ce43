/*
 * Checks how a pool lends copies of templates and takes them back. Take gives a copy or null,
 * Return makes it idle at once or after some seconds, and steps of the host let that time pass.
 * Thinning out and forgetting also happen during these steps, so the tests play time between their
 * checks.
 */
namespace EngineTests;

public sealed class PoolTests : IDisposable
{
    readonly Stage stage = new();
    public void Dispose() => stage.Dispose();

    static Template Arrow() => new(new Node("arrow", null, asleep: true) { LocalPosition = new(1, 2, 3) });

    [Fact]
    public void Copies_come_back_as_they_were_but_count_as_others()
    {
        var pool = new Pool("shots");
        pool.Register("arrow", Arrow(), new(Preload: 1));
        var bow = new Node("bow") { LocalPosition = new(5, 0, 0) };
        var arrow = pool.Take("arrow", bow)!;
        int life = arrow.Life;
        // The template's own place (1, 2, 3) counts from the bow at (5, 0, 0).
        Assert.Equal(new(6, 2, 3), arrow.WorldPosition);
        arrow.LocalPosition = Vector3.Zero;
        pool.Return(arrow);
        Assert.False(arrow.Active);
        Assert.Same(arrow, Pool.Named("shots")!.Take("arrow"));
        Assert.Equal(new(1, 2, 3), arrow.WorldPosition);
        // The node is the same but its Life has changed, so whoever kept the old number can tell
        // that the copy now serves someone else.
        Assert.NotEqual(life, arrow.Life);
        Assert.Null(pool.Take("spear"));
        Assert.Equal(["the pool shots has no template \"spear\""], stage.Complaints);
    }

    [Fact]
    public void A_late_return_does_not_take_the_node_from_its_next_user()
    {
        var pool = new Pool("shots");
        pool.Register("arrow", Arrow(), new());
        var arrow = pool.Take("arrow")!;
        pool.Return(arrow, after: 1);
        // The copy comes back at once while the delayed return is still pending, and the next Take
        // hands it out again. After two seconds the old return has fallen due and must do nothing,
        // as it belonged to the earlier use.
        pool.Return(arrow);
        pool.Take("arrow");
        stage.Host.Step(2);
        Assert.True(arrow.Active);
        pool.Return(arrow, after: 1);
        stage.Host.Step(2);
        Assert.False(arrow.Active);
    }

    [Fact]
    public void Limits_hold_and_idle_copies_are_thinned_out()
    {
        var pool = new Pool("shots");
        pool.Register("arrow", Arrow(), new(Limit: 1));
        pool.Register("bolt", Arrow(), new(Limit: 2, ReuseOldest: true, Keep: 0, CullCount: 1));
        Assert.True(pool.Take("arrow").Exists);
        Assert.Null(pool.Take("arrow"));
        var (first, second) = (pool.Take("bolt")!, pool.Take("bolt")!);
        // With both bolts in use, the third Take gets the one lent first, while the arrow's pool
        // without ReuseOldest gives null.
        Assert.Same(first, pool.Take("bolt"));
        pool.Return(first);
        pool.Return(second);
        stage.Host.Step();
        // Keep: 0 lets no idle copy stay, but CullCount: 1 lets one go per round, so the second
        // bolt lasts until a later step.
        Assert.Equal([false, true], [first.Exists, second.Exists]);
        stage.Host.Step(1);
        Assert.False(second.Exists);
    }

    [Fact]
    public void What_nobody_has_used_for_long_is_given_up()
    {
        var pool = new Pool("shots");
        pool.Register("arrow", Arrow(), new(Preload: 1, Forgotten: 60));
        var arrow = pool.Take("arrow")!;
        stage.Host.Step(100);
        // A copy in use keeps its template, though 100 seconds exceed the 60 allowed.
        Assert.True(pool.Has("arrow"));
        pool.Return(arrow);
        stage.Host.Step(50);
        Assert.True(arrow.Exists && pool.Has("arrow"));
        // Idle time counts from the return: 50 seconds are too few, 100 are enough, and then both
        // the copy and the template go.
        stage.Host.Step(50);
        Assert.False(arrow.Exists || pool.Has("arrow"));
    }

    [Fact]
    public void Strangers_are_destroyed_and_a_pool_ends_with_its_group()
    {
        var pool = new Pool("shots");
        var stranger = new Node("stranger");
        pool.Return(stranger);
        Assert.False(stranger.Exists);
        pool.Group.Destroy();
        Assert.Null(Pool.Named("shots"));
    }
}
