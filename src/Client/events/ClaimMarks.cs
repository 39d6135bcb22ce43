namespace Qinglan;

/// <summary>Of the three children that tell an award's state, one is shown: not reached (0), to be claimed (1), claimed (2).</summary>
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
