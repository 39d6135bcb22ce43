/*
 * Keeps the tree's roots and sorts joining components into four rosters, one for each kind of
 * call. A component that joins waits until its roster next runs.
 */
namespace Engine;

/// <summary>All nodes without a parent, and the components that want to be called each frame.</summary>
static class World
{
    public static readonly List<Node> Roots = [];
    static int waking;

    static readonly Roster starts = new(static c =>
    {
        if (c.Started) return;
        // Set before the call, so that a Start that throws is not repeated when the component
        // joins again.
        c.Started = true;
        c.Start();
    });
    static readonly Roster updates = new(static c => c.Update());
    static readonly Roster lates = new(static c => c.LateUpdate());
    static readonly Roster steps = new(static c => c.FixedUpdate());

    /// <summary>
    /// Among components of equal order, the lower number is called first.
    /// </summary>
    public static int NextWaking() => ++waking;

    public static void Join(Component c)
    {
        var m = c.Moments;
        if (m.Start && !c.Started) starts.Join(c);
        if (m.Update) updates.Join(c);
        if (m.LateUpdate) lates.Join(c);
        if (m.FixedUpdate) steps.Join(c);
    }

    public static void Start() => starts.RunOnce();
    public static void Update() => updates.Run();
    public static void LateUpdate() => lates.Run();
    public static void FixedUpdate() => steps.Run();

    public static void Reset()
    {
        // Destroying a root removes it from Roots, so the loop needs a copy.
        foreach (var root in Roots.ToArray()) root.Destroy();
        Roots.Clear();
        foreach (var roster in new[] { starts, updates, lates, steps }) roster.Clear();
        waking = 0;
    }
}
