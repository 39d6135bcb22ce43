/*
 * Checks the life of nodes and components: the order of their moments, routines and delayed calls,
 * and what happens when something fails, goes or is missing. Small components write what they hear
 * into the list told, and the tests compare it after steps of the host. The list is static because
 * components and static routines hold no reference to the test. The constructor empties it before
 * each test, and xUnit does not run tests of one class side by side.
 */
using System.Collections;

namespace EngineTests;

public sealed class SceneTests : IDisposable
{
    readonly Stage stage = new();
    static readonly List<string> told = [];

    public SceneTests() => told.Clear();
    public void Dispose() => stage.Dispose();

    class Teller : Component
    {
        public override void Wake() => told.Add($"{Name} wakes");
        public override void OnEnable() => told.Add($"{Name} on");
        public override void Start() => told.Add($"{Name} starts");
        public override void Update() => told.Add($"{Name} updates");
        public override void OnDisable() => told.Add($"{Name} off");
        public override void OnDestroy() => told.Add($"{Name} ends");
    }

    /// <summary>
    /// The order affects Start and Update, but not waking or ending, which go from parent to child.
    /// </summary>
    [Order(-1)]
    class Early : Teller;

    [Fact]
    public void Moments_come_in_order_from_waking_to_the_end()
    {
        var parent = new Node("a");
        parent.Active = false;
        parent.Add<Teller>();
        new Node("b", parent).Add<Early>();
        // Nothing wakes while the parent is inactive, not even the components of its child.
        Assert.Empty(told);
        parent.Active = true;
        stage.Host.Step();
        parent.Destroy();
        Assert.Equal(["a wakes", "a on", "b wakes", "b on", "b starts", "a starts", "b updates", "a updates",
            "a off", "b off", "a ends", "b ends"], told);
        Assert.False(parent.Exists);
    }

    [Fact]
    public void Routines_wait_as_told_and_end_with_their_node()
    {
        var node = new Node("a");
        var routine = node.Add<Teller>().Run(Steps());
        told.Clear();
        // Only 0.1 of the 0.5 seconds have passed here. The next step brings the sum to 0.6.
        stage.Host.Step(0.1f);
        Assert.DoesNotContain("one", told);
        stage.Host.Step(0.5f);
        Assert.Contains("one", told);
        stage.Host.Step(0.1f);
        Assert.Contains("inner", told);
        // The next step is longer than the routine's remaining wait, so a missing "end" shows that
        // the routine was stopped and not merely late.
        node.Active = false;
        stage.Host.Step(1);
        Assert.DoesNotContain("end", told);
        Assert.True(routine.Done);

        static IEnumerator Steps()
        {
            yield return Wait.Seconds(0.5f);
            told.Add("one");
            // Yielding another routine runs it to its end before this one goes on, so the second
            // wait begins after "inner".
            yield return Inner();
            yield return Wait.Seconds(0.5f);
            told.Add("end");
        }

        static IEnumerator Inner()
        {
            yield return null;
            told.Add("inner");
        }
    }

    [Fact]
    public void Later_means_the_next_frame_at_the_earliest()
    {
        var node = new Node("a").Add<Hasty>();
        told.Clear();
        stage.Host.Step();
        // Even a delay of 0 does not run in the frame that asked for it.
        Assert.Equal(["asked"], told);
        stage.Host.Step();
        Assert.Equal(["asked", "routine", "call"], told);
        node.Every(0.5f, 1, () => told.Add("tick"));
        // The first tick comes after 0.5 seconds and the others one second apart: 0.5, 1.5 and
        // 2.5. One long step must make up for all three.
        stage.Host.Step(3);
        Assert.Equal(3, told.Count(t => t == "tick"));
    }

    sealed class Hasty : Component
    {
        public override void Start()
        {
            told.Add("asked");
            After(0, () => told.Add("call"));
            Run(Steps());
        }

        static IEnumerator Steps()
        {
            yield return null;
            told.Add("routine");
        }
    }

    sealed class Broken : Component
    {
        public override void Wake() => throw new InvalidOperationException("broken");
        public override void Update() => Destroy();
    }

    sealed class ShortLived : Component
    {
        public override void Wake() => Destroy();
    }

    sealed class Replaced : Component
    {
        /// <summary>
        /// The new node joins the same parent while that parent is still destroying its children.
        /// DestroyChildren must therefore keep to the children it began with.
        /// </summary>
        public override void OnDestroy() => _ = new Node("next", Node.Parent);
    }

    [Fact]
    public void What_takes_the_place_of_a_destroyed_child_stays()
    {
        var parent = new Node("a");
        for (int i = 0; i < 3; i++) new Node("b", parent).Add<Replaced>();
        parent.DestroyChildren();
        Assert.Equal(["next", "next", "next"], parent.Children.Select(child => child.Name));
    }

    [Fact]
    public void A_component_that_fails_or_goes_stops_no_other()
    {
        var node = new Node("a") { Active = false };
        // The two troublemakers are added before Teller, so its messages show that the rest still
        // get their turn after a component has destroyed itself or thrown.
        node.Add<ShortLived>();
        node.Add<Broken>();
        node.Add<Teller>();
        node.Active = true;
        stage.Host.Step();
        Assert.Equal(["a wakes", "a on", "a starts", "a updates"], told);
        Assert.Equal(["InvalidOperationException: broken"], stage.Complaints);
        // Teller alone is left: ShortLived went while waking, and Broken goes in Update at the
        // latest.
        Assert.Single(node.All<Component>());
    }

    [Fact]
    public void A_copy_may_hang_in_its_original_but_not_on_a_dead_node()
    {
        var row = new Node("row");
        _ = new Node("text", row);
        // The copy becomes a child of the node being copied, so the children must be taken as they
        // were before. Otherwise the copy would hold itself, and not just the one text.
        row.Clone(row).Clone(row);
        Assert.Equal(["text", "row(Clone)", "row(Clone)(Clone)"], row.Children.Select(c => c.Name));
        Assert.Single(row.Children[1].Children);
        var gone = new Node("gone");
        gone.Destroy();
        // Below a destroyed node, cloning and making still return an object, but one that does not
        // exist.
        Assert.False(row.Clone(gone).Exists);
        Assert.False(new Node("child", gone).Exists);
    }

    [Fact]
    public void A_missing_part_is_logged_once_and_does_no_harm()
    {
        var window = new Node("ui_bag");
        // Get returns something that accepts the assignment even though the path leads nowhere, so
        // callers need no check. The second round must add no second complaint.
        for (int i = 0; i < 2; i++) window.Get<Label>("list/title").Active = false;
        Assert.False(window.Find("list").Exists);
        Assert.Equal(["ui_bag: no \"list/title\" with a Label", "ui_bag: no \"list\""], stage.Complaints);
    }

    [Fact]
    public void A_new_parent_keeps_the_place_in_the_world()
    {
        var turned = new Node("turned") { LocalPosition = new(1, 2, 3), LocalAngles = new(0, 90, 0), LocalScale = new(2) };
        var node = new Node("node") { LocalPosition = new(5, 0, 1), LocalAngles = new(30, 0, 0) };
        node.Parent = turned;
        // The new parent is moved, turned and scaled, so the local values have to change to keep
        // the world values. The tolerances allow for rounding.
        Assert.True(Vector3.Distance(new(5, 0, 1), node.WorldPosition) < 1e-4f);
        Assert.True(Vector3.Distance(new(30, 0, 0), node.WorldAngles) < 1e-2f, node.WorldAngles.ToString());
        Assert.True(Vector3.Distance(Vector3.UnitX, turned.Forward) < 1e-5f);
        // node already hangs below turned, so this would close a circle. It is refused with a
        // complaint, and the parent stays null.
        turned.Parent = node;
        Assert.Null(turned.Parent);
        Assert.Equal(["turned cannot go below node"], stage.Complaints);
    }
}
