/*
 * Handles what players ask of the capital's war: a guild leader's bid for the siege, queries about
 * bids, castellan and history, and purchases for merit. Each handler checks its conditions in turn
 * and returns the first refusal. On success it ends in Answer, which sends one message to the
 * player who asked.
 */
namespace Realm;

[Table("CityBattleShop")]
sealed record MeritOfferRow([Column("itemID")] uint Item, [Column("getItemNum")] int Count, [Column("ResourceType")] eGoldType Currency,
    int Cost, int DailyLimit);

static class CityRequests
{
    static readonly Counter bought = Counter.Daily("city.shop");

    [OnEnter, TellsCurrency(eGoldType.battleAchievement)]
    public static void TellMerit(Player player) => player.Send(ScriptMessages.Of(ScriptType.TellMerit, (uint)player.Role.Owns(eGoldType.battleAchievement)));

    [Answers(eC2GType.C2G_GCCityBattleBidReq)]
    public static Result SignUp(Player player, ref FrameReader r)
    {
        var server = player.Server;
        if (player.Guild is not { } guild) return GuildRefusal.NoGuild;
        if (guild.LeaderId != player.Role.Id) return GuildRefusal.OfficeTooLow;
        // Bidding ends at the very moment of BidsClose, as the comparison includes equality.
        if (server.Cities.State.Siege is not { } siege || server.Clock >= siege.BidsClose) return WarRefusal.BidsClosed;
        // Guilds holds the defender as well as the bidders, so a second check tells the two
        // refusals apart.
        if (siege.Guilds.Contains(guild.Id)) return guild.Id == siege.Defender ? WarRefusal.Defends : WarRefusal.HasBid;
        // The fee comes after all other checks, since this call already takes the money; a refused
        // bid costs nothing.
        if (!server.Guilds.ChangeTreasury(guild, -GuildWarRules.SiegeFee)) return GuildRefusal.LowTreasury;
        // The order of bids matters later: SiegeField.CampFor places attackers outside by index
        // modulo 2, so the first and third bidders share a camp.
        siege.Bidders.Add(guild.Id);
        server.Guilds.Tell(guild, "本帮已报名城战，周六晚八点开战！");
        player.Send(new FrameWriter(eG2CType.GS_GSNotifyBidSucc));
        return Answer(player, CityMessages.Bids(server));
    }

    [Answers(eC2GType.C2G_GCQueryCityBattleInfo)]
    public static Result AskBids(Player player, ref FrameReader r) => Answer(player, CityMessages.Bids(player.Server));

    [Answers(eC2GType.C2G_GCQueryCityInfo)]
    public static Result AskCastellan(Player player, ref FrameReader r) => Answer(player, CityMessages.Castellan(player));

    [Answers(eC2GType.C2G_GCCityHistoryReq)]
    public static Result AskHistory(Player player, ref FrameReader r) => Answer(player, CityMessages.History(player.Server));

    [Performs(GuildActions.BuyForMerit)]
    public static Result Buy(Player player, uint id, uint second)
    {
        if (player.Server.Row<MeritOfferRow>(id) is not { } offer) return Result.Invalid;
        // Each offer has its own daily counter, keyed by its row id. With a DailyLimit of 5, a
        // count of 5 is refused here, before goods and price are built.
        if (player.Counters[bought.For((int)id)] >= offer.DailyLimit) return Result.LimitReached;
        Goods ware = new(offer.Item, offer.Count) { Bound = true }, price = Money.Of(offer.Currency, offer.Cost);
        if (player.Claim(bought.For((int)id), [ware], offer.DailyLimit, [price]) is { Refused: true } refusal) return refusal;
        player.Finish(Deed.Purchase, (int)offer.Item);
        return Answer(player, ScriptMessages.Notice("兑换成功"));
    }

    static Result Answer(Player player, FrameWriter message)
    {
        player.Send(message);
        return Result.Answered;
    }
}
