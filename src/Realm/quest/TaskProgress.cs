namespace Realm;

/// <summary>Counts what happens in the world for the players' tasks, in all lines.</summary>
static class TaskProgress
{
    /// <summary>Within how many cells of a rare monster its death counts for all players, also for those who had no part in it.</summary>
    const int SharedWithin = 10;

    [OnKill]
    public static void CountKill(Kill kill)
    {
        if (kill.Victim is not Monster monster) return;
        // Monsters that do not return count as rare too, as nobody could wait for another one.
        bool rare = monster.IsElite || double.IsPositiveInfinity(monster.Spot.Back);
        foreach (var player in kill.Instance.Players.ToArray())
            if (kill.Victor?.SharersOf(monster).Contains(player) == true || rare && player.Alive && MapInstance.Distance(player, monster) <= SharedWithin)
                player.Tasks.CountKill(monster.Spot.Kind);
    }

    [OnFinish]
    public static void CountDeed(Player player, Deed deed, int id)
    {
        if (player.Resident is not null) return;
        foreach (var task in player.Tasks.Held.Where(task => task.Counts(deed, id))) player.Tasks.Advance(task);
    }

    [OnLevelUp]
    public static void CountLevel(Player player, int before)
    {
        if (player.Resident is not null) return;
        foreach (var task in player.Tasks.Held.Where(task => task.Goal == eTaskFinish.levelUp))
            // The client's tracker shows the player's level, but is redrawn only when the state of a task arrives.
            if (player.Tasks.HasReachedLevel(task)) player.Tasks.Complete(task);
            else player.Tasks.Tell(task);
    }

    [OnEnter]
    public static void StartClock(Player player)
    {
        if (player.Resident is null) player.Every(1, () => Tick(player));
    }

    static void Tick(Player player)
    {
        foreach (var task in player.Tasks.Held)
        {
            if (player.Tasks.State.Held.GetValueOrDefault(task.Id) is not { } held) continue;
            if (held.Deadline != 0 && held.Deadline <= player.Server.UnixTime) player.Tasks.Drop(task, TaskEnd.Expired);
            else if (task.Goal == eTaskFinish.guaji && player.Alive && player.IsNearNpc(task.Receiver)) Stay(player, task, held);
        }
    }

    /// <summary>Counts one second of a task with a time limit. The task pays for each round that the player stays with its NPC.</summary>
    static void Stay(Player player, TaskRow task, HeldTask held)
    {
        if (++held.Seconds < task.RoundSeconds) return;
        held.Seconds = 0;
        if (++held.Rounds >= task.Count) player.Tasks.Reward(task);
        else
        {
            player.Tasks.Tell(task);
            player.Grant(task.Reward(player.Role));
        }
    }
}
