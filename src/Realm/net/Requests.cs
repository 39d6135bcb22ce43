using System.Reflection;

namespace Realm;

/// <summary>
/// Marks the method that answers a request. It stands beside the feature that it belongs to. A method that takes a <see cref="Player"/> is
/// called only for players in the world, one that takes a <see cref="Session"/> also before:
/// <code>
/// static class BagRequests
/// {
///     [Answers(eC2GType.ToGSFromGC_GCExtendPackageReq)]
///     public static Result Extend(Player player, ref FrameReader r)
///     {
///         ushort places = r.U16();
///         if (player.Pay(Money.Diamonds(places * Price)) is { Refused: true } refusal) return refusal;
///         player.Role.Bag.Size += places;
///         player.Send(BagMessages.Size(player.Role));
///         return Result.Answered;
///     }
/// }
/// </code>
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class AnswersAttribute(eC2GType request) : Attribute
{
    public eC2GType Request => request;
    /// <summary>The number of bytes at the end of the request that mean nothing to the realm.</summary>
    public int Skips { get; init; }
}

delegate Result Answer<in T>(T asker, ref FrameReader r);

/// <summary>Finds the methods that answer requests in all features, and calls them.</summary>
static class Requests
{
    static readonly Dictionary<ushort, Answer<Session>> bySession = [];
    static readonly Dictionary<ushort, Answer<Player>> byPlayer = [];

    static Requests()
    {
        foreach (var (mark, method) in Marked.Methods<AnswersAttribute>()) Add(mark, method);
    }

    public static Result Answer(Session session, byte[] frame)
    {
        ushort id = Frame.Id(frame);
        var r = new FrameReader(frame);
        r.Skip(Frame.HeadSize);
        // A few numbers stand for one request before the player has entered the world and for another one while he plays.
        if (session.Player is { } player && byPlayer.TryGetValue(id, out var answer)) return answer(player, ref r);
        if (bySession.TryGetValue(id, out var open)) return open(session, ref r);
        session.Server.Service<ClientFaultLog>().Write($"nobody answers request {(eC2GType)id}");
        return Result.Answered;
    }

    static void Add(AnswersAttribute mark, MethodInfo method)
    {
        if (method.GetParameters()[0].ParameterType == typeof(Player)) byPlayer.Add((ushort)mark.Request, ReadWhole<Player>(mark, method));
        else bySession.Add((ushort)mark.Request, ReadWhole<Session>(mark, method));
    }

    static Answer<T> ReadWhole<T>(AnswersAttribute mark, MethodInfo method)
    {
        var answer = method.CreateDelegate<Answer<T>>();
        return (T asker, ref FrameReader r) =>
        {
            var result = answer(asker, ref r);
            if (r.Short) Frame.TellOfMismatch?.Invoke($"the realm reads more of {mark.Request} than the client has sent");
            // A method that refuses a request need not read all of it.
            if (r.Left > mark.Skips && result is Result.Answered or >= Result.Done)
                Frame.TellOfMismatch?.Invoke($"the realm leaves {r.Left - mark.Skips} bytes of {mark.Request} unread");
            return result;
        };
    }
}
