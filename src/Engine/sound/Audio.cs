namespace Engine;

public static class Audio
{
    public static float Volume { get => throw null!; set { } }
    public static bool Muted { get => throw null!; set { } }
    public static bool Record(int rate) => throw null!;
    public static int Read(Span<short> samples) => throw null!;
    public static void StopRecording() => throw null!;
}
