namespace Realm;

/// <summary>Two boatmen row players between the city and the lake of the meadow.</summary>
static class Ferry
{
    const int Ferryman = 10000012, Angler = 10001084;

    [Performs(20000951)]
    public static Result ToMeadow(Player player, uint first, uint second) => Row(player, Ferryman, Angler);

    [Performs(20000952)]
    public static Result ToCity(Player player, uint first, uint second) => Row(player, Angler, Ferryman);

    /// <summary>From where one stands to talk to the one, to the same place before the other.</summary>
    static Result Row(Player player, int from, int to) =>
        player.IsEscorting ? Escorts.IsUnderWay
        : player.Alive && Npcs.PlaceBefore(player.Server, from) is { } pier && Npcs.PlaceBefore(player.Server, to) is { } shore
            ? SceneRequests.Take(player, new(pier.Map, pier.X, pier.Z, shore)) : Result.Invalid;
}
