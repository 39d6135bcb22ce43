namespace Engine;

/// <summary>A sound. It may hold several takes of the same, such as steps, and then never plays one twice in a row.</summary>
public sealed class SoundClip : Asset
{
    readonly Recording[] takes;
    int last = -1;

    internal SoundClip(params Recording[] takes) => this.takes = takes;

    /// <summary>Seconds.</summary>
    public float Length => takes[0].Length;

    /// <summary>Makes a sound from samples of one channel.</summary>
    /// <param name="rate">Samples a second.</param>
    public static SoundClip From(ReadOnlySpan<short> samples, int rate)
    {
        App.CheckThread();
        return new(WaveFile.Read(WaveFile.Write(Resampler.Raise(samples, rate, SoundCard.Rate), 1, SoundCard.Rate)));
    }

    internal Recording NextTake()
    {
        if (takes.Length == 1) return takes[0];
        int next = Random.Shared.Next(last < 0 ? takes.Length : takes.Length - 1);
        last = last >= 0 && next >= last ? next + 1 : next;
        return takes[last];
    }

    private protected override void Dismantle()
    {
        Mixer.Forget(this);
        foreach (var take in takes) take.Free();
    }
}

/// <summary>The files of a bundle are takes of one sound.</summary>
sealed class SoundClipKind() : AssetKind<SoundClip, Recording[]>(".ogg", ".qoa", ".wav")
{
    protected override Recording[] Decode(AssetSource source) =>
        [.. source.Entries.Where(e => Path.GetExtension(e).Equals(Path.GetExtension(source.Entry), StringComparison.OrdinalIgnoreCase))
            .Select(e => Recording.Read(e == source.Entry ? source.Bytes : source.Read(e)!))];

    protected override SoundClip Finish(Recording[] takes) => new(takes);
}
