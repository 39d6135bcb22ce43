using System.Globalization;

namespace Realm;

[Table("CitywarAward")]
sealed record OccupationAwardRow(string Reward);

[Saved("city awards")]
sealed class CityAwardState
{
    /// <summary>The day of the war that was planned next when the player last took an award of occupation. He gets no other one before that
    /// war.</summary>
    public DateOnly ClaimedBefore { get; set; }
}

/// <summary>What holding a city brings to each member of the guild: pay every day, and an award after every war. A player who changes guilds does not
/// get them twice.</summary>
static class CityAwards
{
    const int RowsOfCity = 3;
    const Result DailyClaimed = (Result)(-99999307), OccupationClaimed = (Result)ResultCodes.CityAwardTaken;

    static readonly Counter paid = Counter.Daily("city.pay");

    public static bool MayClaimDaily(Player player, int city) => Holds(player, city) && !player.Counters.Has(paid);

    public static bool MayClaimOccupation(Player player, int city) =>
        Holds(player, city) && player.Role.State<CityAwardState>().ClaimedBefore != player.Server.Cities.State.Siege!.Day;

    public static Goods[] WeeklyPay(Server server) =>
        [.. Numbers(server.Row<SettingTextRow>(GuildRules.CityPaySetting)?.Value ?? "").Chunk(2).Select(pair => new Goods((uint)pair[0], pair[1]))];

    /// <summary>Reads awards that are written as "item,count|item,count,bound".</summary>
    public static Goods[] Parse(string text) =>
        [.. text.Split('|').Select(Numbers).Select(award => new Goods((uint)award[0], award[1]) { Bound = award is [_, _, 1] })];

    [Answers(eC2GType.c2s_441)]
    public static Result Claim(Player player, ref FrameReader r) => (r.I32(), r.I32()) switch
    {
        (var city, 0) => ClaimDaily(player, city),
        (var city, 1) => ClaimOccupation(player, city, eC2GType.c2s_441),
        _ => Result.Invalid,
    };

    [Answers(eC2GType.C2G_GetCityWarAward)]
    public static Result ClaimOfCapital(Player player, ref FrameReader r) => ClaimOccupation(player, Cities.Capital, eC2GType.C2G_GetCityWarAward);

    [Performs(GuildActions.ClaimCityGift)]
    public static Result ClaimGift(Player player, uint first, uint second) => ClaimOccupation(player, Cities.Capital, eC2GType.C2G_GCAction);

    static Result ClaimDaily(Player player, int city)
    {
        if (!Holds(player, city) || player.Server.Row<CityRow>(city) is not { } row) return WarRefusal.NotHolder;
        return player.Claim(paid, row.Pay) is { Refused: true } refusal ? refusal : Confirm(player, eC2GType.c2s_441, DailyClaimed);
    }

    static Result ClaimOccupation(Player player, int city, eC2GType request)
    {
        if (!Holds(player, city)) return WarRefusal.NotHolder;
        if (!MayClaimOccupation(player, city)) return Result.AlreadyClaimed;
        int step = player.Guild!.OfficeOf(player.Role) switch { Office.Leader => 3, Office.Member => 1, _ => 2 };
        if (player.Server.Row<OccupationAwardRow>(city * RowsOfCity + step) is not { } row) return Result.Invalid;
        if (player.Give(Parse(row.Reward)) is { Refused: true } refusal) return refusal;
        player.Role.State<CityAwardState>().ClaimedBefore = player.Server.Cities.State.Siege!.Day;
        return Confirm(player, request, OccupationClaimed);
    }

    /// <summary>Confirms that an award was claimed. Clients know this success by a negative code.</summary>
    static Result Confirm(Player player, eC2GType request, Result success)
    {
        player.Send(ResultMessage.Of(request, success));
        CityMessages.TellChanges(player);
        return Result.Answered;
    }

    static bool Holds(Player player, int city) => player.Guild is { } guild && player.Server.Cities.HolderOf(city) == guild;

    static int[] Numbers(string text) =>
        [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(number => int.Parse(number, CultureInfo.InvariantCulture))];
}
