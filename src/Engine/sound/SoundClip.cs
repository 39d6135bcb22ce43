namespace Engine;

public sealed class SoundClip : Asset
{
    public float Length { get => throw null!; }
    public static SoundClip From(ReadOnlySpan<short> samples, int rate) => throw null!;
}
