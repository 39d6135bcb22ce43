using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Rules;

/// <summary>Reads the fields of a message in their order. A damaged message never causes an exception: beyond its end the reader returns zeros and
/// empty texts, and sets <see cref="Short"/>.</summary>
public ref struct FrameReader(ReadOnlySpan<byte> bytes)
{
    public delegate T Item<out T>(ref FrameReader r);

    ReadOnlySpan<byte> rest = bytes;

    /// <summary>True if more was read than the message contains.</summary>
    public bool Short { get; private set; }
    public readonly int Left => rest.Length;

    public bool Bool() => U8() != 0;
    public byte U8() => Take<byte>();
    public sbyte I8() => Take<sbyte>();
    public ushort U16() => Take<ushort>();
    public short I16() => Take<short>();
    public uint U32() => Take<uint>();
    public int I32() => Take<int>();
    public ulong U64() => Take<ulong>();
    public long I64() => Take<long>();
    public float F32() => Take<float>();

    /// <summary>A text in a field of fixed width: it ends at the first zero byte and is trimmed.</summary>
    public string Text(int width)
    {
        var field = Span(width);
        int end = field.IndexOf((byte)0);
        return Encoding.UTF8.GetString(end < 0 ? field : field[..end]).Trim();
    }

    public byte[] Bytes(int count) => Span(count).ToArray();
    public void Skip(int count) => Span(count);

    /// <summary>A list of this many items, or of fewer if the message ends earlier. A wrong count costs no memory: <c>gems = r.List(r.U16(), static
    /// (ref r) => new Gem { id = r.U32(), level = r.U8() });</c></summary>
    public List<T> List<T>(int count, Item<T> read)
    {
        var list = new List<T>();
        for (int i = 0; i < count && !Short; i++)
        {
            int before = Left;
            var item = read(ref this);
            if (Short) break;
            if (i == 0) list.Capacity = Math.Min(count, 1 + Left / Math.Max(1, before - Left));
            list.Add(item);
            if (before == Left) break;   // items without any bytes would never reach the end
        }
        return list;
    }

    ReadOnlySpan<byte> Span(int count)
    {
        if ((uint)count > (uint)rest.Length) return End();
        var taken = rest[..count];
        rest = rest[count..];
        return taken;
    }

    T Take<T>() where T : unmanaged
    {
        var taken = Span(Unsafe.SizeOf<T>());
        return taken.IsEmpty ? default : MemoryMarshal.Read<T>(taken);
    }

    ReadOnlySpan<byte> End()
    {
        Short = true;
        return rest = default;
    }
}
