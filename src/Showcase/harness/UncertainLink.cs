namespace Showcase;

/// <summary>The client's end of a connection whose network can fail for a while. Messages of that time arrive when the network is back. If one end
/// has closed the connection meanwhile, the other is not told.</summary>
sealed class UncertainLink(Link inner) : Link
{
    readonly Queue<Action> waiting = [];
    bool closed;

    public override bool Open => !closed && inner.Open;

    public bool HasNetwork
    {
        get;
        set
        {
            field = value;
            while (field && waiting.TryDequeue(out var pass)) pass();
        }
    } = true;

    public override void Send(byte[] bytes) => Pass(() => inner.Send(bytes));

    public override void Listen(Received received, Action<LinkEnd> ended) => inner.Listen(bytes =>
    {
        byte[] kept = bytes.ToArray();
        Pass(() => received(kept));
    }, end => Pass(() => ended(end)));

    public override void Close()
    {
        closed = true;
        waiting.Clear();
        if (HasNetwork) inner.Close();
    }

    void Pass(Action action)
    {
        if (closed) return;
        if (HasNetwork) action();
        else waiting.Enqueue(action);
    }
}
