/*
 * Runs the cave fight for one player or for a team. Begin and BeginAsTeam check the conditions,
 * create the instance and let the players enter; the activity given to the constructor decides
 * whose daily count applies. Clearing the last room counts a victory under that activity, and the
 * same count decides about the notice on entry and the contents of the chest.
 */
namespace Realm;

/// <summary>A fight through the crystal cave. The hermit of the forest lets a player go there alone, and a leader can take his team there. For each
/// of the two ways there is one full chest a day.</summary>
sealed class CaveTrial(Server server, Map map, int activity = CaveTrial.Alone) : RoomInstance(server, map)
{
    public const uint MapId = 200100011;
    const int Hermit = 10000032, Spirit = 10000091, Seconds = 900;
    /// <summary>The daily activities of the two ways: their rows in the table.</summary>
    const int Alone = 6, AsTeam = 1;

    protected override bool ReunitesTeam => activity == AsTeam;

    [Performs(SceneActions.TryCave)]
    public static Result Begin(Player player, uint first, uint second)
    {
        if (!player.Alive || player.Server.Maps[MapId] is not { } map) return Result.Invalid;
        if (!player.IsNearNpc(Hermit)) return Result.TooFar;
        if (player.Level < map.Level) return Result.LevelTooLow;
        player.Send(ScriptMessages.EndTalk());
        new CaveTrial(player.Server, map) { Owner = player.Role.Id, TimeLimit = Seconds, SecondsAfterResult = 20 }.Enter(player);
        return Result.Answered;
    }

    [Performs(SceneActions.TryCaveAsTeam)]
    public static Result BeginAsTeam(Player player, uint first, uint second)
    {
        if (Exorcism.TeamLedBy(player) is not [_, ..] team || player.Server.Maps[MapId] is not { } map) return Result.NotAllowed;
        if ((player.Hindrance ?? Activities.Refusal(player, AsTeam)) is { } refusal) return refusal;
        // One member below the level stops the whole team, while a member with a hindrance is
        // merely left out below.
        if (team.Any(member => member.Level < map.Level)) return Result.LevelTooLow;
        var trial = new CaveTrial(player.Server, map, AsTeam) { Owner = player.Role.Id, TimeLimit = Seconds, SecondsAfterResult = 20 };
        foreach (var member in team.Where(member => member.Hindrance is null).ToArray()) trial.Enter(member);
        player.Team?.GiveUpLeftRuns();
        return Result.Answered;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        if (Server.Row<NpcRow>(Spirit) is not { } row) return;
        var spirit = new PlacedNpc(Spirit, row.Cell.X, row.Cell.Z);
        Add(spirit);
        // The spirit stands there only until the fighting begins. The call that removes it also
        // returns false, which ends the repetition.
        Every(1, () =>
        {
            if (IsFighting) Remove(spirit);
            return !IsFighting;
        });
    }

    protected override bool HasTurn(Player player) => Activities.TimesDone(player, activity) == 0;

    protected override void OnEntered(Player player)
    {
        // Once there is an ending, this run's own victory may already be counted, so the notice
        // would mislead a player who enters then.
        if (Ending is null && !HasTurn(player)) player.Send(ScriptMessages.Notice("cave_no_chest"));
    }

    /// <summary>
    /// The limit is 1 and not 0 because OnRoomCleared may already have counted this victory. A
    /// first win raises the count from 0 to 1 and still fills the chest; a second makes it 2 and
    /// leaves it empty.
    /// </summary>
    protected override IEnumerable<Goods> ChestFor(Player player) => Activities.TimesDone(player, activity) <= 1 ? base.ChestFor(player) : [];

    protected override void OnRoomCleared(int index)
    {
        // Indices start at 0, so with four rooms only index 3 gets past this line.
        if (index < Rooms.Count - 1) return;
        foreach (var player in Participants)
        {
            player.CountVictory(activity: activity);
            player.Finish(Deed.Dungeon, (int)MapId);
        }
    }
}
