using static Realm.GuildRefusal;

namespace Realm;

[Table("gonghuiActivity")]
sealed record GuildActivityRow(int Id, [Column("Activity_Level")] int Level, Goods[] Reward = null!);

/// <param name="Cost">The wealth that opening the expedition takes from the guild's treasury.</param>
[Table("GongHuiActive")]
sealed record ExpeditionRow(int Id, uint MapId, [Column("MapName")] string Name, int Cost, Goods[] Reward);

/// <summary>The guild's three fights: the demon, the expeditions and the elf. A member can win each fight once a day, and then claims its
/// award.</summary>
static class GuildActivities
{
    public const int Demon = 1, Elf = 3;
    const int Expeditions = 2, DailyActivity = 15, Seconds = 600;
    /// <summary>How many cells a member of the team may stand from its leader to come along into a fight.</summary>
    const int SideCells = 10;
    const uint ElfMap = 9994;
    const uint EndOfDemon = 4;

    static readonly Counter won = Counter.Daily("guild.won"), claimed = Counter.Daily("guild.claimed");
    /// <summary>Counts the awards that a player has earned and not claimed yet, today or earlier.</summary>
    static readonly Counter unclaimed = Counter.Lifetime("guild.unclaimed");

    /// <summary>Sends the state of the fights again at midnight, as the guild's windows may be open.</summary>
    [OnNewDay]
    public static void TellNewDay(Player player)
    {
        if (player.Resident is not null || player.Guild is null) return;
        TellStates(player);
        TellExpeditions(player);
    }

    // ---- the demon and the elf

    /// <summary>The client decides by the last state that it was sent whether the player can set out to the elf, so the state of the elf's fight
    /// comes last.</summary>
    [Performs(GuildActions.AskAwards)]
    public static Result TellStates(Player player, uint first = 0, uint second = 0)
    {
        foreach (int activity in (int[])[Demon, Elf])
            player.Send(ScriptMessages.Of(ScriptType.TellGuildActivity, (uint)activity, Progress(player, activity)));
        return Result.Answered;
    }

    public static bool MayFightDemon(Player player) => Refusal(player, Demon, Demon) is null;

    public static void WinDemon(IEnumerable<Player> players)
    {
        foreach (var player in players.Where(one => !HasWon(one, Demon)).ToArray())
        {
            TellEnd(player, won: true);
            Win(player, Demon);
        }
    }

    public static void LoseToDemon(Player player)
    {
        if (HasWon(player, Demon)) return;
        TellEnd(player, won: false);
        // After a defeat the client believes that no award waits. An earlier one may still do so, so it is told the true state.
        TellStates(player);
    }

    /// <summary>Tells the client how the fight against the demon has ended. The client shows this over the scene and notes whether an award was
    /// earned.</summary>
    static void TellEnd(Player player, bool won) => player.Send(ScriptMessages.Of(ScriptType.EndInstance, EndOfDemon, won ? 0u : 1));

    [Performs(GuildActions.ClaimDemon)]
    public static Result ClaimDemon(Player player, uint first, uint second) => Claim(player, Demon, RowOf(player, Demon).Reward);

    [Performs(GuildActions.ProtectElf)]
    public static Result ProtectElf(Player player, uint first, uint second)
    {
        if (Refusal(player, Elf, Elf) is { } refusal) return refusal;
        var (server, map) = (player.Server, player.Server.Maps[ElfMap]!);
        Begin(player, new ElfGuard(server, map, player.Level, Elf, one => Win(one, Elf)) { TimeLimit = Seconds });
        return Result.Answered;
    }

    [Performs(GuildActions.ClaimElf)]
    public static Result ClaimElf(Player player, uint first, uint second) => Claim(player, Elf, RowOf(player, Elf).Reward);

    // ---- expeditions; the client names them by their position

    /// <summary>Sends three numbers for each expedition: open, won and claimed. The client adds them up to get the expedition's state.</summary>
    [Performs(GuildActions.AskExpeditions)]
    public static Result TellExpeditions(Player player, uint first = 0, uint second = 0)
    {
        var states = from row in player.Server.Rows<ExpeditionRow>()
                     let progress = Progress(player, row.MapId)
                     select $"{(progress > 0 || player.Guild?.Expeditions.Contains(row.Id) == true ? 1 : 0)},{progress},0";
        player.Send(ScriptMessages.Of(ScriptType.TellExpeditions, text: string.Join(',', states)));
        return Result.Answered;
    }

    /// <summary>Opens an expedition. If the guild's leader is a resident, any member may do so.</summary>
    [Performs(GuildActions.OpenExpedition)]
    public static Result OpenExpedition(Player player, uint position, uint second)
    {
        var guilds = player.Server.Guilds;
        if (player.Guild is not { } guild) return NoGuild;
        if (ExpeditionAt(player, position) is not { } row) return Result.Invalid;
        if (guild.Expeditions.Contains(row.Id)) return TellExpeditions(player);
        if (player.GuildRights is not { Commands: true } && !guilds.IsLedByResident(guild)) return OfficeTooLow;
        if (!guilds.ChangeTreasury(guild, -row.Cost)) return LowTreasury;
        guild.Expeditions.Add(row.Id);
        guilds.Log(guild, GuildEvent.ExpeditionOpened, player.Role.Name, row.Name);
        guilds.Tell(guild, $"{player.Role.Name}开启了{row.Name}！");
        foreach (var member in guilds.OnlineOf(guild)) TellExpeditions(member);
        return Result.Answered;
    }

    [Performs(GuildActions.EnterExpedition)]
    public static Result EnterExpedition(Player player, uint position, uint second)
    {
        var server = player.Server;
        if (ExpeditionAt(player, position) is not { } row) return Result.Invalid;
        if (Refusal(player, Expeditions, row.MapId) is { } refusal) return refusal;
        if (!player.Guild!.Expeditions.Contains(row.Id)) return Result.NotOpen;
        player.Guild!.EnteredExpeditions.Add(row.Id);
        Begin(player, new GuildFight(server, server.Maps[row.MapId]!, player.Level, row.MapId, Succeed) { TimeLimit = Seconds });
        return Result.Answered;

        void Succeed(Player winner)
        {
            Win(winner, row.MapId);
            if (winner.Guild is { } guild) server.Guilds.Log(guild, GuildEvent.ExpeditionWon, winner.Role.Name, row.Name);
        }
    }

    [Performs(GuildActions.ClaimExpedition)]
    public static Result ClaimExpedition(Player player, uint position, uint second) =>
        ExpeditionAt(player, position) is { } row ? Claim(player, row.MapId, row.Reward) : Result.Invalid;

    static ExpeditionRow? ExpeditionAt(Player player, uint position) => player.Server.Rows<ExpeditionRow>().ElementAtOrDefault((int)position);

    // ---- all three; a fight is named by its activity or, in an expedition, by its map

    static GuildActivityRow RowOf(Player player, int activity) => player.Server.Row<GuildActivityRow>(activity)!;

    public static bool HasWon(Player player, long fight) => player.Counters.Has(won.For(fight));

    /// <summary>True if the player can claim an award for this fight. Victories from before the unclaimed awards were counted can be claimed on the
    /// same day only.</summary>
    static bool AwardWaits(Player player, long fight) =>
        player.Counters.Has(unclaimed.For(fight)) || HasWon(player, fight) && !player.Counters.Has(claimed.For(fight));

    /// <summary>Returns the state of a fight as the client numbers it: 0 before today's victory, 1 while an award waits, else 2.</summary>
    static uint Progress(Player player, long fight) => AwardWaits(player, fight) ? 1u : HasWon(player, fight) ? 2u : 0;

    static Result? Refusal(Player player, int activity, long fight) => GuildLand.Refusal(player)
        ?? (player.Level < RowOf(player, activity).Level ? Result.LevelTooLow : HasWon(player, fight) ? DoneForToday : null);

    /// <summary>Begins a fight. If the player leads a team, the members of his guild come along who follow him or stand at his side.</summary>
    static void Begin(Player player, GuildFight fight)
    {
        Player[] mates = player.LeadsTeam ? [.. player.MatesNearby.Where(ComesAlong)] : [];
        fight.Enter(player);
        foreach (var mate in mates) fight.Enter(mate);

        bool ComesAlong(Player mate) => mate != player && mate is { Alive: true, Duty: null } && mate.Role.Looks.Guild == player.Role.Looks.Guild
            && (player.Team!.SeatOf(mate.Role.Id)!.Follows || MapInstance.Distance(player, mate) <= SideCells);
    }

    static void Win(Player player, long fight)
    {
        if (!player.CountVictory(won.For(fight), limit: 1)) return;
        player.Counters.Add(unclaimed.For(fight));
        // The activity counts as done today even if the fight began yesterday, as it has no daily limit that this could use up.
        player.Finish(Deed.Activity, DailyActivity);
        player.Send(ScriptMessages.Notice("guild_award_waits"));
        TellExpeditions(player);
        TellStates(player);
    }

    static Result Claim(Player player, long fight, Goods[] reward)
    {
        if (player.Guild is null) return NoGuild;
        if (!AwardWaits(player, fight)) return HasWon(player, fight) ? Result.AlreadyClaimed : NotWonYet;
        if (player.Give(reward) is { Refused: true } refusal) return refusal;
        // The oldest award is claimed first. So today's award counts as claimed only when no other one waits.
        int left = Math.Max(player.Counters[unclaimed.For(fight)] - 1, 0);
        player.Counters[unclaimed.For(fight)] = left;
        if (left == 0 && HasWon(player, fight)) player.Counters[claimed.For(fight)] = 1;
        TellExpeditions(player);
        return TellStates(player);
    }
}
