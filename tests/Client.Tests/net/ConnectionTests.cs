/*
 * Checks how NetBase turns messages into frames on the wire and bytes back into messages. A Wire
 * stands in for the network: its Server end sends raw bytes to the client, and its Sent list
 * collects what the client wrote. Received frames are counted in the queue of MessageManager
 * before update_meassage handles them.
 */
using System.IO.Compression;

namespace Client.Tests;

public class ConnectionTests
{
    [Fact]
    public void Frames_are_numbered_and_packed_one_by_one()
    {
        using var wire = new Wire();
        var net = NetBase.GetInstance();
        net.sgMack = 41;
        new EmptyMsgStruct(eC2GType.C2G_Logout).Send();   // sent without a connection: the message is lost, and is not counted
        wire.Connect();
        net.Send(new byte[3000].Select((_, i) => (byte)(i * i)).ToArray(), true);
        new EmptyMsgStruct(eC2GType.C2G_Logout).Send();
        // The length at offset 3 leaves out two bytes: 3000 - 2 = 2998. The test's own bytes there
        // are 9 and 16, so Send must have written the length itself. In the second frame 2A000000
        // is 42, lowest byte first.
        var sent = wire.Sent.Select(Unpack).ToList();
        Assert.Equal([41u, 42u], sent.Select(f => Frame.Sequence(f)));
        Assert.Equal("0A00030A0000070" + "02A000000", Convert.ToHexString(sent[1]));
        Assert.Equal(2998, BitConverter.ToUInt16(sent[0], 3));
    }

    /// <summary>Wherever the network or the end of the connection cuts the bytes, whole frames must arrive and nothing else.</summary>
    [Fact]
    public void Bytes_may_come_in_any_pieces()
    {
        byte[] stream = [.. new FrameWriter(40).Text("x", 20).ToFrame(), .. new FrameWriter(41).ToFrame()];
        // The first frame has 12 + 20 = 32 bytes and the second 12, so they are complete from cuts
        // 32 and 44 on. After an odd cut the rest is never sent, and the connection ends inside a
        // frame or between two.
        for (int cut = 0; cut <= stream.Length; cut++)
        {
            using var wire = new Wire();
            wire.Connect();
            wire.Server.Send(stream[..cut]);
            Assert.Equal(cut < 32 ? 0 : cut < 44 ? 1 : 2, MessageManager.Instance.Waiting().Length);
            if (cut % 2 == 0) wire.Server.Send(stream[cut..]);
            wire.Server.Close();
            wire.Main.getMessageCount = 4;
            wire.Main.update_meassage();   // messages from before the end are still handled
            Assert.Empty(MessageManager.Instance.Waiting());
            wire.Main.update_meassage();
            Assert.False(NetBase.GetInstance().IsConnected);
        }
    }

    [Fact]
    public void Nonsense_ends_the_connection()
    {
        using var wire = new Wire();
        wire.Connect();
        wire.Server.Send(new byte[12]);
        Assert.Equal(LinkEnd.Closed, wire.Ended);
        Assert.False(NetBase.GetInstance().IsConnected);
    }

    [Fact]
    public void Old_connection_says_nothing_more()
    {
        using var wire = new Wire();
        wire.Connect();
        // Connect replaces wire.Server, so the old end must be kept here. Its first 7 bytes must
        // not be put before the new connection's frame, nor its last 5 complete a message.
        var old = wire.Server;
        old.Send(new FrameWriter(40).ToFrame()[..7]);
        wire.Connect();
        old.Send(new FrameWriter(40).ToFrame()[7..]);
        wire.Server.Send(new FrameWriter(41).ToFrame());
        Assert.Equal([41], MessageManager.Instance.Waiting());
    }

    static byte[] Unpack(byte[] packed)
    {
        // Each frame is its own zlib stream behind two bytes that hold the length of the packed
        // data.
        Assert.Equal(packed.Length - 2, BitConverter.ToUInt16(packed));
        using var plain = new MemoryStream();
        using (var zlib = new ZLibStream(new MemoryStream(packed[2..]), CompressionMode.Decompress)) zlib.CopyTo(plain);
        return plain.ToArray();
    }
}
