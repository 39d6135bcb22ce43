namespace Realm;

/// <summary>Marks a method <c>Result? (Player, uint map)</c> that is called when a player asks to enter a map. It returns null if its feature has
/// nothing to do with that map.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class EntersAttribute : Attribute;

/// <summary>The requests by which players get from map to map.</summary>
static class SceneRequests
{
    /// <summary>The numbers that clients send instead of a map for "home" and for "the place where everybody begins".</summary>
    const uint Home = 100, Anywhere = 1000;
    /// <summary>How near a player must stand to a passage to take it, in cells.</summary>
    const int Reach = 8;

    static readonly Func<Player, uint, Result?>[] entries =
        [.. Marked.Methods<EntersAttribute>().Select(found => Marked.Bind<Func<Player, uint, Result?>>(found.Method))];

    [Answers(eC2GType.GC_GCReqChangeScenceMount)]
    public static Result HasLoaded(Player player, ref FrameReader r) => Result.Answered;

    /// <summary>Takes the player to the map that he has chosen in a window.</summary>
    [Answers(eC2GType.C2G_EnterScene, Skips = 21)]
    public static Result Choose(Player player, ref FrameReader r)
    {
        uint id = r.U32();
        if (Edicts.IsJailed(player)) return WarRefusal.Jailed;
        foreach (var entry in entries)
            if (entry(player, id) is { } result) return result;
        var maps = player.Server.Maps;
        bool home = id is Home or Anywhere;
        if (maps.EntranceOf(home ? MapIds.City : id) is not { } entrance) return Result.Invalid;
        bool refused = maps[player.Role.Place.Map] is { Closed: true } || maps[id] is { } map && map.Level > player.Role.Level;
        if (!refused || home) return player.Travel(entrance);
        return maps[id]?.Level > player.Level ? Result.LevelTooLow : Result.LeaveFirst;
    }

    /// <summary>Takes the player out of a dungeon.</summary>
    [Performs(SceneActions.LeaveDungeon)]
    public static Result Leave(Player player, uint first, uint second) =>
        Edicts.IsJailed(player) ? WarRefusal.Jailed
        : player.LeavePrivateInstance() ? Result.Answered
        : player.Server.Maps.EntranceOf(MapIds.City) is { } city ? player.Travel(city) : Result.Invalid;

    /// <summary>Takes the player through a passage that the client has built itself. The request names the action of the way behind it.</summary>
    [Performs(SceneActions.PassGate)]
    public static Result Pass(Player player, uint action, uint second) =>
        player.Server.Maps.WayOf(action) is { } way ? Take(player, way) : Result.Invalid;

    /// <summary>Takes the player through a passage. He must stand at it and have the level of the map behind it.</summary>
    public static Result Take(Player player, Way way)
    {
        var at = player.Role.Place;
        // The client may ask twice, and the player is already on the other side then.
        if (at.Map != way.Map) return Result.Answered;
        bool near = Math.Max(Math.Abs(at.X - way.X), Math.Abs(at.Z - way.Z)) <= Reach;
        if (!near) return Result.TooFar;
        if (player.Instance is SiegeField field) return field.Pass(player, way.To);
        if (player.IsEscorting && !Escorts.IsOnRoad(way.To.Map)) return Escorts.IsUnderWay;
        // A player may always go to a map that requires no higher level than the map where he is.
        var maps = player.Server.Maps;
        if (maps[way.To.Map] is not { } map || map.Level <= Math.Max(player.Role.Level, maps[at.Map]?.Level ?? 0)) return player.Travel(way.To);
        return TellTooYoung(player, map);
    }

    public static Result TellTooYoung(Player player, Map map)
    {
        player.Send(ScriptMessages.Notice($"需要达到{map.Level}级才能进入"));
        return Result.Answered;
    }
}
