namespace Engine;

/// <summary>
/// A player who writes does not notice at once that his text field has gone away by itself, for example because the next map comes. What he types
/// until he pauses still belongs to his sentence, and would walk, drink or open windows. So these keys are ignored, but not for long: he may have to
/// defend himself, and press the same key again and again.
/// </summary>
static class Typing
{
    const double Pause = 1, Longest = 3;

    static double? last, heard;
    static Key lost;

    /// <summary>Notes that a text field has received this key or a text.</summary>
    public static void Goes(Key key = Key.None) => (last, heard, lost) = (EndsLine(key) ? null : Time.RealNow, Time.RealNow, Key.None);

    /// <summary>Whether the key was meant for a text field that has gone. A key that is held down does not prolong the typing.</summary>
    public static bool Lost(Key key)
    {
        // An Enter or Escape that was meant for the field is not meant for the game while it is still held.
        if (key == lost && EndsLine(key)) return true;
        // The time is counted up to the beginning of this frame, as a key that arrives in it may have been pressed then, and a frame that loads a map
        // can be long.
        double now = Time.RealNow - Time.RealDelta;
        if (!(now - last < Pause && now - heard < Longest)) return false;
        if (key != lost) (last, lost) = (EndsLine(key) ? null : Time.RealNow, key);
        return true;
    }

    public static void LetGo(Key key)
    {
        if (key == lost) lost = Key.None;
    }

    /// <summary>Ends the typing, for example after a click, which shows that the player has looked up.</summary>
    public static void Ends() => last = null;

    static bool EndsLine(Key key) => key is Key.Enter or Key.Escape;
}
