namespace Qinglan;

/// <summary>Announces a clip of so many bytes, or with 0 asks for one.</summary>
sealed record LoginVoice(long userID, int nTransOutIn, string filename)
{
    public byte[] ToBytes() => VoiceFrames.Of(VoiceFrames.Login,
        [.. BitConverter.GetBytes(userID), .. BitConverter.GetBytes(nTransOutIn),
            .. VoiceChatManager.StringToByte(filename, VoiceFrames.NameWidth)]);
}

/// <summary>The clip that was announced.</summary>
sealed record SendVoiceFile(byte[] filecontext)
{
    public byte[] ToBytes() => VoiceFrames.Of(VoiceFrames.Upload, [.. BitConverter.GetBytes(filecontext.Length), .. filecontext]);
}

/// <summary>The clip that was asked for; empty if the server has none of that name.</summary>
sealed record NSVoiceFile(string Name, byte[] Clip)
{
    /// <summary>Null for a damaged frame.</summary>
    public static NSVoiceFile? Read(byte[] frame)
    {
        var r = new FrameReader(frame.AsSpan(VoiceFrames.HeadSize));
        var (name, length) = (r.Text(VoiceFrames.NameWidth), r.I32());
        return r.Short || length < 0 || length > r.Left ? null : new(name, r.Bytes(length));
    }
}

/// <summary>A recording as it is stored: each packet behind its length, and filled up to an even one.</summary>
static class VoiceClip
{
    /// <summary>No packet is read that begins closer to the end, and none is longer.</summary>
    const int PacketRoom = 160;

    public static byte[] Pack(IEnumerable<byte[]> packets) => [.. packets.SelectMany(packet =>
        (byte[])[.. BitConverter.GetBytes((short)packet.Length), .. packet, .. new byte[packet.Length % 2]])];

    public static IEnumerable<byte[]> Unpack(byte[] clip)
    {
        for (int at = 0; at + PacketRoom <= clip.Length;)
        {
            int length = BitConverter.ToInt16(clip, at);
            at += sizeof(short);
            if (length is <= 0 or > PacketRoom || at + length > clip.Length) yield break;
            yield return clip[at..(at + length)];
            at += length + length % 2;
        }
    }
}
