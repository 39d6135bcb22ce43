/*
 * Each end holds the other, so Send runs the receiver's callback on the sender's thread. Whatever
 * arrives before Listen, bytes or an ending, is kept until Listen passes it on. Closing one end
 * finishes the other.
 */
namespace Rules;

/// <summary>A connection within one process: what one end sends reaches the other end at once.</summary>
public sealed class MemoryLink : Link
{
    readonly Queue<byte[]> early = [];
    MemoryLink other = null!;
    Received? received;
    Action<LinkEnd>? ended;
    LinkEnd? end;
    bool closed;

    MemoryLink() { }

    public override bool Open => !closed;

    public static (MemoryLink, MemoryLink) Pair()
    {
        MemoryLink a = new(), b = new() { other = a };
        a.other = b;
        return (a, b);
    }

    public override void Send(byte[] bytes)
    {
        if (!closed) other.Take(bytes);
    }

    public override void Listen(Received received, Action<LinkEnd> ended)
    {
        (this.received, this.ended) = (received, ended);
        while (!closed && early.TryDequeue(out var bytes)) received(bytes);
        // An ending that came before Listen is reported only now, after the stored bytes.
        if (end is { } how) Finish(how);
    }

    public override void Close() => Leave(LinkEnd.Closed);

    /// <summary>Ends the connection as if this end had crashed.</summary>
    public void Reset() => Leave(LinkEnd.Reset);

    void Leave(LinkEnd how)
    {
        if (closed) return;
        // Set before the other end is told, so that a Close from its callback finds this end
        // closed and stops.
        closed = true;
        other.Finish(how);
    }

    void Take(byte[] bytes)
    {
        if (closed) return;
        if (received is null) early.Enqueue(bytes);
        else received(bytes);
    }

    void Finish(LinkEnd how)
    {
        if (closed) return;
        end = how;
        if (ended is null) return;
        ended(how);
        closed = true;
    }
}
