using System.Net;

namespace Rules;

public enum LinkEnd { Closed, Reset }

/// <summary>One end of a connection that carries bytes in order. The callbacks of <see cref="Listen"/> may be called on any thread, but never two at
/// a time, and never after this end has called <see cref="Close"/>.</summary>
public abstract class Link
{
    public abstract bool Open { get; }

    /// <summary>The address of the other end; null if both ends are in one process.</summary>
    public IPAddress? Peer { get; protected init; }

    /// <summary>Sends bytes, without waiting for the other end.</summary>
    public abstract void Send(byte[] bytes);

    /// <summary>Begins to receive, with the bytes that have already arrived. <paramref name="ended"/> is called when the other end is gone.</summary>
    public abstract void Listen(Received received, Action<LinkEnd> ended);
    public abstract void Close();

    public delegate void Received(ReadOnlySpan<byte> bytes);
}
