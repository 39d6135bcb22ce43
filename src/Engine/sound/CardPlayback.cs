using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A recording that is being played. The game sets how loud it is on each side; the sound card's thread takes the samples.</summary>
sealed class CardPlayback : Playback
{
    /// <summary>How many samples shape the curve that joins two of them.</summary>
    const int Around = 4;
    /// <summary>A sound that the card has held up until so long after its proper end is not played any more, as its moment is over.</summary>
    const int MostMillisecondsLate = 500;

    readonly Recording recording;
    readonly double step;
    readonly bool loop;
    readonly Qoa.Predictor[] predictors;
    /// <summary>The samples that were unpacked last, and those before them that the curve still needs.</summary>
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

    /// <summary>Whether all samples have gone to the card, or are too late to be played.</summary>
    public bool Over => ended || Environment.TickCount64 > latest;

    protected override void Turn(float volume, float left)
    {
        newLeft = volume * Share(left);
        newRight = volume * Share(1 - left);
    }

    /// <summary>Silences the sound within the next block of samples, as a sudden end would crackle.</summary>
    public override void Stop()
    {
        newLeft = newRight = 0;
        stopped = true;
        latest = Environment.TickCount64 + MostMillisecondsLate;
    }

    /// <summary>Adds the next samples of this sound to those of the others. Runs on the sound card's thread, like the methods below, so it must be
    /// quick and allocate nothing.</summary>
    /// <param name="both">Samples for the left and the right side by turns.</param>
    [MethodImpl(SoundCard.AtOnce)]
    public void AddTo(Span<float> both)
    {
        if (Over) return;
        bool last = stopped;
        float toLeft = newLeft, toRight = newRight;
        if (!begun) (left, right, begun) = (toLeft, toRight, true);
        // The game sets volumes only once a frame. They glide to the new value here, as a sudden step would crackle.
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

    /// <summary>The sound's value between two samples, on a smooth curve that runs through all samples.</summary>
    float Curve(int at, float between)
    {
        const float loudest = 32768;
        int next = recording.Channels;
        float b = samples[at + next];
        if (between == 0) return b / loudest;
        float a = samples[at], c = samples[at + 2 * next], d = samples[at + 3 * next];
        return (b + between / 2 * (c - a + between * (2 * a - 5 * b + 4 * c - d + between * (3 * (b - c) + d - a)))) / loudest;
    }

    /// <summary>Unpacks the next samples; false at the end of the recording.</summary>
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

    /// <summary>Share of the volume that one ear gets. In the middle it is 0.69, so that a sound which passes by keeps its loudness.</summary>
    static float Share(float side) => side * (3 - side * side) / 2;
}
