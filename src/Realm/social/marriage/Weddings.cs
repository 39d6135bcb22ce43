namespace Realm;

/// <summary>Proposals and weddings. When a proposal is accepted, the two are betrothed and taken to the wedding place, where the officiant marries
/// them for a fee.</summary>
static class Weddings
{
    public const Result NoLongerAsked = (Result)(-99992233);
    const Result NoCouple = (Result)(-99992234), AlreadyMarried = (Result)(-99992235), TooYoung = (Result)(-99992236),
        TooLittleFriendship = (Result)(-99992237), NotBetrothed = (Result)(-99992238), AlreadyBetrothed = (Result)(-99992239);
    const string Proposal = "proposal";
    /// <summary>Seconds that the partner has to answer a proposal. The client's window closes after thirty seconds, but on a slow computer it opens
    /// late.</summary>
    const double AnswerSeconds = 40;
    /// <summary>The cell of the city at which clients show the ceremony.</summary>
    const int AltarX = 63, AltarZ = 26;
    /// <summary>Seconds until the clients see the couple at the altar, and seconds for which a resident then stays there before he walks
    /// on.</summary>
    const double ArrivalSeconds = 2, CeremonySeconds = 5;

    public static Place Altar(Server server) => server.Maps.EntranceOf(MapIds.City)! with { X = AltarX, Z = AltarZ };

    /// <summary>The client sends this when it opens the window of a proposal. A player who is betrothed already is told so now, before he buys
    /// another gift.</summary>
    [Performs(SocialActions.PrepareProposal)]
    public static Result PrepareProposal(Player player, uint first, uint second)
    {
        var partner = player.PartnerBeside?.Role ?? player.Server.Roles.Find(player.Role.State<MarriageState>().Betrothed);
        return partner is not null && AreBetrothed(player.Role, partner) ? AlreadyBetrothed : Result.Done;
    }

    [Answers(eC2GType.G2C_GCReqCoertship)]
    public static Result AskToPropose(Player player, ref FrameReader r) =>
        player.PartnerBeside is { } partner && partner.Role.Id == r.U32() ? Propose(player, partner) : NoCouple;

    public static Result Propose(Player player, Player partner)
    {
        if (Obstacle(player, partner) is { } obstacle) return obstacle;
        if (!player.IsNearNpc(MarriageRules.Matchmaker)) return Result.TooFar;
        if (player.CanExchange(GiftOf(player), []) is { Refused: true } refusal) return refusal;
        var ask = new Ask(Proposal, player, partner, reply => HearAnswer(player, partner, reply)) { Seconds = AnswerSeconds };
        if (!player.Server.Asks.Put(ask)) return Result.AskedJustNow;
        partner.Send(MarriageMessages.Question(eG2CType.C2G_GSSNotifyCoertship, player.Role));
        return Result.Answered;
    }

    [Answers(eC2GType.G2C_GCConFirmCoertship)]
    public static Result Answer(Player player, ref FrameReader r)
    {
        var (from, yes) = (r.U32(), r.Bool());
        return player.Server.Asks.Answer(player, Proposal, yes, from) ? Result.Answered : NoLongerAsked;
    }

    [Performs(SocialActions.AskWeddingRules)]
    public static Result TellRules(Player player, uint first, uint second)
    {
        int met = Rules(player).Index().Sum(rule => rule.Item is null ? 1 << rule.Index : 0);
        player.Send(ScriptMessages.Of(ScriptType.ShowWeddingRules, (uint)met));
        return Result.Answered;
    }

    [Performs(SocialActions.Wed)]
    public static Result Wed(Player player, uint first, uint second)
    {
        var server = player.Server;
        if (Rules(player).FirstOrDefault(unmet => unmet is not null) is { } obstacle) return obstacle;
        if (!player.LeadsTeam) return TeamRequests.NotLeader;
        if (!player.IsNearNpc(MarriageRules.Officiant)) return Result.TooFar;
        if (player.Pay(new MarriageTerms(server).WeddingFee) is { Refused: true } refusal) return refusal;
        var partner = player.PartnerBeside!;
        Marriages.Join(server, player.Role, partner.Role);
        foreach (var spouse in (Player[])[player, partner]) spouse.Send(ScriptMessages.Of(ScriptType.EndWedding, 1));
        server.Announce($"{player.Role.Name}与{partner.Role.Name}今日喜结连理！金刚闻讯赶来抢亲，各位少侠可找礼官前去相助。");
        server.Service<Robbery>().Begin();
        return Result.Answered;
    }

    /// <summary>Returns why the player cannot propose to his partner; null if he can.</summary>
    public static Result? Obstacle(Player player, Player partner) =>
        player.PartnerBeside != partner || player.Role.Sex == partner.Role.Sex ? NoCouple
        : player.Role.Looks.Spouse != 0 || partner.Role.Looks.Spouse != 0 ? AlreadyMarried
        : AreBetrothed(player.Role, partner.Role) ? AlreadyBetrothed
        : !AreOfAge(player, partner) ? TooYoung
        : !AreClose(player, partner) ? TooLittleFriendship
        : null;

    /// <summary>Checks the five rules of a wedding, in the order of its window. Returns null for each rule that is met.</summary>
    static Result?[] Rules(Player player)
    {
        var partner = player.Team?.Members.FirstOrDefault(mate => mate != player);
        return
        [
            partner is not null && player.PartnerBeside == partner && partner.Role.Sex != player.Role.Sex ? null : NoCouple,
            partner is not null && AreBetrothed(player.Role, partner.Role) ? null : NotBetrothed,
            partner is not null && AreOfAge(player, partner) ? null : TooYoung,
            partner is not null && AreClose(player, partner) ? null : TooLittleFriendship,
            player.CanExchange([new MarriageTerms(player.Server).WeddingFee], []) is { Refused: true } refusal ? (Result)refusal : null,
        ];
    }

    public static bool AreBetrothed(Role one, Role other) =>
        one.State<MarriageState>().Betrothed == other.Id && other.State<MarriageState>().Betrothed == one.Id;

    static bool AreOfAge(Player player, Player partner)
    {
        var (leader, second) = player.LeadsTeam ? (player, partner) : (partner, player);
        return leader.Level >= MarriageRules.LeaderLevel && second.Level >= new MarriageTerms(player.Server).PartnerLevel;
    }

    static bool AreClose(Player player, Player partner) => player.Role.FriendshipWith(partner.Role) >= new MarriageTerms(player.Server).Friendship;

    /// <summary>Returns the gift that a proposal costs. Residents give none, as they have no bag to pay from.</summary>
    static Goods[] GiftOf(Player player) => player.Resident is null ? [new MarriageTerms(player.Server).Gift] : [];

    static void HearAnswer(Player player, Player partner, Reply reply)
    {
        Player[] both = [player, partner];
        if (reply == Reply.No)
            foreach (var one in both) one.Send(MarriageMessages.ProposalAnswered(player.Role, partner.Role, agreed: false));
        else if (reply != Reply.Yes) player.Send(ScriptMessages.Notice("marry_no_answer"));
        else if (Obstacle(player, partner) is not null || player.Instance is PrivateInstance || player.Pay(GiftOf(player)).Refused)
            foreach (var one in both) one.Send(ScriptMessages.Notice("marry_conditions_changed"));
        else Betroth(player, partner);
    }

    static void Betroth(Player player, Player partner)
    {
        var server = player.Server;
        Player[] both = [player, partner];
        (player.Role.State<MarriageState>().Betrothed, partner.Role.State<MarriageState>().Betrothed) = (partner.Role.Id, player.Role.Id);
        foreach (var one in both)
        {
            one.Travel(Altar(server));
            if (one.Resident is not { Leader: { } leader } resident) continue;
            resident.Stay();
            server.Timers.After(ArrivalSeconds + CeremonySeconds, () =>
            {
                if (one.IsMateOf(leader)) resident.Follow(leader);
            });
        }
        // The answer is sent after the journey to the altar, as clients look for the two there when they get it.
        server.Timers.After(ArrivalSeconds, () =>
        {
            foreach (var one in both) one.Send(ScriptMessages.Of(ScriptType.BeginOwnWedding));
            foreach (var witness in server.Players.Values.Where(one => both.Contains(one) || one.Seen.Contains(player)))
                witness.Send(MarriageMessages.ProposalAnswered(player.Role, partner.Role, agreed: true));
            foreach (var one in both) one.Tell("你们已订下婚约。请队长找身旁的礼官举行婚礼。");
        });
    }
}
