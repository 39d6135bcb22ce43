namespace Engine;

/// <summary>Hands what workers have decoded to the graphics card, a little each frame.</summary>
static class Uploads
{
    public static void Advance() { }

    /// <summary>Stepped hosts wait for the workers, so that tests do not depend on their speed.</summary>
    public static void WaitForBackground() { }

    public static void Reset() { }
}
