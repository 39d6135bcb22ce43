using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Rules;

/// <summary>Writes a message, its fields in their order: <c>w.U32(id).U8(kind).Text(name, 20)</c>.</summary>
public sealed class FrameWriter
{
    byte[] bytes = new byte[64];
    int length = Frame.HeadSize;

    public FrameWriter(ushort id)
    {
        bytes[2] = Frame.Version;
        MemoryMarshal.Write(bytes.AsSpan(6), id);
    }

    public FrameWriter(eG2CType id) : this((ushort)id) { }
    public FrameWriter(eC2GType id) : this((ushort)id) { }

    public FrameWriter Bool(bool value) => U8(value ? (byte)1 : (byte)0);
    public FrameWriter U8(byte value) => Put(value);
    public FrameWriter I8(sbyte value) => Put(value);
    public FrameWriter U16(ushort value) => Put(value);
    public FrameWriter I16(short value) => Put(value);
    public FrameWriter U32(uint value) => Put(value);
    public FrameWriter I32(int value) => Put(value);
    public FrameWriter U64(ulong value) => Put(value);
    public FrameWriter I64(long value) => Put(value);
    public FrameWriter F32(float value) => Put(value);

    public FrameWriter Bytes(ReadOnlySpan<byte> value)
    {
        value.CopyTo(Grow(value.Length));
        return this;
    }

    /// <summary>Writes this many bytes that are all 0.</summary>
    public FrameWriter Zeros(int count)
    {
        Grow(count);
        return this;
    }

    /// <summary>Writes a text into a field of fixed width, followed by at least one zero byte. A text that does not fit is left out completely, as
    /// half a name would be another name.</summary>
    public FrameWriter Text(string? value, int width)
    {
        var field = Grow(width);
        if (value is not null && Encoding.UTF8.GetByteCount(value) < width) Encoding.UTF8.GetBytes(value, field);
        return this;
    }

    /// <summary>Writes a longer text into a field of fixed width. The text is cut to as many whole characters as fit.</summary>
    public FrameWriter CutText(string value, int width)
    {
        System.Text.Unicode.Utf8.FromUtf16(value, Grow(width)[..^1], out _, out _);
        return this;
    }

    /// <summary>Writes the fields of all items in turn. Their number is not written: it is a field of its own.</summary>
    public FrameWriter All<T>(IEnumerable<T> items, Action<FrameWriter, T> write)
    {
        foreach (var item in items) write(this, item);
        return this;
    }

    public byte[] ToFrame(uint sequence = 0)
    {
        var frame = bytes.AsSpan(0, length).ToArray();
        Frame.Stamp(frame, sequence);
        return frame;
    }

    FrameWriter Put<T>(T value) where T : unmanaged
    {
        MemoryMarshal.Write(Grow(Unsafe.SizeOf<T>()), value);
        return this;
    }

    /// <summary>Adds bytes to the message. They are all 0, as each part of the buffer is written only once.</summary>
    Span<byte> Grow(int count)
    {
        int start = length;
        length += count;
        if (length > bytes.Length) Array.Resize(ref bytes, Math.Max(length, bytes.Length * 2));
        return bytes.AsSpan(start, count);
    }
}
