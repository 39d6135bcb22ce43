using System.Buffers.Binary;

namespace Rules;

/// <summary>Cuts the bytes of a voice connection into frames. Each frame begins with its whole length and its id, two bytes each.</summary>
public sealed class VoiceFrames
{
    public const ushort Login = 1001, Upload = 1002, File = 1003;
    public const int HeadSize = 4, NameWidth = 64;
    /// <summary>The most bytes of a recording: ten seconds with packets of the largest size.</summary>
    public const int LongestClip = 32_000;

    byte[] rest = [];

    public static ushort IdOf(byte[] frame) => BinaryPrimitives.ReadUInt16LittleEndian(frame.AsSpan(2));

    public static byte[] Of(ushort id, ReadOnlySpan<byte> body)
    {
        var frame = new byte[HeadSize + body.Length];
        BinaryPrimitives.WriteUInt16LittleEndian(frame, (ushort)frame.Length);
        BinaryPrimitives.WriteUInt16LittleEndian(frame.AsSpan(2), id);
        body.CopyTo(frame.AsSpan(HeadSize));
        return frame;
    }

    /// <summary>Passes on all frames that are complete. False if a frame has an impossible length, as nothing after it can be understood.</summary>
    public bool Cut(ReadOnlySpan<byte> bytes, Action<byte[]> take)
    {
        rest = [.. rest, .. bytes];
        int taken = 0;
        while (rest.Length - taken >= HeadSize)
        {
            int length = BinaryPrimitives.ReadInt16LittleEndian(rest.AsSpan(taken));
            if (length < HeadSize) return false;
            if (length > rest.Length - taken) break;
            take(rest[taken..(taken + length)]);
            taken += length;
        }
        rest = rest[taken..];
        return true;
    }
}
