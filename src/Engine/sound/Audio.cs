namespace Engine;

/// <summary>Volume of everything, and the microphone.</summary>
public static class Audio
{
    /// <summary>The volume of all sounds, from 0 to 1.</summary>
    public static float Volume { get; set; } = 1;
    public static bool Muted { get; set; }
    /// <summary>The node at whose place the sounds of the world are heard. Null stands for the middle of the picture.</summary>
    public static Node? Listener { get; set; }

    /// <summary>Starts the microphone with so many samples a second; false if there is none. A game without a window records silence.</summary>
    public static bool Record(int rate)
    {
        App.CheckThread();
        return Microphone.Start(rate);
    }

    /// <summary>Takes what was recorded since the last call and returns how many samples that were.</summary>
    public static int Read(Span<short> samples)
    {
        App.CheckThread();
        return Microphone.Read(samples);
    }

    public static void StopRecording()
    {
        App.CheckThread();
        Microphone.Stop();
    }

    internal static void Reset()
    {
        Microphone.Stop();
        (Volume, Muted, Listener) = (1, false, null);
    }
}
