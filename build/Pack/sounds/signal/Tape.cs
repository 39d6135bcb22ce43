namespace Pack.Sounds;

/// <summary>Samples of one or two channels. On a ring, what passes the end goes on at the beginning: a loop made so has
/// no seam.</summary>
sealed class Tape
{
    public readonly bool Ring;
    public readonly float[][] Channels;

    public Tape(int length, bool stereo, bool ring) : this(ring, stereo ? [new float[length], new float[length]] : [new float[length]]) { }

    public Tape(bool ring, params float[][] channels) => (Ring, Channels) = (ring, channels);

    public int Length => Channels[0].Length;
    public double Seconds => (double)Length / Units.Rate;
    public bool Stereo => Channels.Length == 2;
    public float[] Left => Channels[0];
    public float[] Right => Channels[^1];

    public void Add(long at, double value) => Add(at, value, value);

    public void Add(long at, double left, double right)
    {
        if ((ulong)at >= (ulong)Length)
        {
            if (!Ring) return;
            at = Place(at)!.Value;
        }
        Channels[0][at] += (float)left;
        if (Stereo) Channels[1][at] += (float)right;
    }

    /// <summary>Adds a sound of one channel to all channels.</summary>
    public void Add(long at, float[] sound)
    {
        foreach (float[] channel in Channels) Add(at, channel, sound);
    }

    public void Add(long at, Tape sound)
    {
        for (int i = 0; i < Channels.Length; i++) Add(at, Channels[i], sound.Channels[i % sound.Channels.Length]);
    }

    public void Scale(double gain)
    {
        foreach (float[] channel in Channels)
            for (int i = 0; i < channel.Length; i++) channel[i] *= (float)gain;
    }

    public double Peak() => Channels.Max(c => c.Max(Math.Abs));

    /// <summary>The mean of both channels.</summary>
    public float[] Middle() => Stereo ? [.. Left.Zip(Right, (l, r) => (l + r) / 2)] : [.. Left];

    /// <summary>A tape of only the first samples, which fade to silence at its end.</summary>
    public Tape Cut(int length, int fade)
    {
        var cut = new Tape(Ring, [.. Channels.Select(c => c[..length])]);
        foreach (float[] channel in cut.Channels)
            for (int i = 0; i < fade && i < length; i++) channel[length - 1 - i] *= (float)Units.Smooth((double)i / fade);
        return cut;
    }

    void Add(long at, float[] channel, float[] sound)
    {
        for (int i = 0; i < sound.Length;)
        {
            if (Place(at + i) is not { } place)
            {
                if (at + i >= channel.Length) return;
                i++;
                continue;
            }
            for (; i < sound.Length && place < channel.Length; i++, place++) channel[place] += sound[i];
        }
    }

    int? Place(long at)
    {
        if (at >= 0 && at < Length) return (int)at;
        return Ring ? (int)((at % Length + Length) % Length) : null;
    }
}
