/*
 * Checks TcpLink over real sockets on the loopback address, first with a whole server behind it
 * and then on bare pairs of sockets. Callbacks come on other threads, so what they bring goes into
 * blocking collections, where the test waits for it. Pair gives two connected ends: the near one
 * is usually wrapped in a TcpLink, and the far one plays the other side by reading, closing,
 * crashing or staying silent.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;

namespace RealmTests;

public class TcpLinkTests
{
    /// <summary>
    /// The longest wait for something that should happen. It is long so that a slow machine does
    /// not fail a test, and a test that passes goes on as soon as the event comes.
    /// </summary>
    static readonly TimeSpan Limit = TimeSpan.FromSeconds(60);

    [Fact]
    public void Realm_answers_on_its_ports()
    {
        // Port 0 lets the system choose free ports, so tests do not collide. The real numbers can
        // be read once the server is open.
        using var server = new Server(new(LoginPort: 0, GamePort: 0, WebPort: 0));
        server.Accounts.Add("mei", "secret").Sign = "proof";
        server.Open();
        var link = TcpLink.Connect(new(IPAddress.Loopback, server.LoginPort), Limit)!;
        var received = new BlockingCollection<byte[]>();
        link.Listen(bytes => received.Add(bytes.ToArray()), _ => received.CompleteAdding());
        link.Send(new FrameWriter(eC2GType.C2LS_LoginReq).Text("mei", 32).I32(0).U32(1).U32(1).Text("proof", 32).ToFrame());
        Assert.True(received.TryTake(out var answer, Limit));
        Assert.Equal((ushort)eG2CType.GS_GSNotifyReplyLoginRet, Frame.Id(answer));
        // A frame has 12 bytes before its body, and the game port stands at byte 132 of the body.
        Assert.Equal(server.GamePort, BitConverter.ToInt32(answer, 12 + 132));
        link.Send(new byte[12]);
        Assert.True(SpinWait.SpinUntil(() => received.IsAddingCompleted, Limit));   // the realm has closed the connection
    }

    [Fact]
    public void Closing_still_sends_what_was_sent_before()
    {
        var (near, far) = Pair();
        var link = new TcpLink(near);
        // Nobody reads yet, so much of this can still be waiting when Close is called. The 7 marks
        // the very end.
        var bytes = new byte[3_000_000];
        bytes[^1] = 7;
        link.Send(bytes);
        link.Close();
        // Sent after closing, so it must not arrive; the comparison below would show one byte too
        // many.
        link.Send([8]);
        using var stream = new NetworkStream(far, ownsSocket: true);
        var received = new MemoryStream();
        // Returns only when the near end has closed, so it also proves that Close ends the
        // connection after sending.
        stream.CopyTo(received);
        Assert.Equal(bytes, received.ToArray());
    }

    [Theory]
    [InlineData(true, LinkEnd.Reset)]
    [InlineData(false, LinkEnd.Closed)]
    public void End_is_told_once_with_its_kind(bool crash, LinkEnd expected)
    {
        var (near, far) = Pair();
        var link = new TcpLink(near);
        var ends = new BlockingCollection<LinkEnd>();
        link.Listen(_ => { }, ends.Add);
        // Lingering for 0 seconds makes Close reset the connection, as a crash would; without it,
        // the connection ends in the normal way.
        far.LingerState = new(crash, 0);
        far.Close();
        Assert.True(ends.TryTake(out var end, Limit));
        Assert.Equal(expected, end);
        // The link may still be closing after it has told its end. Waiting for that gives a second
        // report the time to show up.
        Assert.True(SpinWait.SpinUntil(() => !link.Open, Limit));
        Assert.Empty(ends);
    }

    [Fact]
    public void Deaf_end_is_given_up()
    {
        var (near, far) = Pair();
        // The far end stays open but never reads, so the link can end only because too much waits
        // to be sent, at most 30 MiB.
        using (far)
        {
            var link = new TcpLink(near);
            for (int i = 0; i < 30 && link.Open; i++) link.Send(new byte[1 << 20]);
            Assert.False(link.Open);
        }
    }

    /// <summary>Data are read on another thread. The thread of the world also accepts new connections, and a client that keeps sending must not hold
    /// it up.</summary>
    [Fact]
    public void What_lies_ready_is_read_on_another_thread()
    {
        var (near, far) = Pair();
        using (far)
        {
            far.Send(new byte[5000]);
            // With the data already there, a receive can complete at once on the calling thread,
            // which is the case to be tested.
            Assert.True(SpinWait.SpinUntil(() => near.Available == 5000, Limit));
            var readers = new BlockingCollection<int>();
            new TcpLink(near).Listen(_ => readers.Add(Environment.CurrentManagedThreadId), _ => { });
            Assert.True(readers.TryTake(out int reader, Limit));
            Assert.NotEqual(Environment.CurrentManagedThreadId, reader);
        }
    }

    [Fact]
    public void Nobody_there_is_no_link()
    {
        using var door = new Socket(SocketType.Stream, ProtocolType.Tcp);
        door.Bind(new IPEndPoint(IPAddress.Loopback, 0));   // a port that is taken, but accepts no connections
        Assert.Null(TcpLink.Connect((IPEndPoint)door.LocalEndPoint!, Limit));
    }

    /// <summary>
    /// Connect returns as soon as the listening socket has queued the connection, so one thread can
    /// connect first and accept afterwards. Closing the door leaves both ends open; they belong to
    /// the caller.
    /// </summary>
    static (Socket, Socket) Pair()
    {
        using var door = new Socket(SocketType.Stream, ProtocolType.Tcp);
        door.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        door.Listen();
        var near = new Socket(SocketType.Stream, ProtocolType.Tcp);
        near.Connect(door.LocalEndPoint!);
        return (near, door.Accept());
    }
}
