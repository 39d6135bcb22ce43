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

    /// <summary>Fields that are all 0.</summary>
    public FrameWriter Zeros(int count)
    {
        Grow(count);
        return this;
    }

    /// <summary>
    /// A text in a field of fixed width, with at least one zero byte behind it. One that does not fit is left out
    /// whole: half a name would be another name.
    /// </summary>
    public FrameWriter Text(string? value, int width)
    {
        var field = Grow(width);
        if (value is not null && Encoding.UTF8.GetByteCount(value) < width) Encoding.UTF8.GetBytes(value, field);
        return this;
    }

    /// <summary>Prose of a fixed width in bytes: as many whole characters as fit.</summary>
    public FrameWriter CutText(string value, int width)
    {
        System.Text.Unicode.Utf8.FromUtf16(value, Grow(width)[..^1], out _, out _);
        return this;
    }

    /// <summary>The fields of each item in turn; the count is a field of its own.</summary>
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

    /// <summary>Zeros, as the buffer is only ever written once.</summary>
    Span<byte> Grow(int count)
    {
        int start = length;
        length += count;
        if (length > bytes.Length) Array.Resize(ref bytes, Math.Max(length, bytes.Length * 2));
        return bytes.AsSpan(start, count);
    }
}
