using System.Buffers.Binary;
using System.Text;

namespace Engine;

/// <summary>Reads the engine's binary assets. Whatever does not fit ends in an <see cref="InvalidDataException"/>.</summary>
ref struct AssetReader
{
    ReadOnlySpan<byte> rest;

    public AssetReader(ReadOnlySpan<byte> bytes, int magic)
    {
        rest = bytes;
        if (Int() != magic) throw new InvalidDataException("not an asset of this kind");
    }

    public byte Byte() => Take(1)[0];
    public short Short() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));
    public ushort Ushort() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));
    public int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));
    public float Float() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));
    public Vector3 Vector3() => new(Float(), Float(), Float());

    /// <summary>Reads a text as <see cref="BinaryWriter"/> writes it.</summary>
    public string Text()
    {
        int length = 0;
        for (int shift = 0; ; shift += 7)
        {
            byte next = Byte();
            length |= (next & 127) << shift;
            if (next < 128) break;
            if (shift > 14) throw new InvalidDataException("a name is too long");
        }
        return Encoding.UTF8.GetString(Take(length));
    }

    /// <summary>Reads a number of entries, and makes sure that the remaining bytes can hold so many.</summary>
    public int Count(int bytesEach)
    {
        int count = Int();
        if (count < 0 || (long)count * bytesEach > rest.Length) throw new InvalidDataException($"{count} entries do not fit");
        return count;
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (count > rest.Length) throw new InvalidDataException("it ends too early");
        var taken = rest[..count];
        rest = rest[count..];
        return taken;
    }
}
