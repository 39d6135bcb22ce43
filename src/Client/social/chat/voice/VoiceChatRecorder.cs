namespace Qinglan;

/// <summary>Records the player's voice for up to ten seconds, and delivers a packet for every 20 milliseconds.</summary>
sealed class VoiceChatRecorder : Component
{
    public const int MostPackets = 500;

    readonly short[] block = new short[Speex.FrameSamples];
    Speex? codec;
    Action<byte[]>? take;
    int filled, packets;
    double startedAt;

    /// <summary>Replaces the microphone in tests. It returns the sound sample at a position.</summary>
    public Func<int, short>? Feed { get; set; }

    /// <summary>Whole seconds of the latest recording.</summary>
    public int Seconds => packets * Speex.FrameSamples / Speex.Rate;

    /// <summary>Starts a recording; false if the microphone or the codec is missing.</summary>
    public bool StartRecording(Action<byte[]> takePacket)
    {
        StopRecording();
        (take, filled, packets, startedAt) = (takePacket, 0, 0, Time.RealNow);
        if (!Speex.IsInstalled || (Feed is null && !Audio.Record(Speex.Rate))) return false;
        codec = new();
        return true;
    }

    public void StopRecording()
    {
        if (codec is null) return;
        Audio.StopRecording();
        codec.Dispose();
        codec = null;
    }

    public override void Update()
    {
        while (codec is not null && FillBlock())
        {
            take!(codec.Encode(block));
            filled = 0;
            if (++packets == MostPackets) StopRecording();
        }
    }

    public override void OnDisable() => StopRecording();

    /// <summary>Reads samples into the current block. The result is false until the block is full.</summary>
    bool FillBlock()
    {
        if (Feed is null) return (filled += Audio.Read(block.AsSpan(filled))) == block.Length;
        for (int i = 0; i < block.Length; i++) block[i] = Feed(packets * block.Length + i);
        return (Time.RealNow - startedAt) * Speex.Rate >= (packets + 1) * block.Length;
    }
}
