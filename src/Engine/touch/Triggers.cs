namespace Engine;

/// <summary>Tells overlapping areas of each other where one of them is a trigger. Widgets take no part.</summary>
static class Triggers
{
    static HashSet<(HitArea A, HitArea B)> meeting = [], before = [];

    public static void Check()
    {
        (meeting, before) = (before, meeting);
        meeting.Clear();
        FindMeetings();
        // The handlers may do what they like to the areas: nothing is being searched any more.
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

    static void FindMeetings()
    {
        foreach (var trigger in HitArea.Areas)
        {
            if (!trigger.Trigger) continue;
            foreach (var other in HitArea.Areas)
                if (!ReferenceEquals(other, trigger) && Meet(trigger, other)) meeting.Add(Ordered(trigger, other));
        }
    }

    static bool Meet(HitArea a, HitArea b)
    {
        float reach = a.Reach + b.Reach;
        return Vector3.DistanceSquared(a.WorldCenter, b.WorldCenter) <= reach * reach
            && a.Node.GetOrNull<Widget>() is null && b.Node.GetOrNull<Widget>() is null
            && Physics.Overlap(a, b);
    }

    /// <summary>Two triggers find each other twice, but are one pair.</summary>
    static (HitArea, HitArea) Ordered(HitArea a, HitArea b) => a.Id < b.Id ? (a, b) : (b, a);

    static void Tell((HitArea A, HitArea B) pair, Action<Component, HitArea> moment)
    {
        Messages.Send(pair.A.Node, moment, pair.B);
        Messages.Send(pair.B.Node, moment, pair.A);
    }
}
