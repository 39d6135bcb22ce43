using System.Reflection;

namespace Realm;

/// <summary>
/// Marks the method that performs a numbered action. Clients send most requests from menus and activity windows as such
/// actions:
/// <code>
/// [Performs(ShopActions.ExchangeCurrency)]
/// public static Result Exchange(Player player, uint count, uint currency) { … }
/// </code>
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
sealed class PerformsAttribute(uint action) : Attribute
{
    public uint Action => action;
}

delegate Result Performance(Player player, uint first, uint second);

/// <summary>The signatures for the few actions that need three or four numbers.</summary>
delegate Result LongPerformance(Player player, uint first, uint second, uint third);

delegate Result FullPerformance(Player player, uint first, uint second, uint third, uint fourth);

static class Actions
{
    static readonly Dictionary<uint, FullPerformance> all =
        Marked.Methods<PerformsAttribute>().ToDictionary(found => found.Mark.Action, found => Bind(found.Method));

    [Answers(eC2GType.C2G_GCAction)]
    public static Result Perform(Player player, ref FrameReader r)
    {
        uint action = r.U32(), first = r.U32(), second = r.U32(), third = r.U32(), fourth = r.U32();
        if (all.TryGetValue(action, out var perform)) return perform(player, first, second, third, fourth);
        if (player.Server.Maps.WayOf(action) is { } way) return SceneRequests.Take(player, way);
        if (TokenShop.TokenOf(player.Server, action) is { } token) return TokenShop.Open(player, token);
        player.Server.Service<ClientFaultLog>().Write($"nobody performs action {action}");
        return Result.Answered;
    }

    static FullPerformance Bind(MethodInfo method)
    {
        if (method.GetParameters().Length == 5) return Marked.Bind<FullPerformance>(method);
        if (method.GetParameters().Length == 4)
        {
            var withThree = Marked.Bind<LongPerformance>(method);
            return (player, first, second, third, _) => withThree(player, first, second, third);
        }
        var perform = Marked.Bind<Performance>(method);
        return (player, first, second, _, _) => perform(player, first, second);
    }
}
