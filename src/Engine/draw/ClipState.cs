namespace Engine;

/// <summary>A clip as one player plays it.</summary>
public sealed class ClipState
{
    (float At, Action Call)[] events = [];

    internal ClipState(string name, Clip clip, Node figure)
    {
        (Name, Clip, Figure, Loop) = (name, clip, figure, clip.Data.Loop);
    }

    public string Name { get; }
    /// <summary>Whom it moves.</summary>
    public Node Figure { get; }
    internal Clip Clip { get; }
    /// <summary>For each joint of the player its track in the clip, or -1; null until they are looked up.</summary>
    internal int[]? Tracks { get; set; }

    public float Length => Clip.Length;
    public float Time { get; set; }
    /// <summary>Below zero the clip runs backwards.</summary>
    public float Speed { get; set; } = 1;
    public bool Loop { get; set; }

    /// <summary>Calls whenever the clip reaches this moment.</summary>
    public void At(float seconds, Action call) => events = [.. events, (seconds, call)];

    internal bool Finished => !Loop && (Speed >= 0 ? Time >= Length : Time <= 0);

    internal ClipState Copy(Node figure) => new(Name, Clip, figure) { Time = Time, Speed = Speed, Loop = Loop };

    internal void Rewind() => Time = Speed >= 0 ? 0 : Length;

    /// <summary>Goes on by so much and calls the events on the way, until one of them makes the player do something
    /// else.</summary>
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
