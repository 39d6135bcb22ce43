using System.Buffers.Binary;
using System.IO.Compression;

namespace Qinglan;

/// <summary>The head of every frame, and the base of all messages.</summary>
class NetHead
{
    /// <summary>PERF: The same buffer is used again for each frame that is sent.</summary>
    static readonly MemoryStream packed = new();

    public ushort _checkLen;
    public byte _byVersion = Frame.Version;
    public ushort _length;
    public byte _byHostCommand;
    public ushort _assistantCmd = 100;
    public uint _mack;

    /// <summary>The whole frame, ready for <see cref="NetBase.Send"/>.</summary>
    public virtual byte[] ToBytes() => new FrameWriter(_assistantCmd).ToFrame(_mack);

    public virtual void ToObject(byte[] frame)
    {
        var r = new FrameReader(frame);
        ReadHead(ref r);
    }

    protected void ReadHead(ref FrameReader r)
    {
        _checkLen = r.U16();
        _byVersion = r.U8();
        _length = r.U16();
        _byHostCommand = r.U8();
        _assistantCmd = r.U16();
        _mack = r.U32();
    }

    /// <summary>Replaces the frame by the form that the game server expects: u16 size, then a zlib stream. False if the stream is too long for the
    /// size field, so that the frame can't be sent.</summary>
    public static bool CompressObject(ref byte[] frame)
    {
        packed.SetLength(0);
        packed.Write([0, 0]);
        using (var zlib = new ZLibStream(packed, CompressionLevel.SmallestSize, leaveOpen: true)) zlib.Write(frame);
        int size = (int)packed.Length - 2;
        if (size > ushort.MaxValue)
        {
            Log.Error($"Message {Frame.Id(frame)} is too long to be sent: {size} bytes");
            return false;
        }
        frame = packed.ToArray();
        BinaryPrimitives.WriteUInt16LittleEndian(frame, (ushort)size);
        return true;
    }
}
