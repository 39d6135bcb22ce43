namespace Realm;

/// <param name="Limit">How often a player may do the activity in a day; 0 for any number.</param>
/// <param name="Liveness">The points of liveness for each time, and at most in a day.</param>
/// <param name="Counter">The day counters in which the client reads how often the activity was done, if it doesn't use the reported counts.</param>
[Table("richang")]
sealed record ActivityRow(int Id, [Column("ChildType")] int Kind, int Level, [Column("Num")] int Limit,
    [Column("Activity")] int[] Liveness, [Column("Time")] string Hours, int[] Week, DayCounter[] Counter = null!)
{
    /// <summary>In the table, Sunday is day 7.</summary>
    public bool IsOn(DayOfWeek day) => Week.Contains(day == DayOfWeek.Sunday ? 7 : (int)day);
}

[Table("richanghuoyue")]
sealed record LivenessAwardRow([Column("Huoyue")] int Points, Goods Award);

/// <summary>Counts the daily activities that features finish, and pays the liveness that they bring.</summary>
static class Activities
{
    const Result TooLittleLiveness = (Result)(-99990370);
    /// <summary>The kind of activities that share one counter of the client, and the kinds for which the client must be told how often they can still
    /// be joined.</summary>
    const int Solo = 1;
    static readonly int[] reportedKinds = [Solo, 2, 3, 6, 7, 8, 17, 20];

    static readonly Counter done = Counter.Daily("activity.done"), liveness = Counter.Daily("activity.liveness"),
        claimed = Counter.Daily("activity.award");

    public static int TimesDone(Player player, int activity) => player.Counters[done.For(activity)];
    public static int TimesDone(Server server, Role role, int activity) => new Counters(server, role)[done.For(activity)];

    /// <summary>Why the player cannot begin an activity now; null if he can.</summary>
    public static Result? Refusal(Player player, int activity) =>
        player.Server.Row<ActivityRow>(activity) is not { } row ? Result.Invalid
        : player.Level < row.Level ? Result.LevelTooLow
        : row.Hours != "0" && !Schedule.Covers($"[*][*][*][*][{row.Hours}]", player.Server.Clock) ? Result.NotOpen
        : row.Limit > 0 && TimesDone(player, activity) >= row.Limit ? Result.LimitReached
        : player.Whereabouts;

    [OnFinish]
    public static void Count(Player player, Deed deed, int id)
    {
        if (deed == Deed.Activity) ChangeCount(player, id, 1);
    }

    /// <summary>Removes one time from today's count of an activity, as if the player had not done it then.</summary>
    public static void TakeBack(Player player, int id)
    {
        ChangeCount(player, id, -1);
        Retrieval.TakeBack(player, id);
    }

    static void ChangeCount(Player player, int id, int change)
    {
        if (player.Server.Row<ActivityRow>(id) is not { Liveness: [var each, var most] } row) return;
        int times = player.Counters.Add(done.For(id), change), before = Math.Min(times, times - change);
        foreach (var counter in row.Kind == Solo ? [DayCounter.SoloActivity] : row.Counter) player.Counters.Add(counter, change);
        player.Counters.Add(liveness, change * Math.Clamp(most - before * each, 0, each));
        TellChanges(player);
    }

    [OnNewDay]
    public static void BeginDay(Player player)
    {
        TellLiveness(player);
        TellChanges(player);
    }

    [Performs(ActivityActions.AskCounts)]
    public static Result AskCounts(Player player, uint first, uint second) => TellChanges(player);

    [Answers(eC2GType.C2G_AskActiveInfoReq)]
    public static Result AskLiveness(Player player, ref FrameReader r) => TellLiveness(player);

    [Answers(eC2GType.C2G_AskActiveAwardReq)]
    public static Result ClaimAward(Player player, ref FrameReader r)
    {
        int step = r.I32();
        if (player.Server.Row<LivenessAwardRow>(step) is not { } row) return Result.Invalid;
        if (player.Counters[liveness] < row.Points) return TooLittleLiveness;
        if (player.Claim(claimed.For(step), [row.Award]) is { Refused: true } refusal) return refusal;
        player.Send(new FrameWriter(eG2CType.G2C_NotifyActiveAwardResult).I32(0).U16(ClaimedMask(player)));
        return TellChanges(player);
    }

    static Result TellLiveness(Player player)
    {
        player.Send(new FrameWriter(eG2CType.G2C_NotifyActiveInfoResult).U16((ushort)player.Counters[liveness]).U16(ClaimedMask(player)));
        return Result.Answered;
    }

    /// <summary>The liveness comes last, because its message makes the main window look at the red dot of the activities.</summary>
    public static Result TellChanges(Player player)
    {
        var counts = player.Server.Rows<ActivityRow>().Where(row => row.Limit > 0 && reportedKinds.Contains(row.Kind))
            .Select(row => $"{row.Id},{JoinsLeft(player, row)}");
        player.Send(ScriptMessages.Of(ScriptType.TellTimesLeft, text: string.Join(';', counts)));
        var points = player.Server.Rows<ActivityRow>().Select(row => $"{row.Id},{Math.Min(TimesDone(player, row.Id) * row.Liveness[0], row.Liveness[1])}");
        player.Send(ScriptMessages.Of(ScriptType.TellActivityPoints, text: string.Join(';', points)));
        player.Send(new FrameWriter(eG2CType.G2C_NotifyActiveValueUpdate).U16((ushort)player.Counters[liveness]));
        return Result.Answered;
    }

    static int JoinsLeft(Player player, ActivityRow row) =>
        !row.IsOn(player.Server.Clock.DayOfWeek) ? 0
        : row.Id == GoblinRules.Activity ? GoblinEntries.Left(player)
        : Math.Max(row.Limit - TimesDone(player, row.Id), 0);

    static ushort ClaimedMask(Player player) =>
        (ushort)Enumerable.Range(1, ActivityRules.LivenessAwards).Sum(step => player.Counters.Has(claimed.For(step)) ? 1 << step - 1 : 0);
}
