/*
 * Sends the ids of the tales that a player has finished today, and starts a run of one that is not
 * among them. Both requests look up a daily counter by the map's id, and NoteVictory hands on the
 * same counter after a won run, so all must build it alike.
 */
namespace Realm;

/// <summary>A dungeon that tells one of the storyteller's tales. A player can do each of them once a day.</summary>
sealed class PlotRun(Server server, Map map) : GradedRun(server, map)
{
    public const int Storyteller = 10000131;
    const int MapKind = 6;
    /// <summary>
    /// A family of counters: for map 7, For gives "plot.finished.7", which reads 0 again on the
    /// next day.
    /// </summary>
    static readonly Counter finished = Counter.Daily("plot.finished");

    [Performs(DungeonActions.ShowPlots)]
    public static Result List(Player player, uint first, uint second)
    {
        var done = player.Server.Rows<DungeonRow>().Where(row => row.Kind == MapKind && player.Counters.Has(finished.For(row.Id)));
        player.Send(ScriptMessages.Of(ScriptType.ShowPlots, text: string.Join(',', done.Select(row => row.Id))));
        return Result.Answered;
    }

    [Performs(DungeonActions.EnterPlot)]
    public static Result Begin(Player player, uint id, uint second)
    {
        // Playable gives null for a map without rooms, so such a tale is refused before a run is
        // made.
        if (player.Server.Row<DungeonRow>(id)?.Kind != MapKind || Playable(player.Server, id) is not { } map) return Result.Invalid;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (!player.IsNearNpc(Storyteller)) return Result.TooFar;
        if (player.Level < map.Level) return Result.LevelTooLow;
        if (player.Counters.Has(finished.For(id))) return Result.LimitReached;
        new PlotRun(player.Server, map) { Owner = player.Role.Id, SecondsAfterResult = 90 }.Enter(player);
        return Result.Answered;
    }

    protected override bool BeginsFight => true;

    protected override void NoteVictory(Player player) => player.CountVictory(finished.For(Map.Id));
}
