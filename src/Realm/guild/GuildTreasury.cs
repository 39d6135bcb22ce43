using static Realm.GuildRefusal;
using static Rules.eGoldType;

namespace Realm;

[Table("GongHuiShop")]
sealed record GuildOfferRow(uint ItemId, [Column("getItemNum")] int Count, [Column("GongHuiShopLv")] int GuildLevel,
    [Column("ResourceNum")] int Price);

/// <summary>The members' contribution: how donations earn it, and what the guild's shop sells for it.</summary>
static class GuildTreasury
{
    public const int Activity = 33;
    const int SpendingOfDay = 5000;

    static readonly Counter donations = Counter.Daily("guild.donations"), spent = Counter.Daily("guild.spent");

    /// <summary>The client keeps the contribution twice, as a currency and as a token, and shows a message when either changes. To show only one, the
    /// realm sends one of the two within a list, for which the client shows none.</summary>
    [TellsCurrency(gongxiandu)]
    public static void TellContribution(Player player)
    {
        if (player.Guild is { } guild)
        {
            player.Send(GuildMessages.Members(player.Server, guild));
            TokenShop.TellContribution(player);
            // This message makes open windows read the new contribution.
            player.Send(PurseMessages.Amounts(player));
        }
        else
        {
            player.Send(GuildMessages.Assets(player.Role));
            TokenShop.TellAll(player);
        }
    }

    [OnGain]
    public static void CountContribution(Player player, Goods goods)
    {
        if (goods.Currency != gongxiandu || player.Guild is not { } guild || guild.Member(player.Role.Id) is not { } member) return;
        member.Contributed = int.CreateSaturating((long)member.Contributed + goods.Count);
        player.Server.Guilds.TellMembers(guild);
        ResidentGuilds.Promote(player, guild);
    }

    [ReportsDay]
    public static void Report(Player player, DayReport report) =>
        (report.GuildName, report.GuildContributionSpent) = (player.Role.Looks.GuildName, (ushort)player.Counters[spent]);

    [OnNewDay]
    public static void TellNewDay(Player player)
    {
        if (player.Resident is null && player.Guild is not null) TellDonations(player);
    }

    /// <param name="size">The size of the donation, from 0 to 2. Any other number only asks how many were made today.</param>
    [Performs(GuildActions.Donate)]
    public static Result Donate(Player player, uint size, uint second)
    {
        if (player.Guild is not { } guild) return NoGuild;
        var level = player.Server.Guilds.LevelOf(guild);
        (int[] Price, int[] Yield)[] offers = [(level.Small, level.SmallYield), (level.Medium, level.MediumYield), (level.Large, level.LargeYield)];
        if (size >= offers.Length) return TellDonations(player);
        if (player.Counters[donations] >= GuildRules.DonationsOfDay) return Result.LimitReached;
        var (price, yield) = offers[size];
        var (cost, reward) = (Money.Of((eGoldType)price[0], price[1]), Money.Of(gongxiandu, yield[0]));
        if (player.CanExchange([cost], [reward]) is { Refused: true } refusal) return refusal;
        player.Counters.Add(donations);
        player.Pay(cost);
        player.Give(reward);
        // The client works out the guild's gain by comparing this message with the wealth that it knows, so it must arrive before the new balance
        // does.
        TellDonations(player, guild.Treasury + yield[1], player.Role.Owns(gongxiandu));
        player.Server.Guilds.ChangeTreasury(guild, yield[1]);
        player.Server.Guilds.Log(guild, GuildEvent.Donated, player.Role.Name, $"{yield[1]}");
        player.Finish(Deed.Activity, Activity);
        return player.Answer(eG2CType.GS2_NotifyGuildDeprecateRes, w => w.I32(player.Role.Owns(gongxiandu)).I32(guild.Treasury));
    }

    /// <summary>Counts the daily donation of a resident. Residents own hardly any money, so each simply makes one medium donation a day.</summary>
    public static void CountResidentDonation(Server server, Guild guild, Role resident)
    {
        int[] yield = server.Guilds.LevelOf(guild).MediumYield;
        guild.Member(resident.Id)!.Contributed += yield[0];
        server.Guilds.ChangeTreasury(guild, yield[1]);
        server.Guilds.Log(guild, GuildEvent.Donated, resident.Name, $"{yield[1]}");
    }

    /// <summary>Opens the guild's shop from the bag. The guild's window opens the shop without asking the realm.</summary>
    [Performs(GuildActions.OpenShop)]
    public static Result OpenShop(Player player, uint first, uint second)
    {
        if (player.Guild is null) return NoGuild;
        player.Send(ScriptMessages.Of(ScriptType.OpenGuildShop));
        return Result.Answered;
    }

    [Answers(eC2GType.C2G_GCGuildShopBuyReq)]
    public static Result Buy(Player player, ref FrameReader r)
    {
        const eG2CType answer = eG2CType.GS2_NotifyGuildShopBuyRes;
        var (offer, count) = (player.Server.Row<GuildOfferRow>(r.U32()), r.U16());
        if (offer is null || count is < 1 or > ShopRules.MostAtOnce) return Result.Invalid;
        int price = offer.Price * count;
        Result result = player.Guild is not { } guild ? NoGuild
            : guild.Level < offer.GuildLevel ? NotSoldYet
            : player.Role.Owns(gongxiandu) < price ? LowContribution
            : player.Counters[spent] + price > SpendingOfDay ? SpentForToday
            : player.Exchange([Money.Of(gongxiandu, price)], [new(offer.ItemId, offer.Count * count) { Bound = true }]);
        if (result != Result.Done) return player.Answer(answer, result);
        player.Counters.Add(spent, price);
        player.Finish(Deed.Purchase, (int)offer.ItemId);
        return player.Answer(answer, w => w.I32(player.Role.Owns(gongxiandu)).I16((short)player.Counters[spent]));
    }

    static Result TellDonations(Player player, int treasury = 0, int contribution = 0)
    {
        player.Send(ScriptMessages.Of(ScriptType.TellDonations, (uint)player.Counters[donations], (uint)treasury, "",
            (uint)contribution, GuildRules.DonationsOfDay));
        return Result.Answered;
    }
}
