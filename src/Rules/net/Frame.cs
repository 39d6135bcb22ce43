using System.Buffers.Binary;

namespace Rules;

/// <summary>
/// The head of every message in either direction: u16 size, u8 version, u16 size, u8 zero, u16 id, u32 sequence.
/// Both sizes count the whole frame less two bytes.
/// </summary>
public static class Frame
{
    public const int HeadSize = 12;
    public const int MaxSize = ushort.MaxValue + 2;
    public const byte Version = 3;

    /// <summary>Hears where the two ends disagree about a message, such as in a further field. Play goes on, so only tests and debug
    /// builds listen.</summary>
    public static Action<string>? TellOfMismatch { get; set; }
#if DEBUG
        = Console.Error.WriteLine;
#endif

    public static ushort Id(ReadOnlySpan<byte> frame) => BinaryPrimitives.ReadUInt16LittleEndian(frame[6..]);
    public static uint Sequence(ReadOnlySpan<byte> frame) => BinaryPrimitives.ReadUInt32LittleEndian(frame[8..]);

    /// <summary>The size that the head announces, which may be too small to be true.</summary>
    public static int Size(ReadOnlySpan<byte> head) => BinaryPrimitives.ReadUInt16LittleEndian(head[3..]) + 2;

    /// <summary>Writes the frame's true size and its number in the order of sending.</summary>
    public static void Stamp(Span<byte> frame, uint sequence)
    {
        if (frame.Length is < HeadSize or > MaxSize)
            throw new ArgumentException($"A frame cannot have {frame.Length} bytes", nameof(frame));
        ushort size = (ushort)(frame.Length - 2);
        BinaryPrimitives.WriteUInt16LittleEndian(frame, size);
        BinaryPrimitives.WriteUInt16LittleEndian(frame[3..], size);
        BinaryPrimitives.WriteUInt32LittleEndian(frame[8..], sequence);
    }
}
