using System.Numerics;
using Realm;

namespace Showcase;

/// <summary>The client's end of a connection. Keeps all requests that were sent.</summary>
sealed class RequestLog(Link inner) : Link
{
    readonly FrameCutter cutter = new(packed: true);

    /// <summary>The requests in their order, each with its content as one large number.</summary>
    public List<(eC2GType Id, BigInteger Content)> Requests { get; } = [];
    public override bool Open => inner.Open;

    public override void Send(byte[] bytes)
    {
        foreach (byte[] frame in cutter.Cut(bytes))
            Requests.Add(((eC2GType)Rules.Frame.Id(frame), new(frame.AsSpan(Rules.Frame.HeadSize), isUnsigned: true)));
        inner.Send(bytes);
    }

    public override void Listen(Received received, Action<LinkEnd> ended) => inner.Listen(received, ended);
    public override void Close() => inner.Close();
}
