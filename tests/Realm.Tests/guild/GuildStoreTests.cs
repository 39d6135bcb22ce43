/*
 * Fills the warehouse of a guild led by a resident and lets ResidentGuilds.BeginDay run twice,
 * once with a single place free and once with none. Only the full one may be cleaned, and only of
 * poor pieces.
 */
namespace RealmTests;

public sealed class GuildStoreTests : IDisposable
{
    readonly Server server = new(new() { Content = Content.OfGame });

    public void Dispose() => server.Dispose();

    /// <summary>Only the leader may clean up the guild's warehouse. If he is a resident and did not do it, the warehouse would stay full for
    /// ever.</summary>
    [Fact]
    public void A_resident_leader_makes_room_in_a_full_warehouse()
    {
        Visitor.Enter(server, 1, "甲");
        var guild = server.Guilds.Ranked.First(server.Guilds.IsLedByResident);
        var stock = guild.Stock;
        stock.Goods.Clear();
        uint poor = Piece(quality: 1), rich = Piece(quality: 4), iron = 5000101;
        // 1 + 1 + (StorePlaces - 3) goods leave one place free, so the first BeginDay must not
        // touch them.
        stock.Goods.AddRange([new(rich), new(iron, 7), .. Enumerable.Repeat(new Goods(poor), GuildRules.StorePlaces - 3)]);
        ResidentGuilds.BeginDay(server);
        Assert.Equal(GuildRules.StorePlaces - 1, stock.Goods.Count);

        stock.Goods.Insert(0, new(poor));
        ResidentGuilds.BeginDay(server);
        // Thirty poor pieces go at once; the good piece and the iron stay. Count counts places, so
        // the seven iron in one place make 1.
        Assert.Equal((GuildRules.StorePlaces - 30, 1, 1), (stock.Goods.Count, Count(rich), Count(iron)));
        // The cleaning must be the last record and carry the stock's current version.
        Assert.Equal((StockEvent.Cleaned, stock.Version), (stock.Records[^1].Event, stock.Records[^1].Serial));

        int Count(uint item) => stock.Goods.Count(goods => goods.Item == item);
        uint Piece(int quality) => server.Rows<Item>().First(item => item.Type == eItemType.eEquip && item.Quality == quality).Id;
    }
}
