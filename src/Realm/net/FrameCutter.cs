using System.Buffers.Binary;
using System.IO.Compression;

namespace Realm;

/// <summary>Cuts the bytes that a client sends into frames. On the login connection frames come as they are. On the game connection each frame is
/// packed with zlib and has its packed length in front.</summary>
sealed class FrameCutter(bool packed)
{
    /// <summary>The bytes of the next frame that have already arrived. The array only grows, as a large frame comes in many parts.</summary>
    byte[] held = [];
    int count;

    /// <summary>Returns the frames that are complete. Throws if the bytes cannot be frames, as nothing that follows them could be
    /// understood.</summary>
    /// <param name="longest">The greatest length of a frame, packed or not.</param>
    public List<byte[]> Cut(ReadOnlySpan<byte> received, int longest = Frame.MaxSize)
    {
        if (held.Length < count + received.Length) Array.Resize(ref held, Math.Max(2 * held.Length, count + received.Length));
        received.CopyTo(held.AsSpan(count));
        count += received.Length;
        var frames = new List<byte[]>(1);
        int taken = 0;
        while (Size(held.AsSpan(taken..count)) is { } size)
        {
            if (size > longest) throw new InvalidDataException("a frame that is too long");
            if (count - taken < size) break;
            frames.Add(packed ? Unpack(new(held, taken + 2, size - 2), longest) : held[taken..(taken + size)]);
            taken += size;
        }
        if (taken > 0) held.AsSpan(taken..count).CopyTo(held);
        count -= taken;
        return frames;
    }

    /// <summary>Returns the size of the next frame; null while the size itself has not arrived.</summary>
    int? Size(ReadOnlySpan<byte> head)
    {
        if (packed) return head.Length < 2 ? null : 2 + BinaryPrimitives.ReadUInt16LittleEndian(head);
        if (head.Length < Frame.HeadSize) return null;
        return Frame.Size(head) is >= Frame.HeadSize and var size ? size : throw new InvalidDataException("no frame");
    }

    /// <summary>Unpacks one frame, and no more than that, however much the stream would unpack to.</summary>
    static byte[] Unpack(MemoryStream stream, int longest)
    {
        using var zlib = new ZLibStream(stream, CompressionMode.Decompress);
        Span<byte> head = stackalloc byte[Frame.HeadSize];
        zlib.ReadExactly(head);
        if (Frame.Size(head) > longest) throw new InvalidDataException("a frame that is too long");
        var frame = new byte[Math.Max(Frame.Size(head), Frame.HeadSize)];
        head.CopyTo(frame);
        zlib.ReadExactly(frame.AsSpan(Frame.HeadSize));
        return zlib.ReadByte() < 0 ? frame : throw new InvalidDataException("more than one frame");
    }
}
