using static Rules.eFighintPropertyCate;

namespace Realm;

sealed record LearnedFormation(int Level, int Experience);

[Saved("formations")]
sealed class FormationState
{
    /// <summary>The learned formations by their numbers.</summary>
    public Dictionary<int, LearnedFormation> Learned { get; } = [];
    /// <summary>The number of the formation in use; 0 for none.</summary>
    public int InUse { get; set; }

    /// <summary>The id of the row for a formation at the level that the role has learned; 0 if the role has not learned it.</summary>
    public int IdOf(int number) => Learned.TryGetValue(number, out var formation) ? number * 100 + formation.Level : 0;
}

/// <summary>Where a player stands in his team's formation.</summary>
sealed class FormationPlace
{
    public int Formation { get; set; }
    public int Position { get; set; }
}

/// <param name="Experience">The experience that fills this level.</param>
/// <param name="Boosts">For each position, the attribute that it raises by <paramref name="Percent"/>.</param>
/// <param name="Name">The formation's name, followed by its level.</param>
/// <param name="Restrains">The names of the formations that this one restrains, without their levels.</param>
[Table("Zhenfa")]
sealed record FormationRow(
    [Column("ActiveCost")] uint[] FirstBooks, [Column("Exp")] int Experience, [Column("Zhenfa_Book")] uint[] Books, int[] Boosts, int Percent,
    string Name = "", [Column("SuppressDes")] string[] Restrains = null!);

/// <summary>The experience that a book gives to its own formation, and to any other.</summary>
[Table("Item")]
sealed record FormationBookRow([Column("Param1")] int ForOwn = 0, [Column("Param2")] int ForOthers = 0);

/// <summary>The formation that a captain has started strengthens each member of his team according to his position.</summary>
static class Formations
{
    const int Count = 9;
    const Result NoBookChosen = (Result)(-99990782);

    [OnEnter]
    public static void Tell(Player player)
    {
        var state = player.Role.State<FormationState>();
        player.Send(new FrameWriter(eG2CType.s2c_811_GSNotifyZhenFaData).U8(0).I32(state.IdOf(state.InUse))
            .All([.. Enumerable.Range(1, Count)], (w, number) => w.I32(state.IdOf(number)).I32(state.Learned.GetValueOrDefault(number)?.Experience ?? 0)));
    }

    /// <summary>Gives the members of a team their positions. Called after each change of the team. A member who is offline keeps his position, as the
    /// team's window shows it.</summary>
    public static void Arrange(Team? team)
    {
        if (team is not { Seats: [var first, ..] }) return;
        var captain = first.Role.State<FormationState>();
        foreach (var (position, seat) in team.Seats.Index())
            if (seat.Player is { } member) Place(member, captain.IdOf(captain.InUse), position);
    }

    public static void Leave(Player player) => Place(player, 0, 0);

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum)
    {
        if (server.Roles.PlayerOf(role.Id)?.Transient<FormationPlace>() is not { } place) return;
        if (server.Row<FormationRow>(place.Formation) is not { } row || place.Position >= row.Boosts.Length) return;
        eFighintPropertyCate[] kinds = (eFighintPropertyCate)row.Boosts[place.Position] switch
        {
            eFPC_PAttackUL => [eFPC_PAttackDL, eFPC_PAttackUL, eFPC_MAttackDL, eFPC_MAttackUL],
            eFPC_PDefense => [eFPC_PDefense, eFPC_MDefense],
            var kind => [kind],
        };
        foreach (var kind in kinds)
            // The chance of critical blows is a percentage itself, so the formation's percent is simply added to it.
            if (kind == eFPC_Knowing) sum.Add(kind, row.Percent);
            else sum.AddPercent(kind, row.Percent);
    }

    /// <summary>How many percent harder the striker hits if his formation restrains that of the victim; otherwise 0.</summary>
    public static int AdvantageOver(Player striker, Player victim)
    {
        return RowOf(victim) is { } his && RowOf(striker)?.Restrains.Any(name => his.Name.StartsWith(name, StringComparison.Ordinal)) == true
            ? FormationRules.AdvantagePercent : 0;

        static FormationRow? RowOf(Player player) =>
            player.Transient<FormationPlace>().Formation is not 0 and var id ? player.Server.Row<FormationRow>(id) : null;
    }

    [Answers(eC2GType.C2G_GCAskZhenFaActive)]
    public static Result Learn(Player player, ref FrameReader r)
    {
        int id = r.I32();
        var learned = player.Role.State<FormationState>().Learned;
        if (id % 100 != 1 || player.Server.Row<FormationRow>(id) is not { } row || learned.ContainsKey(id / 100)) return Result.Invalid;
        if (player.Level < FormationRules.FirstLevel) return Result.LevelTooLow;
        if (player.Pay(new Goods(row.FirstBooks[0])) is { Refused: true } refusal) return refusal;
        learned[id / 100] = new(1, 0);
        player.Send(News(FormationNews.Learned, id));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCAskZhenFaShengJi)]
    public static Result Feed(Player player, ref FrameReader r)
    {
        var server = player.Server;
        var state = player.Role.State<FormationState>();
        int id = r.I32(), number = id / 100;
        var books = r.List(r.U8(), static (ref FrameReader r) => new Goods(r.U32(), r.I32())).FindAll(book => book.Count != 0);
        if (state.IdOf(number) != id || server.Row<FormationRow>(id) is not { } row) return Result.Invalid;
        if (books.Exists(book => book.Count < 0 || !row.Books.Contains(book.Item))) return Result.Invalid;
        if (server.Row<FormationRow>(id + 1) is null) return Result.AtMaximum;
        if (books.Count == 0) return NoBookChosen;
        int experience = state.Learned[number].Experience;
        var needed = NeededOf(books, ExperienceToTop(server, id) - experience);
        if (player.Pay([.. needed]) is { Refused: true } refusal) return refusal;

        experience += needed.Sum(book => book.Count * ExperienceOf(book.Item));
        for (; server.Row<FormationRow>(id + 1) is not null && experience >= server.Row<FormationRow>(id)!.Experience; id++)
            experience -= server.Row<FormationRow>(id)!.Experience;
        if (server.Row<FormationRow>(id + 1) is null) experience = 0;
        state.Learned[number] = new(id % 100, experience);
        player.Send(News(FormationNews.Fed, id, experience));
        Arrange(player.Team);
        return Result.Answered;

        // Takes only as many books as the next level needs. The others stay in the bag.
        List<Goods> NeededOf(List<Goods> chosen, int missing)
        {
            var needed = new List<Goods>();
            foreach (var book in chosen.TakeWhile(_ => missing > 0))
            {
                int worth = Math.Max(ExperienceOf(book.Item), 1), count = Math.Min((missing + worth - 1) / worth, book.Count);
                needed.Add(book with { Count = count });
                missing -= count * worth;
            }
            return needed;
        }

        int ExperienceOf(uint item) =>
            server.Row<FormationBookRow>(item) is not { } book ? 0 : item == row.FirstBooks[0] ? book.ForOwn : book.ForOthers;
    }

    [Answers(eC2GType.C2G_GCAskUseZhenFa)]
    public static Result Start(Player player, ref FrameReader r)
    {
        int id = r.I32();
        var state = player.Role.State<FormationState>();
        if (id == 0 || state.IdOf(id / 100) != id) return Result.Invalid;
        if (player.Team is not null && !player.LeadsTeam) return Result.NotAllowed;
        state.InUse = id / 100;
        player.Send(News(FormationNews.InUse, id));
        Arrange(player.Team);
        return Result.Answered;
    }

    static int ExperienceToTop(Server server, int id)
    {
        int sum = 0;
        for (; server.Row<FormationRow>(id + 1) is not null; id++) sum += server.Row<FormationRow>(id)!.Experience;
        return sum;
    }

    static void Place(Player player, int formation, int position)
    {
        var place = player.Transient<FormationPlace>();
        bool changes = place.Formation != formation || formation != 0 && place.Position != position;
        (place.Formation, place.Position) = (formation, position);
        if (!changes) return;
        player.Send(News(FormationNews.OfTeam, formation));
        player.UpdateAttributes();
    }

    static FrameWriter News(FormationNews kind, int id, int experience = 0) =>
        new FrameWriter(eG2CType.s2c_810_GSNotifyZhenFaStatus).U8((byte)kind).I32(id).I32(experience);
}
