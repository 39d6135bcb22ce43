namespace Engine;

/// <summary>A clip as one <see cref="ClipPlayer"/> plays it, with its own time and speed.</summary>
public sealed class ClipState
{
    (float At, Action Call)[] events = [];

    internal ClipState(string name, Clip clip, Node figure)
    {
        (Name, Clip, Figure, Loop) = (name, clip, figure, clip.Data.Loop);
    }

    public string Name { get; }
    /// <summary>The node whose bones the clip moves.</summary>
    public Node Figure { get; }
    internal Clip Clip { get; }
    /// <summary>For each bone of the player, the index of its track in the clip, or -1 if the clip does not move it. Null until the tracks are looked
    /// up.</summary>
    internal int[]? Tracks { get; set; }

    public float Length => Clip.Length;
    public float Time { get; set; }
    /// <summary>How fast the clip runs; below zero it runs backwards.</summary>
    public float Speed { get; set; } = 1;
    public bool Loop { get; set; }

    /// <summary>Adds an event: the call is made each time the clip reaches this moment.</summary>
    public void At(float seconds, Action call) => events = [.. events, (seconds, call)];

    internal bool Finished => !Loop && (Speed >= 0 ? Time >= Length : Time <= 0);

    internal ClipState Copy(Node figure) => new(Name, Clip, figure) { Time = Time, Speed = Speed, Loop = Loop };

    internal void Rewind() => Time = Speed >= 0 ? 0 : Length;

    /// <summary>Moves the clip on by so many seconds and calls the events on the way. Stops at an event that ends the clip or starts another
    /// one.</summary>
    internal void Advance(float seconds, bool first, ClipPlayer player)
    {
        float from = Time, to = Time + seconds * Speed;
        bool includeStart = first;
        while (Loop && (Speed > 0 ? to >= Length : Speed < 0 && to < 0))
        {
            float end = Speed > 0 ? Length : 0, start = Length - end;
            if (!Fire(from, end, includeStart, player)) return;
            to += start - end;
            (from, includeStart) = (start, true);
            if (events.Length == 0) to -= MathF.Floor(to / Length) * Length;
        }
        Time = Math.Clamp(to, 0, Length);
        Fire(from, to, includeStart, player);
    }

    bool Fire(float from, float to, bool includeStart, ClipPlayer player)
    {
        foreach (var (at, call) in events)
        {
            bool passed = Speed >= 0 ? at > from && at <= to : at < from && at >= to;
            if (!passed && !(includeStart && at == from)) continue;
            player.Call(call);
            if (!player.IsPlaying(this)) return false;
        }
        return true;
    }
}
