using System.Text.Json.Serialization;

namespace Realm;

/// <summary>The outcome of a war for the first of its two guilds, numbered as in the clients.</summary>
enum WarOutcome : byte { Lost, Won, Drawn, Open }

sealed class WarSide
{
    public uint Guild { get; init; }
    public string Name { get; init; } = "";
    /// <summary>The seconds for which this guild has held the flag.</summary>
    public int Held { get; set; }
}

sealed class Pairing
{
    public WarSide[] Sides { get; init; } = [];
    public WarOutcome Outcome { get; set; } = WarOutcome.Open;
    /// <summary>The guild that has the flag; 0 for none.</summary>
    public uint Holder { get; set; }
    /// <summary>The time up to which the seconds of holding the flag have been counted.</summary>
    public DateTime Counted { get; set; }
    /// <summary>When a player was last on the field of this war.</summary>
    public DateTime Attended { get; set; }
    /// <summary>The players who have come to the field, each with the guild for which he fights.</summary>
    public Dictionary<uint, uint> Fighters { get; } = [];

    public WarSide? SideOf(uint guild) => Array.Find(Sides, side => side.Guild == guild);
    public WarSide RivalOf(uint guild) => Sides.First(side => side.Guild != guild);

    public void Count(DateTime now)
    {
        int seconds = Math.Max((int)(now - Counted).TotalSeconds, 0);
        if (SideOf(Holder) is { } side) side.Held = (int)Math.Min((long)side.Held + seconds, GuildWarRules.SecondsToWin);
        Counted = Holder == 0 ? now : Counted.AddSeconds(seconds);
    }
}

/// <summary>The wars of one Tuesday or Thursday.</summary>
sealed class WarDay
{
    public DateOnly Day { get; init; }
    /// <summary>The pairs of guilds that fight each other. The list is empty until the field opens, as the pairs follow the ranking of that
    /// moment.</summary>
    public List<Pairing> Pairings { get; set; } = [];

    [JsonIgnore] public DateTime Opening => Day.ToDateTime(TimeOnly.FromTimeSpan(GuildWarRules.WarOpens));
    [JsonIgnore] public DateTime Begin => Day.ToDateTime(TimeOnly.FromTimeSpan(GuildWarRules.WarBegins));
    [JsonIgnore] public DateTime End => Day.ToDateTime(TimeOnly.FromTimeSpan(GuildWarRules.WarEnds));
}

[Saved("guild wars")]
sealed class GuildWarState
{
    /// <summary>The two days of war of this week.</summary>
    public WarDay[] Days { get; set; } = [];
}

/// <param name="Resources">Currencies and amounts, in turn.</param>
[Table("GongHuiFight")]
sealed record WarAwardRow(uint Id, [Column("type")] WarOutcome Outcome, int Level, [Column("award_resource")] int[] Resources,
    [Column("award_item")] int Package);

/// <summary>Twice a week the guilds are paired, and each pair fights for one flag.</summary>
static class GuildWars
{
    const int Activity = 82, Spoils = 3000;

    [OnEnter]
    public static void Watch(Player player)
    {
        if (player.Resident is not null) return;
        Update(player.Server);
        player.Every(1, () => Update(player.Server));
    }

    public static WarDay? Today(Server server) => Array.Find(server.State<GuildWarState>().Days, day => day.Day == server.Today);
    public static Pairing? PairingOf(Server server, uint guild) => Today(server)?.Pairings.Find(pairing => pairing.SideOf(guild) is not null);

    /// <summary>Sends a page of the pairings. The client names the page by one of its pairings, and the number that it sends may lie outside of the
    /// list.</summary>
    [Answers(eC2GType.C2G_GCQueryGuildBattleInfoReq)]
    public static Result AskPairings(Player player, ref FrameReader r)
    {
        var (server, mode, wanted) = (player.Server, r.U8(), r.I16());
        if (server.State<GuildWarState>().Days.ElementAtOrDefault(mode - 1) is not { } day) return Result.Invalid;
        var all = day.Pairings.Count > 0 ? day.Pairings : Pair(server, day);
        int first = Math.Clamp(wanted, 0, Math.Max(all.Count - 1, 0)) / GuildWarRules.PageSize * GuildWarRules.PageSize;
        var page = all.Index().Skip(first).Take(GuildWarRules.PageSize).ToList();
        int stage = 1 + new[] { day.Opening, day.Begin, day.End }.Count(time => server.Clock >= time);
        player.Send(new FrameWriter(eG2CType.GS_GSGuildBattleInfo).U8(mode).U8((byte)stage).U8((byte)page.Count).U16((ushort)first).U16((ushort)all.Count)
            .All(page, (w, one) => w.U16((ushort)one.Index).U8((byte)one.Item.Outcome)
                .All(one.Item.Sides, (w, side) => w.Text(side.Name, Role.NameLength))));
        return Result.Answered;
    }

    static void Update(Server server)
    {
        var (state, now) = (server.State<GuildWarState>(), server.Clock);
        foreach (var day in state.Days.Where(day => now >= day.Opening))
        {
            if (day.Pairings.Count == 0) day.Pairings = Pair(server, day);
            foreach (var pairing in day.Pairings.Where(pairing => pairing.Outcome == WarOutcome.Open))
            {
                var until = now < day.End ? now : day.End;
                if (server.Instances.OwnedBy<GuildWarField>(pairing.Sides[0].Guild) is not null) pairing.Attended = until;
                else TakeFlagOfAbsent(pairing, until);
                pairing.Count(until);
                if (now >= day.End || pairing.Sides.Any(side => side.Held >= GuildWarRules.SecondsToWin)) Decide(server, day, pairing);
            }
        }
        var tuesday = server.Today.AddDays(1 - ((int)server.Today.DayOfWeek + 6) % 7);
        if (state.Days.FirstOrDefault()?.Day != tuesday) state.Days = [new() { Day = tuesday }, new() { Day = tuesday.AddDays(2) }];
    }

    /// <summary>Gives the flag to the rival if the holder's players do not come back in time after the server was stopped. The field would do this,
    /// but it has closed with the server.</summary>
    static void TakeFlagOfAbsent(Pairing pairing, DateTime now)
    {
        var lost = pairing.Attended.AddSeconds(PrivateInstance.AbsenceSeconds);
        if (now <= lost || !pairing.Fighters.ContainsValue(pairing.Holder)) return;
        uint rival = pairing.RivalOf(pairing.Holder).Guild;
        if (pairing.Fighters.ContainsValue(rival)) return;
        pairing.Count(lost);
        if (pairing.SideOf(pairing.Holder)!.Held < GuildWarRules.SecondsToWin) pairing.Holder = rival;
    }

    /// <summary>Pairs the guilds by their ranking: neighbours on Tuesday, the upper half with the lower half on Thursday. If their number is odd, a
    /// guild led by a resident is left out.</summary>
    static List<Pairing> Pair(Server server, WarDay day)
    {
        List<Guild> guilds = [.. server.Guilds.Ranked];
        if (guilds.Count % 2 == 1) guilds.Remove(guilds.FindLast(server.Guilds.IsLedByResident) ?? guilds[^1]);
        int half = guilds.Count / 2;
        bool neighbours = day.Day.DayOfWeek == DayOfWeek.Tuesday;
        return [.. Enumerable.Range(0, half).Select(i => new Pairing { Sides = neighbours ? [Side(2 * i), Side(2 * i + 1)] : [Side(i), Side(i + half)] })];

        WarSide Side(int rank) => new() { Guild = guilds[rank].Id, Name = guilds[rank].Name };
    }

    static void Decide(Server server, WarDay day, Pairing pairing)
    {
        var (first, second) = (pairing.Sides[0], pairing.Sides[1]);
        var field = server.Instances.OwnedBy<GuildWarField>(first.Guild);
        // If nobody has fought, the strength of the guilds and luck decide.
        double lead = field is null && first.Held + second.Held == 0 ? Strength(first) - Strength(second) : first.Held - second.Held;
        pairing.Outcome = lead > 0 ? WarOutcome.Won : lead < 0 ? WarOutcome.Lost : WarOutcome.Drawn;
        field?.Finish(Ending.TimeUp);
        Reward(server, pairing, first, pairing.Outcome);
        Reward(server, pairing, second, lead == 0 ? WarOutcome.Drawn : lead < 0 ? WarOutcome.Won : WarOutcome.Lost);

        double Strength(WarSide side) => server.Guilds.Find(side.Guild) is not { } guild ? 0
            : server.Guilds.RolesOf(guild).Sum(role => role.Level) * (1 + new Random(day.Day.DayNumber * 1000 + (int)side.Guild).NextDouble());
    }

    static void Reward(Server server, Pairing pairing, WarSide side, WarOutcome outcome)
    {
        if (server.Guilds.Find(side.Guild) is not { } guild) return;
        if (outcome != WarOutcome.Drawn)
            server.Guilds.Log(guild, outcome == WarOutcome.Won ? GuildEvent.WarWon : GuildEvent.WarLost, pairing.RivalOf(guild.Id).Name);
        if (outcome == WarOutcome.Won) server.Guilds.ChangeTreasury(guild, Spoils);
        if (server.Rows<WarAwardRow>().Where(row => row.Outcome == outcome && row.Level <= guild.Level).MaxBy(row => row.Level) is not { } award) return;
        Goods[] goods =
        [
            .. award.Resources.Chunk(2).Select(pair => Money.Of((eGoldType)pair[0], pair[1])),
            .. server.Row<StoredAwardRow>(award.Package)?.Goods.Where(item => item.Count > 0) ?? [],
        ];
        var fighters = pairing.Fighters.Where(fighter => fighter.Value == guild.Id).Select(fighter => server.Roles.Find(fighter.Key));
        foreach (var role in fighters.OfType<Role>())
        {
            var player = server.Roles.PlayerOf(role.Id);
            player?.Finish(Deed.Activity, Activity);
            // A player who is only just entering the world would not see the window with the result, so he gets his award by mail.
            if (player?.Instance is null) server.SendMail(role, "帮战的赏赐", "帮战已经结束，这是你应得的一份。", goods);
            else
            {
                player.Grant(goods);
                player.Send(new FrameWriter(eG2CType.G2C_NotifyGuildWarResult).U32(award.Id));
            }
        }
    }
}
