namespace Engine;

/// <summary>Whoever writes does not look up at once when his field goes away by itself, for example because the next map comes. What he
/// types until he pauses still belongs to his sentence, and would walk, drink or open windows. So nobody hears it, but not for long: he may
/// have to defend himself, and press the same key again and again.</summary>
static class Typing
{
    const double Pause = 1, Longest = 3;

    static double? last, heard;
    static Key lost;

    /// <summary>A field has heard this key, or has got a text.</summary>
    public static void Goes(Key key = Key.None) => (last, heard, lost) = (EndsLine(key) ? null : Time.RealNow, Time.RealNow, Key.None);

    /// <summary>Whether the key was meant for a field that is gone. One that is held on is no letter.</summary>
    public static bool Lost(Key key)
    {
        // Held on, it does not mean the game either.
        if (key == lost && EndsLine(key)) return true;
        // What comes in this frame may have been pressed at its beginning, and a frame that loads a map can be long.
        double now = Time.RealNow - Time.RealDelta;
        if (!(now - last < Pause && now - heard < Longest)) return false;
        if (key != lost) (last, lost) = (EndsLine(key) ? null : Time.RealNow, key);
        return true;
    }

    public static void LetGo(Key key)
    {
        if (key == lost) lost = Key.None;
    }

    /// <summary>A click shows that he has looked up.</summary>
    public static void Ends() => last = null;

    static bool EndsLine(Key key) => key is Key.Enter or Key.Escape;
}
