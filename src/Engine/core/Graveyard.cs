namespace Engine;

/// <summary>Objects that are to be destroyed at a frame's end or after some time.</summary>
static class Graveyard
{
    static readonly List<(EngineObject What, double Due)> waiting = [];

    public static void Add(EngineObject what, float seconds) =>
        waiting.Add((what, seconds > 0 ? Time.Now + seconds : double.MinValue));

    public static void Sweep()
    {
        for (int i = 0; i < waiting.Count; i++)
        {
            var (what, due) = waiting[i];
            if (what.Exists && due > Time.Now) continue;
            waiting.RemoveAt(i--);
            what.Destroy();
        }
    }

    public static void Reset() => waiting.Clear();
}
