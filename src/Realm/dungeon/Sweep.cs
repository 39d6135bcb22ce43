namespace Realm;

/// <summary>A player's sweeps of one gate: runs without a fight, one after the other. Each is paid when it ends. A log-out stops them.</summary>
sealed class Sweep(Player player)
{
    const Result BeingSweeping = (Result)(-99999870), NotBeginSweep = (Result)(-99999869);
    /// <summary>Each level takes at least this many sweeps. Otherwise a full store of energy would carry the player past the whole story.</summary>
    const int LeastForALevel = 20;

    uint map;
    int left;
    double endsAt;
    /// <summary>The number of the present series of sweeps. A timer whose number differs belongs to an earlier series, and stops.</summary>
    int runs;

    [Answers(eC2GType.C2G_AskBeginSweep)]
    public static Result Begin(Player player, ref FrameReader r)
    {
        var (map, count, sweep) = (r.U32(), r.U8(), player.Transient<Sweep>());
        if (count == 0 || !Gates.HasPassed(player.Role, map)) return Result.Invalid;
        if (player.Level < GateRules.SweepLevel) return Result.LevelTooLow;
        if (sweep.left > 0) return BeingSweeping;
        if (player.CanExchange([Energy.Of(count * GateRules.EnergyPerRun)], []) is { Refused: true } refusal) return refusal;
        sweep.Start(map, count);
        return Result.Done;
    }

    /// <summary>The sweeps that were still to be done when the player logged out.</summary>
    sealed class Missed
    {
        public int Count { get; set; }
    }

    [OnLeave]
    public static void NoteMissed(Player player) => player.Role.Limit<Missed>().Count = player.Transient<Sweep>().left;

    [OnEnter]
    public static void TellMissed(Player player)
    {
        var missed = player.Role.Limit<Missed>();
        if (missed.Count > 0) player.Send(ScriptMessages.Notice($"您离线后扫荡已停止，余下{missed.Count}次没有进行，未耗体力"));
        missed.Count = 0;
    }

    [Answers(eC2GType.C2G_AskStopSweep)]
    public static Result Stop(Player player, ref FrameReader r)
    {
        player.Transient<Sweep>().left = 0;
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskAccelerateSweep, Skips = 4)]
    public static Result Accelerate(Player player, ref FrameReader r)
    {
        var sweep = player.Transient<Sweep>();
        if (sweep.left == 0) return NotBeginSweep;
        var (asked, seconds) = (sweep.left, (int)Math.Max(sweep.endsAt - player.Server.Timers.Now, 0));
        if (player.CanExchange([PriceOf(seconds)], []) is { Refused: true } refusal) return refusal;
        int done = 0;
        while (sweep.left > 0 && sweep.SweepOnce()) done++;
        // A full bag may have ended the sweeps early, so only those that were done are paid.
        player.Pay(PriceOf(seconds * done / asked));
        return Result.Answered;

        static Goods PriceOf(int seconds) => Money.Diamonds(GateRules.PriceOfHaste(seconds));
    }

    void Start(uint gate, int count)
    {
        const double shortest = 0.1;
        double seconds = Math.Max(player.Vip.SweepSeconds, shortest);
        int run = ++runs;
        (map, left, endsAt) = (gate, count, player.Server.Timers.Now + count * seconds);
        player.Server.Timers.Every(seconds, () =>
        {
            if (run != runs || left == 0 || !player.IsOnline) return false;
            SweepOnce();
            return true;
        });
    }

    /// <summary>Does one sweep: gives the player the contents of the chest and the experience of the monsters. If he lacks room in the bag or energy,
    /// it returns false and ends the sweeps.</summary>
    bool SweepOnce()
    {
        var rooms = player.Server.Rows<RoomRow>().Where(room => room.MapId == map).OrderBy(room => room.Id).ToList();
        var chest = rooms[^1].Chest;
        int CountOf(Goods kind) => chest.Where(goods => goods.Item == kind.Item).Sum(goods => goods.Count);
        int experience = CountOf(Money.Experience(1)) + rooms.Sum(ExperienceOf);
        if (player.Role.ExpOfLevel(player.Server.Tables) is > 0 and var needed) experience = (int)Math.Min((ulong)experience, needed / LeastForALevel);
        Goods[] items = [.. chest.Where(RunResults.IsItem)];
        var outcome = player.Exchange([Energy.Of(GateRules.EnergyPerRun)], [Money.Experience(experience), .. items]);
        if (outcome.Refused)
        {
            left = 0;
            var reason = (Result)outcome == Result.BagFull ? eStopSweep.eBagFull : eStopSweep.eLackEngery;
            player.Send(ScriptMessages.Of(ScriptType.StopSweep, (uint)reason));
            player.Send(ResultMessage.Of(eC2GType.C2G_AskStopSweep, outcome));
            return false;
        }
        left--;
        player.Finish(Deed.Dungeon, (int)map);
        // The gold is given last and by itself, as the client shows the last change of the purse as the sweep's gold.
        player.Give(Money.Gold(CountOf(Money.Gold(1))));
        var message = new FrameWriter(eG2CType.GSNotifySweepResult).U16((ushort)(items.Length + 1)).U32(0).I32(experience);
        foreach (var item in items) message.U32(item.Item).I32(item.Count);
        player.Send(message);
        return true;
    }

    int ExperienceOf(RoomRow room) => room.Waves.SelectMany(wave => wave.Chunk(2)).Append([(int)room.Boss, 1])
        .Sum(group => (player.Server.Row<MonsterRow>(group[0])?.Exp ?? 0) * group[1]);
}
