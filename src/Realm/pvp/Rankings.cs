namespace Realm;

/// <summary>Marks a method <c>(Server)</c> that returns the lines of the ranking with this number, the best first.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class RanksAttribute(byte category) : Attribute
{
    public byte Category => category;
}

/// <summary>A line of a ranking. What its two values mean depends on the ranking.</summary>
sealed record RankLine(Role Role, int Value, int SecondValue = 0)
{
    /// <summary>The pet that is ranked, in a ranking of pets.</summary>
    public OwnedPet? Pet { get; init; }
    /// <summary>The guild that is ranked, in a ranking of guilds. It is represented by its leader, and all its members share the place.</summary>
    public Guild? Guild { get; init; }

    public bool IsOf(Player player) => Role == player.Role || (Guild is not null && Guild == player.Guild);
}

/// <summary>Sends the pages of the rankings that features offer.</summary>
static class Rankings
{
    const int LinesOfPage = 20, MostLines = 100;

    static readonly Dictionary<byte, Func<Server, IEnumerable<RankLine>>> rankings = Marked.Methods<RanksAttribute>()
        .ToDictionary(found => found.Mark.Category, found => Marked.Bind<Func<Server, IEnumerable<RankLine>>>(found.Method));

    /// <summary>Ranks all roles whose value is above 0, the highest value first. Of two equal roles the stronger one comes first.</summary>
    public static IEnumerable<RankLine> BestBy(this Server server, Func<Role, long> value) =>
        from role in server.Roles.All
        let reached = value(role)
        where reached > 0
        orderby reached descending, role.Power descending, role.Id
        select new RankLine(role, int.CreateSaturating(reached));

    [Answers(eC2GType.C2G_GCNewQueryRankInfo)]
    public static Result SendPage(Player player, ref FrameReader r)
    {
        var (category, page) = (r.U8(), r.U8());
        if (category == MarriageRules.Ranking) return CoupleRanking.Send(player);
        if (TournamentRanks.Has(category)) return TournamentRanks.Send(player, category);
        if (!rankings.TryGetValue(category, out var ranking)) return Result.Invalid;
        var all = ranking(player.Server).Take(MostLines).ToList();
        var lines = all.Skip(page * LinesOfPage).Take(LinesOfPage).ToList();
        player.Send(new FrameWriter(eG2CType.GS_GSNewRankList)
            .U8(category).U8((byte)lines.Count).U8((byte)((all.Count + LinesOfPage - 1) / LinesOfPage))
            .I32(all.FindIndex(line => line.IsOf(player)))
            .All(lines, (w, line) => Write(w, player.Server, line)));
        return Result.Answered;
    }

    static void Write(FrameWriter w, Server server, RankLine line)
    {
        var role = line.Role;
        w.Text(role.Name, Role.NameLength).U32(role.Id).U16((ushort)role.Level).U32(role.Power).U8((byte)role.Career).U8(role.Sex)
            .Bool(server.Roles.PlayerOf(role.Id) is not null).U32(role.Looks.PortraitFrame).U32(role.Looks.Portrait)
            .I32(line.Value).I32(line.SecondValue).Text(role.Looks.Guild != 0 ? role.Looks.GuildName : "NULL", Role.NameLength)
            .U64(line.Pet?.Id ?? 0).Bool(line.Pet is { Look: not 0 }).U32(line.Pet?.Form ?? 0).U16((ushort)(line.Pet?.Level ?? 0));
    }
}
