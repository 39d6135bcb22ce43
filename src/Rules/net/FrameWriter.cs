using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Rules;

/// <summary>Writes a message: the head, then the fields in their order.</summary>
public struct FrameWriter
{
    byte[] bytes = new byte[64];

    public FrameWriter(ushort id)
    {
        bytes[2] = Frame.Version;
        MemoryMarshal.Write(bytes.AsSpan(6), id);
        Length = Frame.HeadSize;
    }

    public int Length { get; private set; }

    public void Bool(bool value) => U8(value ? (byte)1 : (byte)0);
    public void U8(byte value) => Put(value);
    public void I8(sbyte value) => Put(value);
    public void U16(ushort value) => Put(value);
    public void I16(short value) => Put(value);
    public void U32(uint value) => Put(value);
    public void I32(int value) => Put(value);
    public void U64(ulong value) => Put(value);
    public void I64(long value) => Put(value);
    public void F32(float value) => Put(value);
    public void Bytes(ReadOnlySpan<byte> value) => value.CopyTo(Grow(value.Length));

    /// <summary>
    /// A text in a field of fixed width, with at least one zero byte behind it. One that does not fit is left out
    /// whole: half a name would be another name.
    /// </summary>
    public void Text(string? value, int width)
    {
        var field = Grow(width);
        field.Clear();
        if (value is not null && Encoding.UTF8.GetByteCount(value) < width) Encoding.UTF8.GetBytes(value, field);
    }

    public readonly byte[] ToFrame(uint sequence = 0)
    {
        var frame = bytes.AsSpan(0, Length).ToArray();
        Frame.Stamp(frame, sequence);
        return frame;
    }

    void Put<T>(T value) where T : unmanaged => MemoryMarshal.Write(Grow(Unsafe.SizeOf<T>()), value);

    Span<byte> Grow(int count)
    {
        int start = Length;
        Length += count;
        if (Length > bytes.Length) Array.Resize(ref bytes, Math.Max(Length, bytes.Length * 2));
        return bytes.AsSpan(start, count);
    }
}
