namespace Realm;

/// <summary>The requests for carts that a player escorts alone or with his team.</summary>
static class EscortRequests
{
    const Result NeedsTeam = (Result)(-99993222), MateCannot = (Result)(-99993223);

    /// <summary>Refreshes the quality of the player's next cart. Crystals raise it by chance, a token for certain.</summary>
    [Answers(eC2GType.C2G_GCConvoyRefreshReq)]
    public static Result Refresh(Player player, ref FrameReader r)
    {
        var (_, withToken) = (r.I16(), r.Bool());
        var state = player.Role.State<EscortState>();
        if (Escorts.Refusal(player, CartKind.Own) is { } refusal) return refusal;
        if (state.Quality == EscortRules.BestGrade) return Result.AtMaximum;
        var row = ConvoyRow.For(player, CartKind.Own)!;
        if (player.Pay(withToken ? new Goods(row.Token) : Money.Crystals(row.RefreshPrice)) is { Refused: true } shortage) return shortage;
        state.Quality = withToken ? state.Quality + 1 : row.Refreshed(state.Quality);
        player.Send(new FrameWriter(eG2CType.G2C_GSConvoyRefreshRes).I32(0).U8((byte)state.Quality).U8(0 /* free refreshes */));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCConvoyGetReq)]
    public static Result Take(Player player, ref FrameReader r)
    {
        var (_, kind, grade) = (r.U8(), (CartKind)r.U8(), r.U8());
        if (kind is not (CartKind.Own or CartKind.Team)) return Result.Invalid;
        if (Escorts.Refusal(player, kind) is { } refusal) return refusal;
        if (kind == CartKind.Team) return TakeAsTeam(player, grade);
        var state = player.Role.State<EscortState>();
        (int quality, state.Quality) = (state.Quality, 1);
        SetOut(player, kind, quality);
        return Result.Answered;
    }

    /// <summary>Hands the player's cart in, together with those of his team mates who are there too.</summary>
    [Answers(eC2GType.C2G_GCConvoySubmitReq)]
    public static Result HandIn(Player player, ref FrameReader r)
    {
        if (player.Cart is not { Kind: not CartKind.Guild } own) return Escorts.HasNoCart;
        int goal = Escorts.GoalOf(player, own);
        if (!player.IsNearNpc(goal)) return Result.TooFar;
        foreach (var member in own.Kind == CartKind.Team ? player.MatesNearby.ToList() : [player])
        {
            if (member is not { Resident: null, Cart: { } cart } || cart.Kind != own.Kind || !member.IsNearNpc(goal)) continue;
            member.Send(new FrameWriter(eG2CType.G2C_GSConvoySubmitRes).I32(0));
            Escorts.Deliver(member, cart);
            member.Send(DayReport.Of(member));
        }
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCConvoyGiveUpReq)]
    public static Result GiveUp(Player player, ref FrameReader r) => Drop(player, 0, 0);

    [Performs(ContestActions.DropEscort)]
    public static Result Drop(Player player, uint first, uint second)
    {
        if (!player.IsEscorting) return Escorts.HasNoCart;
        Escorts.End(player);
        return Result.Answered;
    }

    /// <summary>Takes carts for the whole team, for which the leader pays. Real members must stand at the same NPC and have a run left
    /// today.</summary>
    static Result TakeAsTeam(Player leader, int grade)
    {
        if (grade is < 1 or > EscortRules.BestGrade) return Result.Invalid;
        if (!leader.LeadsTeam || leader.Team!.Members is not { Count: >= EscortRules.SmallestTeam } members) return NeedsTeam;
        if (members.Any(one => one.Level < grade * EscortRules.LevelsOfGrade)) return Result.LevelTooLow;
        if (members.Any(one => one.Resident is null && Escorts.Refusal(one, CartKind.Team) is not null)) return MateCannot;
        if (leader.Pay(ConvoyRow.For(leader, CartKind.Team)!.PriceOf(grade)) is { Refused: true } shortage) return shortage;
        foreach (var member in members.Where(one => one.Resident is null || one.Instance == leader.Instance)) SetOut(member, CartKind.Team, grade);
        return Result.Answered;
    }

    static void SetOut(Player player, CartKind kind, int grade)
    {
        const byte onlyRoad = 1;
        var cart = Escorts.Begin(player, kind, grade);
        player.Send(new FrameWriter(eG2CType.G2C_GSConvoyGetRes).I32(0).U8((byte)grade).U8(onlyRoad)
            .U8((byte)Activities.TimesDone(player, Escorts.ActivityOf(kind))).U32(cart.EndsAt));
        // The client of a team mate counts this run under the kind of cart that its window has shown last, so it is sent the true counts afterwards.
        player.Send(DayReport.Of(player));
    }
}
