namespace Realm;

/// <summary>Two boatmen row players between the city and the lake of the meadow. The one of the city also sails farther.</summary>
static class Ferry
{
    const int Ferryman = 10000012, Angler = 10001084;

    [Performs(20000951)]
    public static Result ToMeadow(Player player, uint first, uint second) => Row(player, Ferryman, Angler);

    [Performs(20000952)]
    public static Result ToCity(Player player, uint first, uint second) => Row(player, Angler, Ferryman);

    [Performs(20000953)]
    public static Result AskWhereTo(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Ferryman)) return Result.TooFar;
        player.Send(ScriptMessages.EndTalk());
        player.Send(ScriptMessages.Question("渡口", "今日顺风，船已备好。客官想在哪里上岸？", ("苍梧林", 20000954), ("碧篁溪", 20000955), ("丹枫岭", 20000956)));
        return Result.Answered;
    }

    [Performs(20000954)]
    public static Result ToForest(Player player, uint first, uint second) => Sail(player, 100000020);

    [Performs(20000955)]
    public static Result ToBamboo(Player player, uint first, uint second) => Sail(player, 100000071);

    [Performs(20000956)]
    public static Result ToAutumn(Player player, uint first, uint second) => Sail(player, 100000072);

    static Result Sail(Player player, uint map) => Row(player, Ferryman, player.Server.Maps.EntranceOf(map));

    /// <summary>To the place where one talks to the other.</summary>
    static Result Row(Player player, int from, int to) => Row(player, from, Npcs.PlaceBefore(player.Server, to));

    static Result Row(Player player, int from, Place? to) =>
        player.IsEscorting ? Escorts.IsUnderWay
        : player.Alive && Npcs.PlaceBefore(player.Server, from) is { } pier && to is { } shore
            ? SceneRequests.Take(player, new(pier.Map, pier.X, pier.Z, shore)) : Result.Invalid;
}
