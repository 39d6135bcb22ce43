using System.Buffers.Binary;
using System.Text;
using Raylib_cs;

namespace Engine;

/// <summary>A sound file in memory.</summary>
/// <param name="Kind">The extension, by which the driver chooses its decoder.</param>
/// <param name="Length">Seconds.</param>
sealed record Recording(byte[] File, string Kind, float Length)
{
    Copies? copies;
    Leftover? card;

    /// <summary>Long pieces are decoded while they play.</summary>
    public bool Long => Kind == ".ogg";

    /// <summary>Reads just enough to know how long it is, and refuses what the driver could stumble over.</summary>
    public static Recording Read(byte[] file)
    {
        if (file.AsSpan().StartsWith("OggS"u8)) return ReadOgg(file);
        if (file.AsSpan().StartsWith("qoaf"u8)) return ReadQoa(file);
        if (file.AsSpan().StartsWith("RIFF"u8)) return WaveFile.Read(file);
        throw new InvalidDataException("not a sound file");
    }

    /// <summary>How short sounds are played.</summary>
    public Copies Copies
    {
        get
        {
            if (copies is { Loaded: true }) return copies;
            copies = new(this);
            card = new(copies.Unload);
            return copies;
        }
    }

    public void Free() => card?.Free();

    internal byte[] KindForDriver => Encoding.ASCII.GetBytes(Kind + "\0");

    internal unsafe Wave Decode()
    {
        fixed (byte* kind = KindForDriver, bytes = File) return Raylib.LoadWaveFromMemory((sbyte*)kind, bytes, File.Length);
    }

    /// <summary>The driver cannot play one kind of file bit by bit from memory.</summary>
    internal unsafe Recording Streamable()
    {
        if (Kind != ".qoa") return this;
        var wave = Decode();
        var samples = new ReadOnlySpan<short>(wave.Data, (int)(wave.SampleCount * wave.Channels));
        byte[] file = WaveFile.Write(samples, (int)wave.Channels, (int)wave.SampleRate);
        Raylib.UnloadWave(wave);
        return WaveFile.Read(file);
    }

    internal static Recording Make(byte[] file, string kind, long samples, int rate) => rate > 0 && samples > 0
        ? new(file, kind, (float)((double)samples / rate))
        : throw new InvalidDataException("a sound without samples");

    /// <summary>The first page tells the rate, the last one how many samples there are until its end.</summary>
    static Recording ReadOgg(byte[] file)
    {
        const int rateAt = 40, pageHead = 27, samplesAt = 6;
        int last = file.AsSpan().LastIndexOf("OggS"u8);
        if (file.Length < 58 || !file.AsSpan(29, 6).SequenceEqual("vorbis"u8) || last + pageHead > file.Length)
            throw new InvalidDataException("a damaged sound file");
        int rate = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(rateAt));
        return Make(file, ".ogg", BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(last + samplesAt)), rate);
    }

    static Recording ReadQoa(byte[] file)
    {
        if (file.Length < 16) throw new InvalidDataException("a damaged sound file");
        int rate = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(8)) & 0xFFFFFF;
        return Make(file, ".qoa", BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(4)), rate);
    }
}
