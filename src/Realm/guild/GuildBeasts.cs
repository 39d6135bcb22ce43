using static Realm.GuildRefusal;

namespace Realm;

enum BeastState : byte { Resting, Summoned, Killed }

/// <summary>The beast that a guild raises and fights. Each day it can be summoned once at its level, and once for diamonds with the strength of the
/// next level.</summary>
sealed class GuildBeast
{
    public int Level { get; set; } = 1;
    public int Fed { get; set; }
    public BeastState Summon { get; set; }
    public BeastState SpecialSummon { get; set; }
}

/// <param name="Feed">The points of feed that the beast needs to reach this level.</param>
/// <param name="Price">What the special summon costs, in diamonds.</param>
[Table("GonghuiBoss")]
sealed record GuildBeastRow(uint Monster, [Column("Boss_xingming")] string Name, [Column("Boss_Plan")] int Feed,
    [Column("Boss_Spend")] int Price, [Column("Boss_StrengthResource")] Goods[] Reward);

static class GuildBeasts
{
    public const int Activity = 16;
    const int PointsOfFeed = 10, ContributionOfFeed = 5;
    /// <summary>The time that clients are always told for the last special summon, since a client lets nobody summon again within seconds of
    /// it.</summary>
    const uint LongAgo = 1;

    /// <summary>Counts the rewards of the day, one for each of the two summons. The count belongs to the player, so changing guilds brings no further
    /// reward.</summary>
    static readonly Counter rewarded = Counter.Daily("guild.beast");

    public static void Tell(Player player) => player.Send(State(player, player.Guild?.Beast ?? new()));

    [Answers(eC2GType.C2G_GCAskRaiseGuildBoss, Skips = 4)]
    public static Result GiveFeed(Player player, ref FrameReader r)
    {
        if (player.Guild is not { } guild) return NoGuild;
        if (guild.Beast.Level >= GuildRules.HighestBeast) return Result.AtMaximum;
        if (player.Exchange([new(GuildRules.BeastFeed)], [Money.Of(eGoldType.gongxiandu, ContributionOfFeed)]) is { Refused: true } refusal) return refusal;
        Grow(player.Server, guild.Beast, PointsOfFeed);
        player.Server.Guilds.SendToAll(guild, to => State(to, guild.Beast, eC2GType.C2G_GCAskRaiseGuildBoss, player.Role.Id));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCAskSummonGuildBoss)]
    public static Result Summon(Player player, ref FrameReader r)
    {
        bool special = r.Bool();
        if (player.Guild is not { Beast: var beast } guild) return NoGuild;
        if (RowOf(player.Server, beast, special) is not { } row) return Result.AtMaximum;
        if ((special ? beast.SpecialSummon : beast.Summon) != BeastState.Resting) return AlreadySummoned;
        if (!special && player.GuildRights is not { Commands: true }) return OfficeTooLow;
        if (special && player.Pay(Money.Diamonds(row.Price)) is { Refused: true } refusal) return refusal;
        Set(player.Server, guild, special, BeastState.Summoned);
        player.Server.Guilds.Log(guild, GuildEvent.BossSummoned, player.Role.Name, row.Name);
        player.Server.Guilds.Tell(guild, $"{player.Role.Name}召唤了{row.Name}，速来驻地挑战！");
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCAskFightGuildBoss)]
    public static Result Fight(Player player, ref FrameReader r)
    {
        if (player.Guild is not { Beast: var beast } guild) return NoGuild;
        // If both beasts are summoned, the special one, for which somebody has paid, is fought first.
        bool special = beast.SpecialSummon == BeastState.Summoned;
        if (!special && beast.Summon != BeastState.Summoned) return NotSummoned;
        if (GuildLand.Refusal(player) is { } refusal) return refusal;
        var (land, row) = (GuildLand.Of(player.Server, guild), RowOf(player.Server, beast, special)!);
        land.LeadToBeast(player, row.Monster, special, killer => Reward(land, killer, special, row));
        return Result.Answered;
    }

    /// <summary>Begins a new day for the guild's beast. A summoned beast that nobody has killed yet stays summoned.</summary>
    public static void BeginDay(Server server, Guild guild, int feeders)
    {
        Grow(server, guild.Beast, feeders);
        if (guild.Beast.SpecialSummon == BeastState.Killed) guild.Beast.SpecialSummon = BeastState.Resting;
        bool summoned = guild.Beast.Summon == BeastState.Summoned || server.Guilds.IsLedByResident(guild);
        Set(server, guild, special: false, summoned ? BeastState.Summoned : BeastState.Resting);
    }

    static void Reward(GuildLand land, string killer, bool special, GuildBeastRow row)
    {
        if (land.Server.Guilds.Find(land.Owner) is not { } guild) return;
        Set(land.Server, guild, special, BeastState.Killed);
        land.Server.Guilds.Log(guild, GuildEvent.BossKilled, killer, row.Name);
        foreach (var player in land.Participants)
        {
            if (player.Claim(rewarded.For(special ? 1 : 0), row.Reward, whenFull: WhenFull.Mail).Done) player.Finish(Deed.Activity, Activity);
            else player.Send(ScriptMessages.Notice("今日已得过这份灵兽奖励"));
        }
    }

    static GuildBeastRow? RowOf(Server server, GuildBeast beast, bool special) => server.Row<GuildBeastRow>(beast.Level + (special ? 1 : 0));

    static void Grow(Server server, GuildBeast beast, int points)
    {
        if (beast.Level >= GuildRules.HighestBeast || RowOf(server, beast, special: true) is not { } next) return;
        beast.Fed += points;
        if (beast.Fed >= next.Feed) (beast.Level, beast.Fed) = (beast.Level + 1, beast.Fed - next.Feed);
    }

    static void Set(Server server, Guild guild, bool special, BeastState state)
    {
        if (special) guild.Beast.SpecialSummon = state;
        else guild.Beast.Summon = state;
        server.Guilds.SendToAll(guild, to => State(to, guild.Beast));
    }

    static FrameWriter State(Player to, GuildBeast beast, eC2GType cause = 0, uint by = 0) => new FrameWriter(eG2CType.G2C_GSNotifyGuildBossData)
        .I32(beast.Level).I32(beast.Fed).U8((byte)beast.Summon).U8((byte)beast.SpecialSummon)
        .U32(LongAgo).U32((uint)cause).U32(by);
}
