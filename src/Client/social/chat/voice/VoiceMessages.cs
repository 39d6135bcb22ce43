namespace Qinglan;

/// <summary>Announces the upload of a recording with this number of bytes. If the number is 0, it asks for the download of a recording; if it is -1,
/// it only tells who the player is.</summary>
sealed record LoginVoice(long userID, int nTransOutIn, string filename)
{
    public byte[] ToBytes() => VoiceFrames.Of(VoiceFrames.Login,
        [.. BitConverter.GetBytes(userID), .. BitConverter.GetBytes(nTransOutIn),
            .. VoiceChatManager.StringToByte(filename, VoiceFrames.NameWidth)]);
}

/// <summary>Uploads the recording that was announced before.</summary>
sealed record SendVoiceFile(byte[] filecontext)
{
    public byte[] ToBytes() => VoiceFrames.Of(VoiceFrames.Upload, [.. BitConverter.GetBytes(filecontext.Length), .. filecontext]);
}

/// <summary>The recording that the client has asked for. It is empty if the server has no recording of this name.</summary>
sealed record NSVoiceFile(string Name, byte[] Clip)
{
    /// <summary>Reads the message; null if it is damaged.</summary>
    public static NSVoiceFile? Read(byte[] frame)
    {
        var r = new FrameReader(frame.AsSpan(VoiceFrames.HeadSize));
        var (name, length) = (r.Text(VoiceFrames.NameWidth), r.I32());
        return r.Short || length < 0 || length > r.Left ? null : new(name, r.Bytes(length));
    }
}

/// <summary>The format in which recordings are stored. Each packet follows its length, and is padded to an even number of bytes.</summary>
static class VoiceClip
{
    /// <summary>The longest packet in bytes. Reading stops when fewer bytes than this are left.</summary>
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
