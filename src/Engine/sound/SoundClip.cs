using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A sound. It may hold several takes of the same, such as steps, and then never plays one twice in a row.</summary>
public sealed class SoundClip : Asset
{
    readonly Recording[] takes;
    int last = -1;

    internal SoundClip(params Recording[] takes) => this.takes = takes;

    /// <summary>The clip's length in seconds.</summary>
    public float Length => takes[0].Length;

    /// <summary>Makes a sound from samples of one channel.</summary>
    /// <param name="rate">Samples a second.</param>
    public static SoundClip From(ReadOnlySpan<short> samples, int rate)
    {
        App.CheckThread();
        return new(new Recording(Convert(samples, rate), 1, SoundCard.Rate));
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
    }

    /// <summary>Converts the samples to the sound card's rate. Played at a lower rate, they would hiss with mirrored tones.</summary>
    static unsafe short[] Convert(ReadOnlySpan<short> samples, int rate)
    {
        SDL_AudioSpec low = new() { format = SDL_AUDIO_S16, channels = 1, freq = rate }, high = low with { freq = SoundCard.Rate };
        byte* converted;
        int size;
        fixed (short* all = samples)
            if (!SDL_ConvertAudioSamples(&low, (byte*)all, samples.Length * sizeof(short), &high, &converted, &size))
                throw new InvalidDataException($"no sound: {SDL_GetError()}");
        short[] result = new ReadOnlySpan<short>(converted, size / sizeof(short)).ToArray();
        SDL_free(converted);
        return result;
    }
}

/// <summary>The files of a bundle are takes of one sound.</summary>
sealed class SoundClipKind() : AssetKind<SoundClip, Recording[]>(".qoa", ".wav")
{
    /// <summary>The file name of a piece of music in its bundle.</summary>
    const string Music = "music.qoa";

    protected override Recording[] Decode(AssetSource source)
    {
        string kind = Path.GetExtension(source.Entry);
        return [.. source.Entries.Where(e => Path.GetExtension(e).Equals(kind, StringComparison.OrdinalIgnoreCase))
            .Select(e => Recording.Read(e == source.Entry ? source.Bytes : source.Read(e)!, e == Music))];
    }

    protected override SoundClip Finish(Recording[] takes) => new(takes);
}
