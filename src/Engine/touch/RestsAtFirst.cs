namespace Engine;

/// <summary>A window that opens by itself could take a click or an Enter that was meant for something else. With this component its buttons do
/// nothing until the player can have seen it. If he has opened the window by a press, they work at once.</summary>
public sealed class RestsAtFirst : Component
{
    internal const string Reason = "it has just opened by itself";
    const double Seconds = 0.7;

    double? shown;

    public override void OnEnable() => ShowAnew();

    /// <summary>Starts the pause again because the window shows something else. There is no pause if a press of the player has led to this.</summary>
    public void ShowAnew() => shown = Input.Acts ? null : Time.RealNow;

    /// <summary>Starts the pause even if the player has just pressed something, as he did not expect this window.</summary>
    public void Rest() => shown = Time.RealNow;

    /// <summary>Whether buttons in this node do nothing yet.</summary>
    internal static bool Holds(Node? node) => Above(node) is { Rests: true };

    /// <summary>Whether the node belongs to something that must be read before it is answered.</summary>
    internal static bool Guards(Node? node) => Above(node) is not null;

    static RestsAtFirst? Above(Node? node)
    {
        for (var n = node; n is not null; n = n.Parent)
            if (n.GetOrNull<RestsAtFirst>() is { Running: true } found) return found;
        return null;
    }

    /// <summary>Whether the pause still lasts. It counts up to the beginning of this frame, as a click that arrives in it may have been made
    /// then.</summary>
    bool Rests => Time.RealNow - Time.RealDelta - shown < Seconds;
}
