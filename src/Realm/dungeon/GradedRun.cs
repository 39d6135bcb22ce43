namespace Realm;

/// <param name="WhichChapter">The chapter to which the gate belongs; 0 for a map that is no gate.</param>
/// <param name="EnterPos">The cell where players arrive, if it is not the map's usual entrance.</param>
[Table("Map")]
sealed record DungeonRow(uint Id, [Column("mapCate")] int Kind = 0, int WhichChapter = 0, GridCell EnterPos = default);

/// <summary>A dungeon of several rooms that ends with the award window, once the player's chest has opened.</summary>
abstract class GradedRun(Server server, Map map) : RoomInstance(server, map)
{
    /// <summary>What each player owned when he first entered this run. It is kept if he loses his connection, as he then comes back into the same
    /// run.</summary>
    readonly Dictionary<Role, RunResults.Belongings> before = [];

    protected int Seconds => (int)SecondsPlayed;

    /// <summary>Returns the map; null if it has no rooms to fight through.</summary>
    public static Map? Playable(Server server, uint id) => server.Rows<RoomRow>().Any(room => room.MapId == id) ? server.Maps[id] : null;

    public static bool IsFree(Player player) => player.Hindrance is null;

    public override Place EntranceFor(Player player) =>
        Server.Row<DungeonRow>(Map.Id)?.EnterPos is { X: > 0 } cell ? PlaceNear(cell.X, cell.Z) : base.EntranceFor(player);

    /// <summary>Called at the victory for each real player who shares in it.</summary>
    protected abstract void NoteVictory(Player player);

    protected override void OnEntered(Player player)
    {
        before.TryAdd(player.Role, RunResults.Belongings.Of(player.Role));
        RunResults.Begin(player, before[player.Role]);
    }

    protected override void OnLeft(Player player)
    {
        base.OnLeft(player);
        player.Grant(RunResults.TurnRest(player));
        if (Ending is not null) TellLifetime(player, 0);
    }

    protected override void OnFinished(Ending ending)
    {
        foreach (var player in Participants)
        {
            TellLifetime(player, SecondsAfterResult);
            if (ending != Realm.Ending.Won) continue;
            NoteVictory(player);
            player.Finish(Deed.Dungeon, (int)Map.Id);
        }
    }

    protected override void OnChestOpened(Player player)
    {
        if (player.Instance == this) RunResults.Show(player, Seconds, player.Revivals > 0, ChestFor(player));
        else RunResults.Grade(player, Map.Id, Seconds, player.Revivals > 0);
    }

    protected override IEnumerable<Goods> ShareOf(Player absent)
    {
        RunResults.Grade(absent, Map.Id, Seconds, absent.Revivals > 0);
        return base.ShareOf(absent).Concat(RunResults.TurnRest(absent));
    }

    public static void TellLifetime(Player player, double seconds) =>
        player.Send(new FrameWriter(eG2CType.ToGCFromGS_GSNotifySceneLifeTime).I32((int)seconds));
}
