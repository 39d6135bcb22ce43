/*
 * Lets a role climb a ladder of offices, whose number in OfficeState decides its attributes,
 * title, rank line and daily salary. Answer receives the player's requests and passes them on to
 * refresh the board, take an office or claim the salary. Taking and claiming end with Tell, which
 * sends the client the new state. Residents get prestige and a fitting office without any request.
 */
namespace Realm;

[Saved("office")]
sealed class OfficeState
{
    /// <summary>The role's office; 0 for none.</summary>
    public int Held { get; set; }
}

[Table("guanzhi")]
sealed record OfficeRow(
    int Id,
    [Column("guanzhi_type_value")] int Prestige,
    [Column("shuxing")] int[] Attributes,
    [Column("jinbi")] int Gold,
    [Column("guanzhi_type2_value")] int Salary,
    [Column("chenghao")] int Title);

/// <summary>Prestige earns one office after the other, and is not spent on them. The office pays a salary each day.</summary>
static class Offices
{
    const Result EarlierOfficeFirst = (Result)(-99990783), HoldsNoOffice = (Result)(-99990785);

    static readonly Counter salary = Counter.Daily("office.salary");

    /// <summary>
    /// Runs on a new day too, because the last field rests on a daily counter.
    /// </summary>
    [OnEnter, OnNewDay]
    public static void Tell(Player player)
    {
        int held = player.Role.State<OfficeState>().Held;
        player.Send(new FrameWriter(eG2CType.s2c_816_GSNotifyGuanZhiData).I32(held).I32(held).Bool(player.Counters.Has(salary)));
    }

    /// <summary>
    /// Adds nothing while no row matches the held office.
    /// </summary>
    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum) =>
        sum.AddPairs(server.Row<OfficeRow>(role.State<OfficeState>().Held)?.Attributes ?? []);

    /// <summary>
    /// Sorts by prestige, not by office; the role's id settles ties, so the order is stable.
    /// </summary>
    [Ranks(22)]
    public static IEnumerable<RankLine> Holders(Server server) =>
        from role in server.Roles.All
        let office = role.State<OfficeState>().Held
        where office != 0
        orderby role.Owns(eGoldType.prestige) descending, role.Id
        select new RankLine(role, office, role.Owns(eGoldType.prestige));

    [FurnishesResidents]
    public static void AppointResident(Server server, Role role, Random dice)
    {
        // A function missing from the table opens at int.MaxValue, so the difference is negative
        // and the resident gets nothing.
        long levels = (long)role.Level - server.Tables.LevelOfFunction(FunctionName.openGuanZhiXiTong);
        if (levels <= 0 || role.Owns(eGoldType.prestige) > 0) return;
        // The id spreads residents of equal level by 0 to 199: 10 levels and id 5 give 10 * 40 +
        // 185 = 585.
        int prestige = role.Purse[eGoldType.prestige] = (int)(levels * (30 + levels) + role.Id * 37 % 200);
        // The count serves as an office number, which needs ids from 1 without gaps and prestige
        // that rises with them.
        role.State<OfficeState>().Held = server.Rows<OfficeRow>().Count(office => office.Prestige <= prestige);
        if (server.Row<OfficeRow>(role.State<OfficeState>().Held) is { } held) server.GrantTitle(role, held.Title);
    }

    /// <summary>
    /// Both fields are read before the choice, so each request must carry the second one even where
    /// it is ignored.
    /// </summary>
    [Answers(eC2GType.c2s_827_GCReqGuanZhi, Skips = 4)]
    public static Result Answer(Player player, ref FrameReader r) => ((OfficeRequest)r.U32(), r.I32()) switch
    {
        (OfficeRequest.RefreshBoard, _) => OfficeBoard.Refresh(player),
        (OfficeRequest.TakeOffice, var office) => Take(player, office),
        (OfficeRequest.ClaimSalary, _) => ClaimSalary(player),
        _ => Result.Invalid,
    };

    static Result Take(Player player, int id)
    {
        var state = player.Role.State<OfficeState>();
        if (player.Server.Row<OfficeRow>(id) is not { } office) return Result.Invalid;
        if (player.Level < player.Server.Tables.LevelOfFunction(FunctionName.openGuanZhiXiTong)) return Result.LevelTooLow;
        // With office 3 held, 3 is already claimed, 5 comes too early, and only 4 goes on.
        if (id <= state.Held) return Result.AlreadyClaimed;
        if (id != state.Held + 1) return EarlierOfficeFirst;
        if (player.Role.Owns(eGoldType.prestige) < office.Prestige) return Result.NotEnoughCurrency - (int)eGoldType.prestige;
        state.Held = id;
        // Here id - 1 is the office held until now.
        ChangeTitle(player.Server, player.Role, player.Server.Row<OfficeRow>(id - 1)?.Title ?? 0, office.Title);
        // Must follow the change of Held, which AddShare reads.
        player.UpdateAttributes();
        Tell(player);
        return Result.Answered;
    }

    /// <summary>Gives a role the title of its new office in place of the former one. The role wears the new title, unless the player has chosen
    /// another.</summary>
    static void ChangeTitle(Server server, Role role, int former, int title)
    {
        server.RevokeTitle(role, former);
        server.GrantTitle(role, title);
        if (role.Looks.Title == 0) server.WearTitle(role, title);
    }

    /// <summary>
    /// Pays by the office held at the time of the claim, so a promotion earlier that day counts.
    /// </summary>
    static Result ClaimSalary(Player player)
    {
        if (player.Server.Row<OfficeRow>(player.Role.State<OfficeState>().Held) is not { } office) return HoldsNoOffice;
        if (player.Claim(salary, [Money.Gold(office.Gold), Money.Of(eGoldType.salary, office.Salary)]) is { Refused: true } refusal) return refusal;
        Tell(player);
        return Result.Answered;
    }
}
