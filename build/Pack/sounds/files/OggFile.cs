/*
 * Encodes a tape as Vorbis in an Ogg stream held in memory. Three header packets go out first,
 * then the samples pass block by block through the encoder, whose packets are drained into pages
 * after each block. At the end the encoder is told that nothing follows, and what it and the
 * stream still hold is written.
 */
using OggVorbisEncoder;

namespace Pack.Sounds;

/// <summary>Vorbis, for music and long loops.</summary>
static class OggFile
{
    const float Quality = 0.4f;
    const int Block = 1024;

    public static byte[] Write(Tape tape)
    {
        var info = VorbisInfo.InitVariableBitRate(tape.Channels.Length, Units.Rate, Quality);
        var stream = new OggStream(1);
        using var file = new MemoryStream();
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        // Flushed at once, as Vorbis wants the sound to begin on a fresh page.
        WritePages(stream, file, all: true);

        var state = ProcessingState.Create(info);
        float[][] samples = [.. tape.Channels.Select(c => Lead(c, tape.Ring))];
        for (int at = 0; at < samples[0].Length; at += Block)
        {
            // The last block may be short: 2500 samples and their lead are written as 1024 three
            // times, then 452.
            state.WriteData(samples, Math.Min(Block, samples[0].Length - at), at);
            WritePackets(state, stream, file);
        }
        state.WriteEndOfStream();
        WritePackets(state, stream, file);
        WritePages(stream, file, all: true);
        return file.ToArray();
    }

    /// <summary>The encoder swallows its first block. It gets the end of the loop there, so that the beginning follows
    /// from what is heard before it.</summary>
    static float[] Lead(float[] channel, bool ring)
    {
        float[] lead = new float[Block];
        // A loop needs at least 1024 samples, or the slice throws. Other sounds get silence as
        // their lead.
        if (ring) channel.AsSpan(channel.Length - Block).CopyTo(lead);
        return [.. lead, .. channel];
    }

    static void WritePackets(ProcessingState state, OggStream stream, Stream file)
    {
        while (!stream.Finished && state.PacketOut(out var packet))
        {
            stream.PacketIn(packet);
            WritePages(stream, file, all: false);
        }
    }

    static void WritePages(OggStream stream, Stream file, bool all)
    {
        while (stream.PageOut(out var page, all))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
