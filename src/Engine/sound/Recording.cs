using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A sound in memory. Those from files stay packed and are unpacked slice by slice while they play.</summary>
sealed class Recording
{
    const int MostChannels = 2;

    readonly byte[] packed = [];
    readonly short[] plain = [];

    /// <param name="samples">The samples; those of several channels come by turns.</param>
    public Recording(short[] samples, int channels, int rate) : this(samples.Length / Math.Max(channels, 1), channels, rate) => plain = samples;

    Recording(byte[] file, int count, int channels, int rate) : this(count, channels, rate)
    {
        int rest = count % Qoa.FrameLength;
        long size = Qoa.FileHead + (long)(count / Qoa.FrameLength) * Qoa.FrameSize(Qoa.FrameLength, channels) + (rest > 0 ? Qoa.FrameSize(rest, channels) : 0);
        if (file.Length < size) throw new InvalidDataException("a damaged sound file");
        packed = file;
    }

    Recording(int count, int channels, int rate)
    {
        if (count <= 0 || rate <= 0 || channels is < 1 or > MostChannels) throw new InvalidDataException("a sound without samples");
        (Count, Channels, Rate) = (count, channels, rate);
    }

    /// <summary>How many samples there are in each channel.</summary>
    public int Count { get; }
    public int Channels { get; }
    /// <summary>How many samples are played in a second.</summary>
    public int Rate { get; }
    /// <summary>The recording's length in seconds.</summary>
    public float Length => (float)((double)Count / Rate);
    /// <summary>Whether this is a piece of music. While such a piece is played once, the usual music becomes softer.</summary>
    public bool Music { get; init; }

    public static Recording Read(byte[] file, bool music = false)
    {
        if (file.AsSpan().StartsWith("RIFF"u8)) return WaveFile.Read(file);
        if (!file.AsSpan().StartsWith("qoaf"u8)) throw new InvalidDataException("not a sound file");
        if (file.Length < Qoa.FileHead + Qoa.FrameHead) throw new InvalidDataException("a damaged sound file");
        uint count = BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(4)), form = BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(Qoa.FileHead));
        return new(file, (int)Math.Min(count, int.MaxValue), (int)(form >> 24), (int)(form & 0xFFFFFF)) { Music = music };
    }

    /// <summary>Unpacks the samples from this place up to the end of its slice at most, and returns how many there are in each channel.</summary>
    /// <param name="predictors">One for each channel, kept from call to call: a recording can only be unpacked from its beginning to its end.</param>
    [MethodImpl(SoundCard.AtOnce)]
    public int Unpack(int at, Span<Qoa.Predictor> predictors, Span<short> to)
    {
        int length = Math.Min(Qoa.SliceLength, Count - at);
        if (plain.Length > 0)
        {
            plain.AsSpan(at * Channels, length * Channels).CopyTo(to);
            return length;
        }
        int inFrame = at % Qoa.FrameLength;
        var frame = packed.AsSpan(Qoa.FileHead + at / Qoa.FrameLength * Qoa.FrameSize(Qoa.FrameLength, Channels) + Qoa.FrameHead);
        for (int channel = 0; channel < Channels; channel++)
        {
            if (inFrame == 0) predictors[channel] = Qoa.Predictor.Read(frame[(channel * Qoa.PredictorSize)..]);
            int slice = inFrame / Qoa.SliceLength * Channels + channel;
            ulong codes = BinaryPrimitives.ReadUInt64BigEndian(frame[(Channels * Qoa.PredictorSize + slice * Qoa.SliceSize)..]);
            Unpack(codes, ref predictors[channel], to[channel..], length);
        }
        return length;
    }

    [MethodImpl(SoundCard.AtOnce)]
    void Unpack(ulong codes, ref Qoa.Predictor its, Span<short> to, int length)
    {
        var predictor = its;
        int[] errors = Qoa.Errors[codes >> 60];
        for (int i = 0; i < length; i++)
        {
            codes <<= i == 0 ? 4 : 3;
            int error = errors[codes >> 61];
            int sample = Math.Clamp(predictor.Guess() + error, short.MinValue, short.MaxValue);
            predictor.Learn(sample, error);
            to[i * Channels] = (short)sample;
        }
        its = predictor;
    }
}
