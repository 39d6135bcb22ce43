using static Realm.GuildRefusal;

namespace Realm;

enum StockEvent : byte { Donated, Taken, TaskReward, Cleaned }

sealed record StockRecord(uint Serial, StockEvent Event, uint Item, int Count, uint Time, string Name);

sealed class GuildStock
{
    public List<Goods> Goods { get; } = [];
    /// <summary>Rises with each change of the stock. Requests name positions in the stock, which are valid for one version only.</summary>
    public uint Version { get; set; } = 1;
    public List<StockRecord> Records { get; } = [];
}

/// <summary>The last record of the stock that the player's client has got. Clients keep all records, so each one is sent once.</summary>
sealed class SeenStock
{
    public uint Serial { get; set; }
}

[Table("Item")]
sealed record StoreItemRow([Column("guildprice")] int Points = 0, [Column("guildcontribute")] bool Accepted = false);

[Table("PublicData")]
sealed record SettingTextRow(string Value = "");

/// <summary>The guild's warehouse: what a member gives earns him as many points as it costs another to take it.</summary>
static class GuildStore
{
    const int MostRecords = 50, PlacesMade = 30;

    static readonly Counter standingTaken = Counter.Daily("guild.standing");

    /// <summary>Sends the stock. The client also asks for it whenever it is told that the stock has changed.</summary>
    [Answers(eC2GType.c2s_437, Skips = 4)]
    public static Result Show(Player player, ref FrameReader r) => player.Guild is { } guild ? Tell(player, guild.Stock) : NoGuild;

    [Answers(eC2GType.c2s_432, Skips = 4)]
    public static Result Donate(Player player, ref FrameReader r)
    {
        var (place, count, purse) = (r.U16(), r.U16(), player.Role.Purse);
        if (player.Guild is not { } guild) return NoGuild;
        if (player.Role.Bag[place] is not { } stack) return Result.NoSuchItem;
        if (player.Server.Row<StoreItemRow>(stack.Item) is not { Accepted: true } row
            || stack is not { Bound: false, Expires: 0, Param: 0, Equipment: null or { StrengthenLevel: 0, StarLevel: 0 } }) return NotAccepted;
        if (!HasRoom(guild.Stock, stack)) return StockFull;
        var outcome = player.Pay(Goods.At(place, count));
        if (outcome.Refused) return outcome;
        Put(player.Server, guild, player.Role, outcome.Paid[0], StockEvent.Donated);
        int points = int.CreateSaturating((long)row.Points * count);
        purse.GuildStorePoints = int.CreateSaturating((long)purse.GuildStorePoints + points);
        return Confirm(player, guild, StockEvent.Donated, points);
    }

    [Answers(eC2GType.c2s_433)]
    public static Result Take(Player player, ref FrameReader r)
    {
        var (position, count, version) = (r.U16(), r.U16(), r.U32());
        if (player.Guild is not { Stock: var stock } guild) return NoGuild;
        bool standing = position >= GuildRules.FirstStanding;
        if (!standing && version != stock.Version) return StockChanged;
        var offer = standing ? Standing(player.Server).ElementAtOrDefault(position - GuildRules.FirstStanding) : stock.Goods.ElementAtOrDefault(position);
        if (offer is null || count < 1 || count > Math.Min(offer.Count, ShopRules.MostAtOnce)) return Result.Invalid;
        long points = (long)count * player.Server.Row<StoreItemRow>(offer.Item)!.Points;
        if (player.Role.Purse.GuildStorePoints < points) return LowPoints;
        // Points can be had for anything that merchants sell. So without a limit, gold would buy any amount of these goods.
        var taken = standingTaken.For(offer.Item);
        if (standing && GuildRules.StandingOfDay - player.Counters[taken] is var left && count > left)
        {
            player.Send(ScriptMessages.Notice(left > 0 ? $"今日还可兑换{left}件" : "今日已兑换完，明日再来吧"));
            return Result.Answered;
        }
        if (player.Give(offer with { Count = count }) is { Refused: true } refusal) return refusal;
        player.Role.Purse.GuildStorePoints -= (int)points;
        if (standing) player.Counters.Add(taken, count);
        if (!standing && count == offer.Count) stock.Goods.RemoveAt(position);
        else if (!standing) stock.Goods[position] = offer with { Count = offer.Count - count };
        Record(player.Server, stock, player.Role, offer with { Count = count }, StockEvent.Taken);
        return Confirm(player, guild, StockEvent.Taken, (int)points);
    }

    /// <summary>Lets the leader throw away one entry of the stock, or all equipment up to a level and a quality.</summary>
    [Answers(eC2GType.c2s_434)]
    public static Result Clean(Player player, ref FrameReader r)
    {
        bool single = r.I32() == 1;
        uint level = r.U32();
        byte quality = r.U8();
        int position = r.I32();
        if (player.Guild is not { Stock: var stock } guild || guild.LeaderId != player.Role.Id) return OnlyLeaderCleans;
        // The request does not name the version of the stock that it means, and the leader must not destroy what he has not seen.
        if (player.Transient<SeenStock>().Serial != stock.Version) return StockChanged;
        List<int> chosen = [.. from entry in stock.Goods.Index() where single ? entry.Index == position : Fits(entry.Item) select entry.Index];
        if (chosen.Count == 0) return NothingToClean;
        TakeOut(player.Server, stock, player.Role, chosen);
        return Tell(player, stock);

        bool Fits(Goods goods) =>
            Item.Of(player.Server, goods.Item) is { Type: eItemType.eEquip } item && item.Level <= level && item.Quality <= quality;
    }

    /// <summary>Cleans up at midnight for a resident leader, since nobody else may do so. If all places are taken, the poorest things are thrown
    /// away, equipment before all others.</summary>
    public static void MakeRoom(Server server, Guild guild)
    {
        if (guild.Stock.Goods.Count < GuildRules.StorePlaces || server.Roles.Find(guild.LeaderId) is not { } leader) return;
        var poorest = from entry in guild.Stock.Goods.Index()
                      let item = Item.Of(server, entry.Item.Item)
                      orderby item?.Type is not (eItemType.eEquip or eItemType.ePetEquip), item?.Quality, item?.Level
                      select entry.Index;
        TakeOut(server, guild.Stock, leader, [.. poorest.Take(PlacesMade)]);
    }

    static void TakeOut(Server server, GuildStock stock, Role by, List<int> indexes)
    {
        foreach (int index in indexes.OrderDescending())
        {
            Record(server, stock, by, stock.Goods[index], StockEvent.Cleaned);
            stock.Goods.RemoveAt(index);
        }
    }

    /// <summary>Puts goods into the store. Nothing happens if there is no room.</summary>
    public static void Put(Server server, Guild guild, Role by, Goods goods, StockEvent why)
    {
        var stock = guild.Stock;
        if (!HasRoom(stock, goods)) return;
        if (goods.Equipment is null && Item.Of(server, goods.Item)?.Type == eItemType.eEquip) goods = Refining.WithAllRows(server, goods);
        if (StackFor(stock, goods) is >= 0 and var at) stock.Goods[at] = goods with { Count = stock.Goods[at].Count + goods.Count };
        else stock.Goods.Add(goods);
        Record(server, stock, by, goods, why);
    }

    static bool HasRoom(GuildStock stock, Goods goods) => stock.Goods.Count < GuildRules.StorePlaces || StackFor(stock, goods) >= 0;

    static int StackFor(GuildStock stock, Goods goods) =>
        stock.Goods.FindIndex(other => other.StacksWith(goods) && other.Count + goods.Count <= 999);

    static IEnumerable<Goods> Standing(Server server) => Standing(server.Tables);

    /// <summary>Returns the goods that the store always has.</summary>
    public static IEnumerable<Goods> Standing(Tables tables) => (tables.Row<SettingTextRow>(GuildRules.StandingStockSetting)?.Value ?? "")
        .Split(',', StringSplitOptions.RemoveEmptyEntries).Select(item => new Goods(uint.Parse(item), ShopRules.MostAtOnce) { Bound = true });

    static void Record(Server server, GuildStock stock, Role by, Goods goods, StockEvent what)
    {
        stock.Records.Add(new(++stock.Version, what, goods.Item, goods.Count, server.UnixTime, by.Name));
        if (stock.Records.Count > MostRecords) stock.Records.RemoveAt(0);
    }

    static Result Confirm(Player player, Guild guild, StockEvent what, int points)
    {
        player.Send(PurseMessages.Amounts(player));
        player.Send(new FrameWriter(eG2CType.s2c_444).U8((byte)what).I32(points));
        return Tell(player, guild.Stock);
    }

    static Result Tell(Player player, GuildStock stock)
    {
        const byte wholeList = 1;
        player.Send(new FrameWriter(eG2CType.s2c_441).U8(wholeList).U32(stock.Version).I32(stock.Goods.Count)
            .All(stock.Goods.Index(), (w, entry) => ItemMessages.WriteListed(w, (ushort)entry.Index, entry.Item)));
        var seen = player.Transient<SeenStock>();
        var news = stock.Records.FindAll(record => record.Serial > seen.Serial);
        seen.Serial = stock.Version;
        player.Send(new FrameWriter(eG2CType.s2c_442).U8((byte)news.Count).All(news, (w, record) =>
            w.U8((byte)record.Event).U32(record.Item).U16((ushort)record.Count).U32(record.Time).Text(record.Name, Role.NameLength)));
        return Result.Answered;
    }
}
