using System.Text.Json.Serialization;

namespace Realm;

sealed class SiegeFlag
{
    public uint Guild { get; set; }
    /// <summary>The last round in which the flag was taken, or in which a player was on its map.</summary>
    public int Since { get; set; }
}

/// <summary>One Saturday's war for the capital.</summary>
sealed class Siege
{
    public const int MainFlag = 0;

    public DateOnly Day { get; init; }
    public uint Defender { get; set; }
    public List<uint> Bidders { get; } = [];
    /// <summary>The main flag, the front one and the back one.</summary>
    public SiegeFlag[] Flags { get; init; } = [new(), new(), new()];
    public Dictionary<uint, int> GuildScores { get; } = [];
    /// <summary>The points of each role that has been on the field, even if it has none.</summary>
    public Dictionary<uint, int> RoleScores { get; } = [];
    /// <summary>How many rounds of the battle have been counted.</summary>
    public int Rounds { get; set; }

    [JsonIgnore] public DateTime BidsClose => Day.ToDateTime(TimeOnly.FromTimeSpan(GuildWarRules.SiegeBidsClose));
    [JsonIgnore] public DateTime Preparation => Day.ToDateTime(TimeOnly.FromTimeSpan(GuildWarRules.SiegePreparation));
    [JsonIgnore] public DateTime Begin => Day.ToDateTime(TimeOnly.FromTimeSpan(GuildWarRules.SiegeBegins));
    [JsonIgnore] public DateTime End => Day.ToDateTime(TimeOnly.FromTimeSpan(GuildWarRules.SiegeEnds));

    [JsonIgnore] public IEnumerable<uint> Guilds => Bidders.Prepend(Defender).Where(guild => guild != 0);
    /// <summary>The guilds of this war by their points, the best first. In a tie the defender comes first.</summary>
    [JsonIgnore] public IEnumerable<uint> Ranking => Guilds.OrderByDescending(guild => GuildScores.GetValueOrDefault(guild));

    public void Score(uint guild, int points, Role? by = null)
    {
        GuildScores[guild] = GuildScores.GetValueOrDefault(guild) + points;
        if (by is not null) RoleScores[by.Id] = RoleScores.GetValueOrDefault(by.Id) + points;
    }
}

/// <summary>Counts the points of the battle round by round. A flag changes hands without a fight if no player has been on its map for a
/// while.</summary>
sealed class SiegeRun(Server server)
{
    const int Activity = 81, RoundSeconds = 10, UnwatchedRounds = 30, PointsForTaking = 50;
    const int MeritForComing = 60, MeritForWinning = 100, MostMeritByScore = 400;
    /// <summary>The points that a guild gets in each round for holding a flag, in the order of the flags.</summary>
    static readonly int[] pointsForHolding = [6, 2, 2];

    public IEnumerable<SiegeField> Fields => SiegeField.Maps.Select(map => server.Instances.OwnedBy<SiegeField>(map)).OfType<SiegeField>();

    public void Advance(Siege siege)
    {
        int due = (int)(((server.Clock < siege.End ? server.Clock : siege.End) - siege.Begin).TotalSeconds / RoundSeconds);
        if (siege.Rounds >= due) return;
        while (siege.Rounds < due)
        {
            siege.Rounds++;
            foreach (var (index, flag) in siege.Flags.Index())
            {
                siege.Score(flag.Guild, pointsForHolding[index]);
                if (Fields.Any(field => field.Shows(index))) flag.Since = siege.Rounds;
                else if (siege.Rounds - flag.Since >= UnwatchedRounds) PassOn(siege, index);
            }
        }
        if (server.Clock < siege.End) TellFields(siege);
    }

    public void Take(Siege siege, int flag, uint guild, Role? by)
    {
        (siege.Flags[flag].Guild, siege.Flags[flag].Since) = (guild, siege.Rounds);
        siege.Score(guild, PointsForTaking, by);
    }

    public void TellFields(Siege siege)
    {
        foreach (var field in Fields)
        {
            field.TellAll(() => CityMessages.Flags(server, siege));
            field.TellAll(() => CityMessages.Scores(server, siege));
        }
    }

    /// <summary>Ends the battle after the cities have changed hands: pays the players' merit and shows them the balance.</summary>
    public void Close(Siege siege)
    {
        foreach (var (id, score) in siege.RoleScores)
        {
            if (id >= ResidentSeeds.FirstId || server.Roles.Find(id) is not { } role) continue;
            bool won = role.Looks.Guild == server.Cities.HolderOf(Cities.Capital)?.Id;
            var merit = Money.Of(eGoldType.battleAchievement, MeritForComing + Math.Min(score, MostMeritByScore) + (won ? MeritForWinning : 0));
            if (server.Roles.PlayerOf(id) is not { } player) server.SendMail(role, "城战的战功", $"你在城战中得了{score}分。", [merit]);
            else
            {
                player.Grant(merit);
                player.Finish(Deed.Activity, Activity);
            }
        }
        foreach (var field in Fields.ToArray())
        {
            field.Finish(Ending.TimeUp);
            foreach (var player in field.Players)
            {
                // Clients put the castellan's guild at the head of the scores, so they must hear of the new one first.
                player.Send(CityMessages.Owner(server));
                player.Send(CityMessages.Scores(server, siege));
                player.Send(CityMessages.BattleEnd(server, siege, player.Role));
                player.Send(ScriptMessages.Of(ScriptType.OpenBalance));
            }
        }
    }

    /// <summary>Gives a flag to another guild that has residents to fight for it. The choice follows from the day and the round, so that a restart of
    /// the server changes nothing.</summary>
    void PassOn(Siege siege, int flag)
    {
        uint[] rivals =
        [
            .. siege.Guilds.Where(guild => guild != siege.Flags[flag].Guild && server.Residents.All.Any(role => role.Looks.Guild == guild)),
        ];
        var luck = new Random(siege.Day.DayNumber * 1000 + siege.Rounds * siege.Flags.Length + flag);
        if (rivals.Length > 0) Take(siege, flag, rivals[luck.Next(rivals.Length)], null);
    }
}
