namespace Showcase;

/// <summary>The client's end of a connection that can fail at the worst moment: after a request has arrived, and before its answer comes.</summary>
sealed class FailingLink(Link inner) : Link
{
    Action<LinkEnd>? ended;

    public bool FailsAtNextRequest { get; set; }
    public bool HasFailed { get; private set; }
    public override bool Open => inner.Open;

    public override void Send(byte[] bytes)
    {
        if (HasFailed) return;
        HasFailed = FailsAtNextRequest;
        inner.Send(bytes);
    }

    public override void Listen(Received received, Action<LinkEnd> ended)
    {
        this.ended = ended;
        inner.Listen(bytes =>
        {
            if (!HasFailed) received(bytes);
        }, ended);
    }

    public override void Close() => inner.Close();

    /// <summary>Breaks the connection, and tells both ends.</summary>
    public void Break()
    {
        ended!(LinkEnd.Reset);
        inner.Close();
    }
}
