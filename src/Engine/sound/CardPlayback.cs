using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A recording on its way to the ears. The game says how loud it is on each side; the sound card's thread takes the samples.</summary>
sealed class CardPlayback : Playback
{
    /// <summary>So many samples shape the curve between the middle two of them.</summary>
    const int Around = 4;
    /// <summary>What the card has held up for so long after its end is no longer played: its moment is over.</summary>
    const int MostMillisecondsLate = 500;

    readonly Recording recording;
    readonly double step;
    readonly bool loop;
    readonly Qoa.Predictor[] predictors;
    /// <summary>The last slice, and what the curve still needs of those before it.</summary>
    readonly short[] samples;
    long latest = long.MaxValue;
    int unpacked, length = 1;
    double place;
    float left, right;
    bool begun;
    volatile float newLeft, newRight;
    volatile bool stopped, ended;

    /// <param name="pitch">2 is an octave higher and twice as fast.</param>
    public CardPlayback(Recording recording, bool loop, float pitch)
    {
        (this.recording, this.loop) = (recording, loop);
        step = (double)recording.Rate / SoundCard.Rate * pitch;
        if (!loop) latest = Environment.TickCount64 + (long)(recording.Length / pitch * 1000) + MostMillisecondsLate;
        predictors = new Qoa.Predictor[recording.Channels];
        samples = new short[(Around + Qoa.SliceLength) * recording.Channels];
    }

    /// <summary>All that was to be heard has gone to the card, or its moment is over.</summary>
    public bool Over => ended || Environment.TickCount64 > latest;

    protected override void Turn(float volume, float left)
    {
        newLeft = volume * Share(left);
        newRight = volume * Share(1 - left);
    }

    /// <summary>Falls silent at once, but without a crack.</summary>
    public override void Stop()
    {
        newLeft = newRight = 0;
        stopped = true;
        latest = Environment.TickCount64 + MostMillisecondsLate;
    }

    /// <summary>Adds its next samples to those of the others. Runs on the sound card's thread, as all below: it must be quick and
    /// allocate nothing.</summary>
    /// <param name="both">Left and right take turns.</param>
    [MethodImpl(SoundCard.AtOnce)]
    public void AddTo(Span<float> both)
    {
        if (Over) return;
        bool last = stopped;
        float toLeft = newLeft, toRight = newRight;
        if (!begun) (left, right, begun) = (toLeft, toRight, true);
        // The game speaks up once a frame: volumes glide, as steps would crackle.
        float leftStep = (toLeft - left) * 2 / both.Length, rightStep = (toRight - right) * 2 / both.Length;
        int other = recording.Channels - 1;
        for (int i = 0; i < both.Length; i += 2)
        {
            while ((int)place + Around > length)
                if (!Unpack())
                {
                    ended = true;
                    return;
                }
            int at = (int)place * recording.Channels;
            float between = (float)(place - (int)place), sample = Curve(at, between);
            left += leftStep;
            right += rightStep;
            both[i] += sample * left;
            both[i + 1] += (other == 0 ? sample : Curve(at + 1, between)) * right;
            place += step;
        }
        (left, right) = (toLeft, toRight);
        ended = last;
    }

    /// <summary>A smooth curve through the samples; where it meets one it is that one.</summary>
    float Curve(int at, float between)
    {
        const float loudest = 32768;
        int next = recording.Channels;
        float b = samples[at + next];
        if (between == 0) return b / loudest;
        float a = samples[at], c = samples[at + 2 * next], d = samples[at + 3 * next];
        return (b + between / 2 * (c - a + between * (2 * a - 5 * b + 4 * c - d + between * (3 * (b - c) + d - a)))) / loudest;
    }

    /// <summary>False at the end.</summary>
    [MethodImpl(SoundCard.AtOnce)]
    bool Unpack()
    {
        if (unpacked == recording.Count)
        {
            if (!loop) return false;
            unpacked = 0;
        }
        int gone = Math.Min((int)place, length), channels = recording.Channels;
        place -= gone;
        length -= gone;
        samples.AsSpan(gone * channels, length * channels).CopyTo(samples);
        int more = recording.Unpack(unpacked, predictors, samples.AsSpan(length * channels));
        unpacked += more;
        length += more;
        return true;
    }

    /// <summary>Of the volume, for one ear: 0.69 in the middle, so that a sound which passes by keeps its loudness.</summary>
    static float Share(float side) => side * (3 - side * side) / 2;
}
