namespace Engine;

public enum TweenKind { Move, Scale, Turn, Fade, Tint }

/// <summary>Changes one property of a node over time. A node has one of each kind.</summary>
public sealed class Tween : Component
{
    static readonly List<Tween> playing = [];
    float passed;
    int direction;

    public Vector4 From { get; set; }
    public Vector4 To { get; set; }
    public float Seconds { get; set; } = 0.3f;
    /// <summary>Seconds before the change begins.</summary>
    public float Delay { get; set; }
    public Func<float, float> Ease { get; set; } = Engine.Ease.Linear;
    /// <summary>Called when the change has ended. The handler also stays for later changes, until it is replaced.</summary>
    public Action? Finished { get; set; }

    internal TweenKind Kind { get; set; }
    /// <summary>The change begins whenever the node is shown.</summary>
    internal bool PlaysOnShow { get; set; }

    public static Tween Move(Node node, float seconds, Vector3 from, Vector3 to, Func<float, float>? ease = null, float delay = 0) =>
        Start(node, TweenKind.Move, seconds, new(from, 0), new(to, 0), ease, delay);

    public static Tween Scale(Node node, float seconds, Vector3 from, Vector3 to, Func<float, float>? ease = null, float delay = 0) =>
        Start(node, TweenKind.Scale, seconds, new(from, 0), new(to, 0), ease, delay);

    /// <summary>Turns a node. The angles are in degrees.</summary>
    public static Tween Turn(Node node, float seconds, Vector3 from, Vector3 to, Func<float, float>? ease = null, float delay = 0) =>
        Start(node, TweenKind.Turn, seconds, new(from, 0), new(to, 0), ease, delay);

    public static Tween Fade(Node node, float seconds, float from, float to, Func<float, float>? ease = null, float delay = 0) =>
        Start(node, TweenKind.Fade, seconds, new(from), new(to), ease, delay);

    public static Tween Tint(Node node, float seconds, Color from, Color to, Func<float, float>? ease = null, float delay = 0) =>
        Start(node, TweenKind.Tint, seconds, from.Vector, to.Vector, ease, delay);

    public static Tween? On(Node node, TweenKind kind)
    {
        foreach (var component in node.Components)
            if (component is Tween tween && tween.Kind == kind) return tween;
        return null;
    }

    /// <summary>Pulls the node to a place: fast at first, then ever slower.</summary>
    public static void Spring(Node node, Vector3 to, float strength)
    {
        On(node, TweenKind.Move)?.Stop();
        node.GetOrAdd<Spring>().Pull(to, strength);
    }

    /// <summary>Goes on from the present state, to the end or back to the beginning.</summary>
    public void Play(bool forward = true)
    {
        if (Gone) return;
        if (passed <= 0 && forward) passed = -Delay;
        direction = forward ? 1 : -1;
        if (!playing.Contains(this)) playing.Add(this);
    }

    public void Restart()
    {
        passed = -Delay;
        Apply(0);
        Play();
    }

    public override void OnEnable()
    {
        if (PlaysOnShow) Restart();
        else if (direction != 0 && !playing.Contains(this)) playing.Add(this);
    }

    internal static void AdvanceAll()
    {
        // After a frame that hung, movements go on instead of leaping to their end.
        float seconds = MathF.Min(Time.RealDelta, 0.1f);
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            if (i >= playing.Count) continue;
            var tween = playing[i];
            if (!tween.Running || tween.Advance(seconds)) playing.Remove(tween);
        }
        Engine.Spring.AdvanceAll(seconds);
    }

    internal static void Reset()
    {
        playing.Clear();
        Engine.Spring.Reset();
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Tween)source;
        (From, To, Seconds, Delay, Ease) = (from.From, from.To, from.Seconds, from.Delay, from.Ease);
        (Kind, PlaysOnShow) = (from.Kind, from.PlaysOnShow);
    }

    static Tween Start(Node node, TweenKind kind, float seconds, Vector4 from, Vector4 to, Func<float, float>? ease, float delay)
    {
        if (kind == TweenKind.Move) node.GetOrNull<Spring>()?.Stop();
        var tween = On(node, kind) ?? node.Add<Tween>();
        (tween.Kind, tween.From, tween.To, tween.Seconds, tween.Delay) = (kind, from, to, seconds, delay);
        tween.Ease = ease ?? Engine.Ease.Linear;
        tween.Restart();
        return tween;
    }

    void Stop()
    {
        direction = 0;
        playing.Remove(this);
    }

    /// <summary>Goes on by so many seconds. The result is always false, as a tween that has arrived removes itself from the list.</summary>
    bool Advance(float seconds)
    {
        passed += seconds * direction;
        if (passed < 0 && direction > 0) return false;
        float part = Seconds <= 0 ? (direction > 0 ? 1 : 0) : Math.Clamp(passed / Seconds, 0, 1);
        Apply(part);
        if (part != (direction > 0 ? 1 : 0)) return false;
        (passed, direction) = (part * MathF.Max(Seconds, 0), 0);
        // The tween leaves the list before the handler is called, as the handler may start it anew.
        playing.Remove(this);
        Guard.Call(Finished);
        return false;
    }

    void Apply(float part)
    {
        var value = Vector4.Lerp(From, To, Ease(part));
        var xyz = new Vector3(value.X, value.Y, value.Z);
        switch (Kind)
        {
            case TweenKind.Move: Node.LocalPosition = xyz; break;
            case TweenKind.Scale: Node.LocalScale = xyz; break;
            case TweenKind.Turn: Node.LocalAngles = xyz; break;
            case TweenKind.Fade: Fade(value.X); break;
            default: Tint(new(value.X, value.Y, value.Z, value.W)); break;
        }
    }

    void Fade(float alpha)
    {
        bool shows = false;
        foreach (var component in Node.Components)
        {
            if (component is Panel panel) panel.Alpha = alpha;
            else if (component is Widget widget) widget.Alpha = alpha;
            else continue;
            shows = true;
            if (component is Panel) return;
        }
        // A mere group fades with all that it holds.
        if (!shows) Box.For(Node).Alpha = alpha;
    }

    void Tint(Color color)
    {
        foreach (var component in Node.Components)
            if (component is Widget widget) widget.Color = color;
    }
}
