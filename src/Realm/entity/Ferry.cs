/*
 * Turns each boat action into a boatman to leave from and a shore to land on, which the last Row
 * checks and hands to SceneRequests.Take. Rowing lands before the other boatman, sailing at the
 * entrance of the chosen map. Nothing is kept between the ferryman's question and the choice, so
 * each sailing action is checked on its own.
 */
namespace Realm;

/// <summary>Two boatmen row players between the city and the lake of the meadow. The boatman of the city also sails to other maps.</summary>
static class Ferry
{
    const int Ferryman = 10000012;
    const uint Forest = 100000020, Bamboo = 100000071, Autumn = 100000072;

    [Performs(SceneActions.RowToMeadow)]
    public static Result ToMeadow(Player player, uint first, uint second) => Row(player, Ferryman, LifeSkillRules.Angler);

    [Performs(SceneActions.RowToCity)]
    public static Result ToCity(Player player, uint first, uint second) => Row(player, LifeSkillRules.Angler, Ferryman);

    [Performs(SceneActions.AskFerryman)]
    public static Result AskWhereTo(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Ferryman)) return Result.TooFar;
        player.Send(ScriptMessages.EndTalk());
        // Each choice names an action that a method below performs, so a further destination needs
        // its map, a choice here and such a method.
        player.Send(ScriptMessages.Question("渡口", "今日顺风，船已备好。客官想在哪里上岸？",
            ("苍梧林", SceneActions.SailToForest), ("碧篁溪", SceneActions.SailToBamboo), ("丹枫岭", SceneActions.SailToAutumn)));
        return Result.Answered;
    }

    [Performs(SceneActions.SailToForest)]
    public static Result ToForest(Player player, uint first, uint second) => Sail(player, Forest);

    [Performs(SceneActions.SailToBamboo)]
    public static Result ToBamboo(Player player, uint first, uint second) => Sail(player, Bamboo);

    [Performs(SceneActions.SailToAutumn)]
    public static Result ToAutumn(Player player, uint first, uint second) => Sail(player, Autumn);

    static Result Sail(Player player, uint map) => Row(player, Ferryman, player.Server.Maps.EntranceOf(map));

    /// <summary>Rows the player from one boatman to the place where players talk to the other.</summary>
    static Result Row(Player player, int from, int to) => Row(player, from, Npcs.PlaceBefore(player.Server, to));

    /// <summary>
    /// Escorting is tested first, so it decides the answer even for a dead player. A null pier or
    /// shore gives Invalid, and no request is made.
    /// </summary>
    static Result Row(Player player, int from, Place? to) =>
        player.IsEscorting ? Escorts.IsUnderWay
        : player.Alive && Npcs.PlaceBefore(player.Server, from) is { } pier && to is { } shore
            ? SceneRequests.Take(player, new(pier.Map, pier.X, pier.Z, shore)) : Result.Invalid;
}
