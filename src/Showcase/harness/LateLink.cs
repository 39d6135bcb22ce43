namespace Showcase;

/// <summary>The client's end of a slow connection: requests arrive at once, and answers after a delay.</summary>
sealed class LateLink(Link inner, double delay) : Link
{
    readonly Queue<(double At, Action Tell)> coming = [];

    public double Delay { get; set; } = delay;

    public override bool Open => inner.Open;
    public override void Send(byte[] bytes) => inner.Send(bytes);

    public override void Listen(Received received, Action<LinkEnd> ended) => inner.Listen(bytes =>
    {
        byte[] kept = bytes.ToArray();
        coming.Enqueue((Time.RealNow + Delay, () => received(kept)));
    }, end => coming.Enqueue((Time.RealNow + Delay, () => ended(end))));

    public override void Close()
    {
        coming.Clear();
        inner.Close();
    }

    /// <summary>Delivers the answers that are due. To be called in each frame.</summary>
    public void Deliver()
    {
        while (coming.TryPeek(out var next) && next.At <= Time.RealNow) coming.Dequeue().Tell();
    }
}
