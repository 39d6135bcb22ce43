namespace Engine;

/// <summary>Tells overlapping areas of each other where one of them is a trigger. Widgets take no part.</summary>
static class Triggers
{
    static HashSet<(HitArea A, HitArea B)> meeting = [], before = [];
    static readonly List<(HitArea Area, Vector3 Center, float Reach)> bounds = [];

    public static void Check()
    {
        (meeting, before) = (before, meeting);
        meeting.Clear();
        FindMeetings();
        // All meetings have been found by now, so the handlers may add and remove areas.
        foreach (var pair in meeting)
            if (before.Contains(pair)) Tell(pair, static (component, other) => component.OnStay(other));
            else Tell(pair, static (component, other) => component.OnEnter(other));
        foreach (var pair in before)
            if (!meeting.Contains(pair)) Tell(pair, static (component, other) => component.OnLeave(other));
    }

    public static void Reset()
    {
        meeting.Clear();
        before.Clear();
    }

    /// <remarks>PERF: each area is measured once, not once for each trigger; most areas are widgets, and are not measured at all.</remarks>
    static void FindMeetings()
    {
        foreach (var area in HitArea.Areas)
            if (area.Node.GetOrNull<Widget>() is null) bounds.Add((area, area.WorldCenter, area.Reach));
        foreach (var (trigger, center, reach) in bounds)
        {
            if (!trigger.Trigger) continue;
            foreach (var (other, otherCenter, otherReach) in bounds)
                if (!ReferenceEquals(other, trigger) && Vector3.Distance(center, otherCenter) <= reach + otherReach && Physics.Overlap(trigger, other))
                    meeting.Add(Ordered(trigger, other));
        }
        bounds.Clear();
    }

    /// <summary>Two triggers find each other twice, but are one pair.</summary>
    static (HitArea, HitArea) Ordered(HitArea a, HitArea b) => a.Id < b.Id ? (a, b) : (b, a);

    static void Tell((HitArea A, HitArea B) pair, Action<Component, HitArea> moment)
    {
        Messages.Send(pair.A.Node, moment, pair.B);
        Messages.Send(pair.B.Node, moment, pair.A);
    }
}
