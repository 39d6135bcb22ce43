namespace Realm;

/// <summary>Marks a method <c>(Player, DayReport)</c> that fills in a feature's own fields of the report.</summary>
sealed class ReportsDayAttribute : ListenerAttribute;

/// <summary>The one message in which the client gets its masks and the daily counts of many features.</summary>
sealed class DayReport
{
    static readonly Action<Player, DayReport>[] reporters = Marked.Methods<ReportsDayAttribute, Action<Player, DayReport>>();

    public string GuildName { get; set; } = "";
    public ushort GuildContributionSpent { get; set; }
    public byte EscortQuality { get; set; }
    public byte EscortLevel { get; set; }
    public byte EscortPath { get; set; }
    public byte EscortRuns { get; set; }
    public byte EscortFreeRefreshes { get; set; }
    public uint EscortEndTime { get; set; }
    public byte EscortTeamRuns { get; set; }
    /// <summary>Nine counts that the client keeps under the names z, yyzf, ts, xk, xk 2, zs, zs 2, dd and dd 2. Only the first two are used: the
    /// battles in the field of glory, and the escorts for the guild.</summary>
    public byte[] EscortsByKind { get; } = new byte[9];
    public byte TreasureMapJoins { get; set; }
    public byte TreasureMapBuys { get; set; }
    public byte DailyTasks { get; set; }
    public ushort Sealings { get; set; }
    public uint ProfessionTasks { get; set; }
    public byte CityWarWorships { get; set; }
    public ushort ServerLevel { get; set; }

    [Answers(eC2GType.G2C_GCSelfOtherInfoReq)]
    public static Result Tell(Player player, ref FrameReader r)
    {
        player.Send(Of(player));
        return Result.Answered;
    }

    public static FrameWriter Of(Player player)
    {
        var report = new DayReport();
        Events.Raise(player.Server, reporters, call => call(player, report));
        return report.Write(player);
    }

    FrameWriter Write(Player player)
    {
        var (counters, diamonds) = (player.Counters, player.Role.State<DiamondLedger>());
        var opened = player.Server.State<WorldDays>().Opened;
        return new FrameWriter(eG2CType.G2C_GSSelfOtherInfoRes)
            .Text(GuildName, Role.NameLength).U16(player.Role.Guilt).Bytes(counters.BytesOf(Mask.DayFlags))
            .U8(EscortQuality).U8(EscortLevel).U8(EscortPath).U8(EscortRuns).U8(EscortFreeRefreshes).U32(EscortEndTime)
            .U8(TreasureMapJoins).U8(TreasureMapBuys).Bytes(counters.BytesOf(Mask.DayCounters))
            .U16(GuildContributionSpent).U8(0 /* unused */).Bytes(counters.BytesOf(Mask.Once))
            .I32(diamonds.On(player.Server.Today).Bought).I32(diamonds.Total.Spent).U8(DailyTasks).U16(Sealings)
            .Bytes(counters.BytesOf(Mask.LoginAwards)).Bytes(counters.BytesOf(Mask.LoginAwardsTaken))
            .U32(player.Role.State<WingState>().WingId()).U16(ServerLevel).I32(opened.Year * 10000 + opened.Month * 100 + opened.Day)
            .U8(EscortTeamRuns).U8(CityWarWorships).Bytes(EscortsByKind).U32(ProfessionTasks).U32(0 /* unused */);
    }
}
