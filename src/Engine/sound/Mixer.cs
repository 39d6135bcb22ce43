namespace Engine;

/// <summary>What is playing, and the device that plays it.</summary>
static class Mixer
{
    public static void Advance() { }
    public static void Reset() { }
}
