using System.Net;

namespace Rules;

public enum LinkEnd { Closed, Reset }

/// <summary>
/// One end of a connection that carries bytes in order. The calls of <see cref="Listen"/> come from any thread, but
/// never two at a time, and none after <see cref="Close"/> of this end.
/// </summary>
public abstract class Link
{
    public abstract bool Open { get; }

    /// <summary>The address of the other end; null within one process.</summary>
    public IPAddress? Peer { get; protected init; }

    /// <summary>Never waits for the other end.</summary>
    public abstract void Send(byte[] bytes);

    /// <summary>Bytes that came before are told first. <paramref name="ended"/>: the other end is gone.</summary>
    public abstract void Listen(Received received, Action<LinkEnd> ended);
    public abstract void Close();

    public delegate void Received(ReadOnlySpan<byte> bytes);
}
