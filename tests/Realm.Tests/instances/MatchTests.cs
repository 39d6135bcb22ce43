/*
 * Covers fights between two camps and the queue that brings players together for them. Match
 * decides who may strike whom, keeps the score and sends everybody home; MatchQueue gathers
 * players, asks each to confirm and starts when the sides are full. PairQueue only writes down
 * what the queue reports, so no fight follows a start. The server's Asks carry the question, and a
 * test answers it in the place of the client.
 */
namespace RealmTests;

public sealed class MatchTests : ResidentWorld
{
    const string Ready = "ready";

    readonly Camp red = new(2, 20, 20), blue = new(3, 30, 20);

    sealed class PairQueue(Server server) : MatchQueue(server, Ready, camps: 2, campSize: 2)
    {
        public List<IReadOnlyList<IReadOnlyList<Player>>> Started { get; } = [];
        public List<(Player Who, Player By)> Dropped { get; } = [];

        protected override void OnDropped(Player player, Player by) => Dropped.Add((player, by));
        protected override void Start(IReadOnlyList<IReadOnlyList<Player>> sides) => Started.Add(sides);
    }

    [Fact]
    public void Camps_fight_after_the_countdown_without_guilt_until_one_has_the_score()
    {
        var (friend, foe) = (Join(2), Join(3));
        // The player chooses to fight everybody before he enters. In the match his camp must count
        // for more than this choice, and afterwards he must have it back.
        Mine.Send(new FrameWriter(eC2GType.G2C_GCReportFightMode).U8((byte)BATTLE_MODE.BM_FREE));
        var match = new Match(Server, Cave, red, blue) { WinningScore = 2 };
        match.Enter(Me, red);
        match.Enter(friend, red);
        match.Enter(foe, blue);
        var tower = match.Spawn(HareAt(20, 24) with { Faction = red.Faction });
        Assert.False(Sides.MayStrike(Me, foe));
        // The countdown is over after these six seconds. Before that not even a foe may be struck.
        Pass(6);
        Assert.Equal([true, false, false], new IFighter[] { foe, friend, tower }.Select(one => Sides.MayStrike(Me, one)));
        Assert.True(Sides.MayStrike(foe, tower));

        foe.NoteAttack(Me);
        Slay(Me, foe);
        // The first kill brings 1 of the 2 points needed, so the foe rises inside the match and it
        // goes on.
        Pass(6);
        Assert.Equal((true, match, null), (foe.Alive, foe.Instance, match.Ending));
        Slay(Me, foe);
        Assert.Equal((red, 2, 0), (match.Winner, match.ContestantOf(Me)!.Streak, Me.Role.Guilt));
        // Long enough for all to be sent home, where the foe belongs to no camp and is at peace
        // again.
        Pass(31);
        Assert.Equal((0u, BATTLE_MODE.BM_PEASE, true), (foe.Faction, foe.Mode, foe.Alive));
        Assert.Equal(BATTLE_MODE.BM_FREE, Me.Mode);
        Assert.False(Sides.MayStrike(foe, Me));
    }

    [Fact]
    public void A_visit_to_a_match_takes_no_blame_from_whoever_began_in_the_field()
    {
        var victim = Join(2);
        // The victim notes Me first and Me notes him second, so Me counts as the one who began.
        // Entering and leaving a match must not wipe this out, or the kill afterwards would bring
        // no guilt.
        victim.NoteAttack(Me);
        Me.NoteAttack(victim);
        new Match(Server, Cave, red, blue).Enter(victim, blue);
        victim.LeavePrivateInstance();
        victim.NoteAttack(Me);
        Slay(Me, victim);
        Assert.Equal(PkRules.GuiltOfKill, Me.Role.Guilt);
    }

    /// <summary>
    /// A lead of one point is enough. With equal scores nobody wins, though the match ends by time
    /// all the same.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void When_the_time_is_up_the_leading_camp_wins(int lead, bool won)
    {
        var match = new Match(Server, Cave, red, blue) { TimeLimit = 20 };
        match.Enter(Me, red);
        match.Enter(Join(2), blue);
        match.AddScore(blue, lead);
        Pass(21);
        Assert.Equal((Ending.TimeUp, won ? blue : null), (match.Ending, match.Winner));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_resident_wins_a_duel_against_one_who_stands_still_or_leaves(bool leaves)
    {
        // Nobody rises again when ReviveSeconds is infinite, so one death decides the duel.
        var duel = new Match(Server, Cave, red, blue) { ReviveSeconds = double.PositiveInfinity };
        duel.Enter(Me, red);
        duel.Enter(Pick(), blue);
        if (leaves) Mine.Leave();
        Until(() => duel.Winner == blue, 120);
    }

    [Theory]
    [InlineData(eC2GType.GC_GCReqLocalRelive)]
    [InlineData(eC2GType.C2G_GuildBattleAskRelive)]
    public void Whoever_is_out_cannot_ask_to_rise(eC2GType request)
    {
        var (match, foe) = (new Match(Server, Cave, red, blue) { ReviveSeconds = double.PositiveInfinity }, Join(3));
        match.Enter(Me, red);
        // A second player in the same camp keeps the match going after the death of the first, so
        // the requests to rise are made while it is still open.
        match.Enter(Join(2), red);
        match.Enter(foe, blue);
        Slay(foe, Me);
        Mine.Send(new FrameWriter(request));
        Assert.Equal((false, null), (Me.Alive, match.Ending));
    }

    [Fact]
    public void Residents_fill_a_queue_and_a_party_stays_together()
    {
        var (queue, friend) = (new PairQueue(Server), Join(2));
        Assert.True(queue.Join(Me, friend));
        // He is already in the queue with his party and must not get a second place.
        Assert.False(queue.Join(friend));
        // Answer returns false until the question has been put, so it is tried again until it
        // counts.
        Until(() => Server.Asks.Answer(Me, Ready, yes: true), 10);
        Pass(5);
        // One of the party has not confirmed yet. His answer then starts the match at once,
        // without a further step.
        Assert.Empty(queue.Started);
        Server.Asks.Answer(friend, Ready, yes: true);
        var sides = Assert.Single(queue.Started);
        Assert.Equal([Me, friend], sides[0]);
        // Two different residents make up the other side. They are still free, as Start does no
        // more here than keep the list.
        Assert.Equal(2, sides[1].Distinct().Count(one => one.Resident is { IsFree: true }));
        Assert.False(queue.Has(Me));
    }

    /// <summary>
    /// When he is silent, nothing below does anything for him and his time simply runs out. With a
    /// cart to escort even his yes does not count.
    /// </summary>
    [Theory]
    [InlineData("refuses")]
    [InlineData("is silent")]
    [InlineData("leaves the queue")]
    [InlineData("logs out")]
    [InlineData("escorts a cart")]
    public void Whoever_does_not_confirm_is_dropped_and_the_others_wait_on(string how)
    {
        var (queue, him) = (new PairQueue(Server), Join(2));
        queue.Join(Me);
        queue.Join(him);
        Until(() => Server.Asks.Answer(Me, Ready, yes: true), 10);
        if (how == "refuses") Server.Asks.Answer(him, Ready, yes: false);
        if (how == "leaves the queue") queue.Leave(him);
        if (how == "logs out") him.Leave();
        if (how == "escorts a cart")
        {
            him.Role.State<EscortState>().Cart = new(CartKind.Own, Grade: 1, Row: 1, EndsAt: 0, PaysDouble: false);
            Server.Asks.Answer(him, Ready, yes: true);
        }
        // The one who did confirm stays in the queue and is asked anew. The 25 seconds leave room
        // for the silent one's time to run out first.
        Until(() => Server.Asks.Answer(Me, Ready, yes: true), 25);
        Pass(5);
        Assert.Equal([(him, him)], queue.Dropped);
        // Residents fill the places, so the only real player in the match is the one who confirmed
        // twice.
        Assert.Equal([Me], Assert.Single(queue.Started).SelectMany(side => side).Where(one => one.Resident is null));
    }

    [Fact]
    public void A_party_hears_who_of_it_did_not_confirm()
    {
        var (queue, mate) = (new PairQueue(Server), Join(2));
        queue.Join(Me, mate);
        Until(() => Server.Asks.Answer(Me, Ready, yes: true), 10);
        Pass(25);
        // A party falls out as a whole, even the member who said yes. Each pair names who was
        // dropped and then whose missing answer caused it.
        Assert.Equal([(Me, mate), (mate, mate)], queue.Dropped);
    }
}
