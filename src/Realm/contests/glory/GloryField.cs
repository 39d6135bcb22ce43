/*
 * Takes players into the queue for a battle, holds the battle prepared for them until it starts,
 * and keeps the daily awards. The request handlers are static and reach the one queue through the
 * player's server, while the overrides are callbacks from MatchQueue. OnMatched must fill the
 * shared dictionary before AskToConfirm, OnConfirmed or Start look a player up in it, and Start or
 * a drop empties it again for that battle. The awards depend on counters alone and do not touch
 * the queue.
 */
namespace Realm;

/// <summary>The queue for the field of glory, and the awards of the day.</summary>
sealed class GloryField : MatchQueue
{
    const string Topic = "glory";
    const Result LeaderOnly = (Result)(-99993226), CannotQueue = (Result)(-99993227), NotEarned = (Result)(-99993228);
    /// <summary>
    /// Slots run from 0 to 2. HasEarned takes the last one as the award for victory, so a larger
    /// number moves that award and adds one for more battles.
    /// </summary>
    const int Awards = 3;

    public static readonly Counter Battles = Counter.Daily("glory.battles"), Victories = Counter.Daily("glory.victories"),
        FirstPlaces = Counter.Lifetime("glory.firstPlaces");
    /// <summary>
    /// For(slot) gives each award its own counter, so claiming one leaves the others open.
    /// </summary>
    static readonly Counter claimed = Counter.Daily("glory.award");

    /// <summary>The battle that each player is asked to confirm.</summary>
    readonly Dictionary<Player, GloryBattle> offered = [];

    public GloryField(Server server) : base(server, Topic, GloryRules.Teams, GloryRules.TeamSize) => ConfirmSeconds = 30;

    /// <summary>Puts the player into the queue. The leader of a team brings its real players along.</summary>
    [Answers(eC2GType.C2G_GCReqJoinMatch)]
    public static Result AskToJoin(Player player, ref FrameReader r)
    {
        // Without a team the party is the player alone. Residents are left out, so a member whose
        // team mates are all residents also counts as alone and need not be the leader.
        List<Player> party = [.. player.Team?.Members.Where(member => member.Resident is null) ?? [player]];
        if (party.Count > 1 && !player.LeadsTeam) return LeaderOnly;
        if (ContestHours.Refusal(player, GloryRules.Activity) is { } refusal) return refusal;
        // The asker has passed this test already, so a hit here is a team mate, whose own reason
        // is replaced by the general one.
        if (party.Exists(mate => ContestHours.Refusal(mate, GloryRules.Activity) is not null)) return CannotQueue;
        if (!player.Server.Service<GloryField>().Join(party)) return CannotQueue;
        party.ForEach(member => TellQueue(member, true, player));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCReqLeaveMatch)]
    public static Result AskToLeave(Player player, ref FrameReader r)
    {
        var queue = player.Server.Service<GloryField>();
        if (!queue.Has(player)) TellQueue(player, false, player);
        queue.Leave(player);
        return Result.Answered;
    }

    /// <summary>A second tap on the button is no failure.</summary>
    [Answers(eC2GType.C2G_GCReqMatchConfirm)]
    public static Result Confirm(Player player, ref FrameReader r)
    {
        player.Server.Asks.Answer(player, Topic, true);
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCReqLeaveBattlefield)]
    public static Result LeaveBattle(Player player, ref FrameReader r)
    {
        // The test keeps this request from taking a player out of any other kind of instance.
        if (player.Instance is GloryBattle) player.LeavePrivateInstance();
        return Result.Answered;
    }

    [Answers(eC2GType.GC_GCReqBattleDailyReward)]
    public static Result ClaimAward(Player player, ref FrameReader r)
    {
        int slot = r.U8();
        // A missing row, a slot past the end and an incomplete last group all fail the pattern.
        // Slot 1 reads the values at indexes 3 to 5.
        if (player.Server.Row<GlorySetting>(GloryRules.DailyAwardsRow)?.Value.Chunk(3).ElementAtOrDefault(slot) is not [var item, var count, var bound])
            return Result.Invalid;
        if (!HasEarned(player, slot)) return NotEarned;
        if (player.Claim(claimed.For(slot), [new Goods((uint)item, count) { Bound = bound == 1 }]) is { Refused: true } refusal) return refusal;
        TellRecord(player);
        return Result.Answered;
    }

    /// <summary>
    /// First throws if no token row has this currency, so the table must contain one.
    /// </summary>
    [Performs(ContestActions.OpenGloryShop)]
    public static Result OpenShop(Player player, uint first, uint second) =>
        TokenShop.Open(player, player.Server.Rows<TokenRow>().First(token => token.Currency == eGoldType.uELO));

    [OnEnter, OnNewDay]
    public static void TellRecord(Player player)
    {
        var counters = player.Counters;
        player.Send(new FrameWriter(eG2CType.C2G_GSNotifyBattlefieldELO).I32(counters[FirstPlaces]).I32(counters[Victories]).I32(counters[Battles]));
        // Each award is sent as 2 if claimed, 1 if earned and 0 otherwise. The claim is tested
        // first because a claimed award still counts as earned.
        player.Send(new FrameWriter(eG2CType.GS_GSNotifyBattleDailyReward).All(Enumerable.Range(0, Awards),
            (w, slot) => w.U8((byte)(counters.Has(claimed.For(slot)) ? 2 : HasEarned(player, slot) ? 1 : 0))));
    }

    [ReportsDay]
    public static void Report(Player player, DayReport report) => report.EscortsByKind[0] = (byte)player.Counters[Battles];

    protected override void OnMatched(IReadOnlyList<IReadOnlyList<Player>> sides)
    {
        var battle = new GloryBattle(Server, sides);
        // Everyone on both sides gets the same battle object, by which Withdraw later finds them
        // all.
        foreach (var player in sides.SelectMany(side => side)) offered[player] = battle;
    }

    protected override void AskToConfirm(Player player) => player.Send(offered[player].Whole());
    protected override void OnConfirmed(Player player, IReadOnlyList<Player> all) => offered[player].NoteConfirmation(player);
    protected override void OnWaitsAgain(Player player) => TellQueue(player, true, player);

    protected override void OnDropped(Player player, Player by)
    {
        // One player's drop ends the offer for all who share the battle. A player dropped before
        // any match has no entry, hence the lookup that may fail.
        if (offered.TryGetValue(player, out var battle)) Withdraw(battle);
        TellQueue(player, false, by);
        TellWhyDropped(player);
    }

    protected override void Start(IReadOnlyList<IReadOnlyList<Player>> sides)
    {
        // Any player's entry leads to the shared battle, but it must be read before Withdraw
        // removes it.
        var battle = offered[sides[0][0]];
        Withdraw(battle);
        battle.Begin();
    }

    /// <summary>The three awards are for the first battle, the second battle and the first victory of the day.</summary>
    static bool HasEarned(Player player, int slot) => slot < Awards - 1 ? player.Counters[Battles] > slot : player.Counters.Has(Victories);

    static void TellQueue(Player player, bool waits, Player by) =>
        player.Send(new FrameWriter(eG2CType.c2G_GSNotifyBattlefieldJoinMatch).Bool(waits).Text(by.Role.Name, Role.NameLength));

    void Withdraw(GloryBattle battle)
    {
        // The matches are copied to a list first, so that nothing is removed from the dictionary
        // while it is being enumerated.
        foreach (var (player, _) in offered.Where(offer => offer.Value == battle).ToList()) offered.Remove(player);
    }
}

/// <summary>
/// Value is a flat list in groups of three: item, count, and 1 if the goods are bound.
/// </summary>
[Table("BattlefieldCommonCfg")]
sealed record GlorySetting(int[] Value);
