namespace Qinglan;

/// <summary>Shows one of the three child nodes that tell the state of an award: not reached (0), to be claimed (1), claimed (2).</summary>
static class ClaimMarks
{
    static readonly string[] names = ["NoneGetAward", "CanGetAward", "HavedGetAward"];

    public static void Show(Node parent, int state, Action claim)
    {
        foreach (var (index, name) in names.Index()) parent.Find(name).Active = index == state;
        parent.Find("CanGetAward").Events.Click = _ => claim();
    }

    public static float Share(int reached, int target) => target > 0 ? Math.Min((float)reached / target, 1) : 0;
}
