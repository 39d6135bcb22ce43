namespace Realm;

/// <summary>The hermit of the forest lets a player fight through the crystal cave alone. Its chest is full once a day.</summary>
sealed class CaveTrial(Server server, Map map) : RoomInstance(server, map)
{
    public const uint MapId = 200100011;
    const int Hermit = 10000032, Spirit = 10000091, Seconds = 900;

    static readonly Counter chests = Counter.Daily("cavetrial.chests");

    [Performs(20000971)]
    public static Result Begin(Player player, uint first, uint second)
    {
        if (!player.Alive || player.Server.Maps[MapId] is not { } map) return Result.Invalid;
        if (!player.IsNearNpc(Hermit)) return Result.TooFar;
        if (player.Level < map.Level) return Result.LevelTooLow;
        player.Send(ScriptMessages.EndTalk());
        new CaveTrial(player.Server, map) { Owner = player.Role.Id, TimeLimit = Seconds, SecondsAfterResult = 20 }.Enter(player);
        return Result.Answered;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (Server.Row<NpcRow>(Spirit) is not { } row) return;
        var spirit = new PlacedNpc(Spirit, row.Cell.X, row.Cell.Z);
        Add(spirit);
        Every(1, () =>
        {
            if (IsFighting) Remove(spirit);
            return !IsFighting;
        });
    }

    protected override IEnumerable<Goods> ChestFor(Player player) => player.Counters[chests] <= 1 ? base.ChestFor(player) : [];

    protected override void OnRoomCleared(int index)
    {
        if (index < Rooms.Count - 1) return;
        foreach (var player in Players)
        {
            player.Counters.Add(chests);
            player.Finish(Deed.Dungeon, (int)MapId);
        }
    }
}
