namespace Realm;

/// <summary>What a couple does together each day to earn love: the bridesmaid's errands, and one fight beyond the magpie bridge.</summary>
static class CoupleActivities
{
    const TaskType Errands = TaskType.TaskType_Merry;
    const int ErrandsOfDay = 3, InstanceSeconds = 600;

    /// <summary>How many errands were taken today. They count when they are taken, so that giving one up gains nothing.</summary>
    static readonly Counter taken = Counter.Daily("couple.errands");

    [OnEnter, OnNewDay]
    public static void Tell(Player player) =>
        player.Send(ScriptMessages.Of(ScriptType.OpenCoupleDungeon, player.Counters.Has(DayFlag.CoupleDungeon) ? 0u : 1u));

    /// <summary>Gives the player an errand. His spouse gets the same one, if he can still take one today.</summary>
    [HandsOut(Errands)]
    public static Result TakeErrand(Player player, uint id)
    {
        if (player.SpouseBeside is not { } spouse) return Marriages.NotTogether;
        if (!player.IsNearNpc(MarriageRules.Bridesmaid)) return Result.TooFar;
        if (player.Tasks.OfLine(Errands) is not null) return TaskRequests.AlreadyHeld;
        if (player.Counters[taken] >= ErrandsOfDay) return Result.LimitReached;
        TaskRow[] all = [.. Story.Line(player, Errands)];
        var errand = all[(player.Server.Today.DayNumber * ErrandsOfDay + player.Counters[taken]) % all.Length];
        foreach (var one in (Player[])[player, spouse])
        {
            if (one.Resident is not null || one.Tasks.OfLine(Errands) is not null || one.Counters[taken] >= ErrandsOfDay) continue;
            one.Counters.Add(taken);
            one.Tasks.Start(errand);
        }
        return Result.Done;
    }

    [Performs(SocialActions.CrossBridge)]
    public static Result CrossBridge(Player player, uint first, uint second)
    {
        var server = player.Server;
        if (player.SpouseBeside is not { } spouse) return Marriages.NotTogether;
        if (!player.IsNearNpc(MarriageRules.BridgeKeeper)) return Result.TooFar;
        if (!player.LeadsTeam) return TeamRequests.NotLeader;
        Player[] both = [player, spouse];
        if ((player.Hindrance ?? spouse.Hindrance) is { } hindrance) return hindrance;
        if (both.Any(one => one.Counters.Has(DayFlag.CoupleDungeon))) return Result.LimitReached;
        var room = server.Rows<RoomRow>().Where(room => room.MapId == MapIds.CoupleInstance)
            .MinBy(room => Math.Abs(Spots.At(server, room.Boss, 0, 0).Level - (player.Level + spouse.Level) / 2));
        if (room is null || server.Maps[MapIds.CoupleInstance] is not { } map) return Result.NotOpen;
        player.Send(ScriptMessages.EndTalk());
        var fight = new SingleRoom(server, map, room, NoteVictory)
        { Owner = player.Role.Id, TimeLimit = InstanceSeconds, SecondsAfterResult = 20 };
        foreach (var one in both) fight.Enter(one);
        return Result.Answered;
    }

    /// <summary>Counts the couple's fight for today. Only a victory uses up the day's turn.</summary>
    static void NoteVictory(Player player)
    {
        player.CountVictory(DayFlag.CoupleDungeon);
        Tell(player);
    }
}
