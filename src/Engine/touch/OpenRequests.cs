namespace Engine;

/// <summary>What the game has asked a server for and has not been answered yet.</summary>
static class OpenRequests
{
    /// <summary>For so many seconds a button waits for the answer to its request, before it may ask again.</summary>
    public const double LongestWait = 2;

    static readonly List<(int Number, object Kind, double Since)> open = [];
    /// <summary>The kinds of requests that this server has left unanswered. No button waits for these a second time.</summary>
    static readonly HashSet<object> unanswered = [];

    /// <summary>How many requests there were in all; the last one has this number.</summary>
    public static int Count { get; private set; }

    public static void Add(object kind)
    {
        Count++;
        if (open.RemoveAll(one => one.Kind.Equals(kind) && Time.RealNow - one.Since >= LongestWait) > 0) unanswered.Add(kind);
        if (!unanswered.Contains(kind)) open.Add((Count, kind, Time.RealNow));
    }

    public static void Remove(object kind)
    {
        unanswered.Remove(kind);
        int first = open.FindIndex(one => one.Kind.Equals(kind));
        if (first >= 0) open.RemoveAt(first);
    }

    /// <summary>Whether a request with a number in this range is still open.</summary>
    public static bool Any(int after, int upTo) => open.Exists(one => one.Number > after && one.Number <= upTo);

    public static void Forget()
    {
        open.Clear();
        unanswered.Clear();
    }

    public static void Reset()
    {
        Forget();
        Count = 0;
    }
}
