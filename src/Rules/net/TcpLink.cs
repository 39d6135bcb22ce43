using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;

namespace Rules;

public sealed class TcpLink : Link
{
    const int ReadSize = 1024;
    static readonly TimeSpan FarewellTime = TimeSpan.FromSeconds(2);
    /// <summary>The most bytes that can wait to be sent. If the other end reads too slowly and more pile up, the connection is closed.</summary>
    const int LongestBacklog = 4 << 20;

    readonly Socket socket;
    readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>(new() { SingleReader = true });
    readonly Lock telling = new();
    readonly CancellationTokenSource farewell = new();
    int backlog;
    volatile LinkEnd end;
    volatile bool closed;

    public TcpLink(Socket socket)
    {
        this.socket = socket;
        Peer = (socket.RemoteEndPoint as IPEndPoint)?.Address;
        socket.NoDelay = true;
        _ = SendAll();
    }

    public override bool Open => !closed;

    /// <summary>Connects to a server. Null if it does not answer within the time limit.</summary>
    public static TcpLink? Connect(IPEndPoint to, TimeSpan limit)
    {
        var socket = new Socket(to.AddressFamily, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            using var patience = new CancellationTokenSource(limit);
            socket.ConnectAsync(to, patience.Token).AsTask().GetAwaiter().GetResult();
            return new(socket);
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException)
        {
            socket.Dispose();
            return null;
        }
    }

    public override void Send(byte[] bytes)
    {
        if (closed) return;
        if (Interlocked.Add(ref backlog, bytes.Length) > LongestBacklog) Close();
        else outgoing.Writer.TryWrite(bytes);
    }

    public override void Listen(Received received, Action<LinkEnd> ended) => _ = ReceiveAll(received, ended);

    /// <summary>Closes the connection. What was sent before still goes out, if the other end takes it within a few seconds.</summary>
    public override void Close()
    {
        lock (telling) closed = true;
        outgoing.Writer.TryComplete();
        farewell.CancelAfter(FarewellTime);
    }

    async Task ReceiveAll(Received received, Action<LinkEnd> ended)
    {
        var buffer = new byte[ReadSize];
        try
        {
            while (true)
            {
                // Before each read, other connections get their turn, even if more bytes are waiting here. A peer that sends without end thus blocks
                // neither the caller's thread nor another one.
                await Task.Yield();
                int count = await socket.ReceiveAsync(buffer);
                if (count == 0) break;
                lock (telling)
                {
                    if (closed) return;
                    received(buffer.AsSpan(0, count));
                }
            }
        }
        catch (Exception e) when (IsEnd(e)) { }
        lock (telling)
            if (!closed) ended(end);
        Close();
    }

    async Task SendAll()
    {
        try
        {
            await foreach (var bytes in outgoing.Reader.ReadAllAsync())
            {
                for (int sent = 0; sent < bytes.Length;) sent += await socket.SendAsync(bytes.AsMemory(sent), farewell.Token);
                Interlocked.Add(ref backlog, -bytes.Length);
            }
            socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception e) when (IsEnd(e)) { }
        socket.Dispose();
    }

    /// <summary>Whether an exception only means that the connection has ended. If the other end has reset the connection, that is noted here, because
    /// either the reading or the writing learns of the reset, but not both.</summary>
    bool IsEnd(Exception e)
    {
        if (e is SocketException { SocketErrorCode: SocketError.ConnectionReset }) end = LinkEnd.Reset;
        return e is SocketException or ObjectDisposedException or OperationCanceledException;
    }
}
