namespace Realm;

/// <param name="Challenged">True if the other player was the challenger.</param>
/// <param name="Risen">How many places the role has risen by this duel; below 0 if it has lost places.</param>
sealed record PastDuel(string Other, bool Challenged, bool Won, int Risen, int Rank, uint Time);

[Saved("arena")]
sealed class ArenaState
{
    /// <summary>Victories since the last defeat.</summary>
    public int Streak { get; set; }
    /// <summary>The role's last duels, the latest first.</summary>
    public List<PastDuel> History { get; } = [];
    /// <summary>The opponent whom the player was fighting when he lost his connection. It is empty again once he has been told how that duel
    /// ended.</summary>
    public string LeftBehind { get; set; } = "";
}

[Table("HonorRank_reward")]
sealed record ArenaAwardRow(int RankLeft, int RankRight, Goods[] Item);

/// <summary>Challenges, their price, and the award for yesterday's place.</summary>
static class Arena
{
    const Result NoChallengeLeft = (Result)(-99993200), PlaceChanged = (Result)(-99993201), ChallengesRemain = (Result)(-99993202),
        NoAward = (Result)(-99993203);

    static readonly Counter used = Counter.Daily("arena.challenges"), bought = Counter.Daily("arena.bought"), awarded = Counter.Daily("arena.award");

    public static int Bought(Player player) => player.Counters[bought];
    public static int ChallengesLeft(Player player) => ArenaRules.FreeChallenges + Bought(player) - player.Counters[used];
    public static bool AwardWaits(Player player) => AwardOf(player) is not null && !player.Counters.Has(awarded);

    /// <summary>The places that a player can challenge: those just above his own, over about a fifth of the way to the top. The holder of the first
    /// place is offered the places behind him.</summary>
    public static IEnumerable<int> RanksOffered(int own, int places)
    {
        const int least = 12, followers = 4;
        if (own == 1) return Enumerable.Range(2, Math.Min(followers, places - 1));
        if (own == 0) own = places + 1;
        int best = Math.Max(own - Math.Max(own / 5, least), 1);
        return Enumerable.Range(best, own - best);
    }

    [Answers(eC2GType.C2G_AskArenaInfo)]
    public static Result AskStanding(Player player, ref FrameReader r) => TellStanding(player);

    [Answers(eC2GType.C2G_AskHeroList)]
    public static Result AskHeroes(Player player, ref FrameReader r)
    {
        player.Send(ArenaMessages.Heroes(player.Server));
        return Result.Answered;
    }

    [OnNewDay]
    public static void BeginDay(Player player)
    {
        if (player.Resident is null && IsOpen(player)) TellStanding(player);
    }

    [Answers(eC2GType.C2G_AskChallenge)]
    public static Result Challenge(Player player, ref FrameReader r)
    {
        var (server, id, rank) = (player.Server, r.U32(), r.U16());
        if (!IsOpen(player)) return Result.NotOpen;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (ChallengesLeft(player) <= 0) return NoChallengeLeft;
        if (server.Roles.Find(id) is not { } opponent || opponent == player.Role) return Result.Invalid;
        var ladder = Ladder.Of(server);
        int own = ladder.RankOf(player.Role);
        if (ladder.RankOf(opponent) != rank || !RanksOffered(own, ladder.Holders.Count).Contains(rank))
        {
            TellStanding(player);
            return PlaceChanged;
        }
        player.Counters.Add(used);
        player.Finish(Deed.Activity, ArenaRules.Activity);
        new Duel(server, player, opponent).Enter(player);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_AskBuyChallengeNum)]
    public static Result BuyChallenge(Player player, ref FrameReader r)
    {
        if (!IsOpen(player)) return Result.NotOpen;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (ChallengesLeft(player) > 0) return ChallengesRemain;
        if (Bought(player) >= ArenaRules.MostBought) return NoChallengeLeft;
        if (player.Pay(Money.Of(eGoldType.zuanshi, ArenaRules.ChallengePrice)) is { Refused: true } refusal) return refusal;
        player.Counters.Add(bought);
        player.Send(ArenaMessages.Standing(player));
        return Result.Answered;
    }

    /// <summary>The request would end the player's wait for his next challenge. Nobody has to wait between two challenges, so nothing
    /// happens.</summary>
    [Answers(eC2GType.C2G_AskClearChallengeCD)]
    public static Result EndWaiting(Player player, ref FrameReader r) => Result.Answered;

    [Answers(eC2GType.C2G_AskReceiveArenaAward)]
    public static Result ClaimAward(Player player, ref FrameReader r)
    {
        if (AwardOf(player) is not { } award) return NoAward;
        if (player.Claim(awarded, award.Item) is { Refused: true } refusal) return refusal;
        player.Send(ArenaMessages.Standing(player));
        return Result.Answered;
    }

    /// <summary>Opens the honour shop, when the player asks the quartermaster for his stock.</summary>
    [Performs(PvpActions.OpenHonourShop)]
    public static Result ShowHonourShop(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.EndTalk());
        player.Send(ShopMessages.HonourPrices(player.Server));
        return Result.Answered;
    }

    public static Result TellStanding(Player player)
    {
        player.Send(ArenaMessages.Standing(player));
        player.Send(ArenaMessages.Challengers(player));
        player.Send(ArenaMessages.History(player.Role));
        return Result.Answered;
    }

    static bool IsOpen(Player player) =>
        player.Level >= player.Server.Tables.LevelOfFunction(FunctionName.Arena) && player.Server.DaysOpen >= ArenaRules.FirstDay;

    static ArenaAwardRow? AwardOf(Player player) => Ladder.Of(player.Server).LastRankOf(player.Role) is var rank
        ? player.Server.Rows<ArenaAwardRow>().FirstOrDefault(row => row.RankLeft <= rank && rank <= row.RankRight) : null;
}
