namespace Engine;

/// <summary>
/// What opens by itself may take a click or an Enter that was meant for something else. Its buttons therefore do nothing until the player
/// can have seen it. If he has opened it by a press, they work at once.
/// </summary>
public sealed class RestsAtFirst : Component
{
    internal const string Reason = "it has just opened by itself";
    const double Seconds = 0.7;

    double? shown;

    public override void OnEnable() => ShowAnew();

    /// <summary>Something else stands there now.</summary>
    public void ShowAnew() => shown = Input.Acts ? null : Time.RealNow;

    /// <summary>The player has pressed something, but did not expect this.</summary>
    public void Rest() => shown = Time.RealNow;

    /// <summary>Whether this node, or one above it, rests.</summary>
    internal static bool Holds(Node? node) => Above(node) is { Rests: true };

    /// <summary>It belongs to something that must be read before it is answered.</summary>
    internal static bool Guards(Node? node) => Above(node) is not null;

    static RestsAtFirst? Above(Node? node)
    {
        for (var n = node; n is not null; n = n.Parent)
            if (n.GetOrNull<RestsAtFirst>() is { Running: true } found) return found;
        return null;
    }

    /// <summary>What comes in this frame may have been pressed at its beginning.</summary>
    bool Rests => Time.RealNow - Time.RealDelta - shown < Seconds;
}
