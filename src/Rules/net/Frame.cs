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

    /// <summary>Called when the client and the server disagree about the fields of a message, for example if there is one too many. The game goes on,
    /// so only tests and debug builds listen.</summary>
    public static Action<string>? TellOfMismatch { get; set; }
#if DEBUG
        = Console.Error.WriteLine;
#endif

    public static ushort Id(ReadOnlySpan<byte> frame) => BinaryPrimitives.ReadUInt16LittleEndian(frame[6..]);
    public static uint Sequence(ReadOnlySpan<byte> frame) => BinaryPrimitives.ReadUInt32LittleEndian(frame[8..]);

    /// <summary>The size of the frame according to its head. A damaged head may even give a size smaller than itself.</summary>
    public static int Size(ReadOnlySpan<byte> head) => BinaryPrimitives.ReadUInt16LittleEndian(head[3..]) + 2;

    /// <summary>Writes the frame's true size and its sequence number into its head.</summary>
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
