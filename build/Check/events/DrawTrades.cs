/*
 * Lists each kind of draw as a trade of its price for the average of its prizes, along with the
 * exchanges of the turntable and the rows of HeroDraw. Draw builds the first kind from the rows of
 * Prize, weighted by Weight.
 */
using Realm;
using Rules;

namespace Check;

sealed class DrawTrades : Trades
{
    /// <summary>
    /// Also applied to TenBoxesPrice, so it holds only while chests and boxes are drawn in equal
    /// numbers.
    /// </summary>
    const double OneOfTen = 1.0 / LotteryRules.ManyChests;

    public override IEnumerable<Trade> All =>
    [
        Draw(DrawKind.GoldChest, Price(eLotteryType.eLT_MulGold)),
        Draw(DrawKind.DiamondChest, Price(eLotteryType.eLT_MulDiamond)),
        Draw(DrawKind.MagicBox, Money.Diamonds(Lottery.TenBoxesPrice) * OneOfTen),
        Draw(DrawKind.Turntable, new(EventItems.Spade, 1)),
        Draw(DrawKind.LuckyWheel, Money.Diamonds(LotteryRules.LuckyWheelPrice)),
        Draw(DrawKind.MirrorWheel, new(Wheels.Mirror, 1)),
        Draw(DrawKind.BossWheel, new(Wheels.BossToken, 1)),
        .. from row in ById<TurntableExchangeRow>() select new Trade($"duobaoduihuan.xml: row {row.Key}", [row.Value.Spend], [new(row.Value.ItemId, 1)]),
        .. from kind in Rows<DrawRow>() select new Trade($"HeroDraw.xml: row {kind.Id}", [kind.NeedItem], [.. Rewards.OfTriples(kind.ExpItem)]),
    ];

    /// <summary>
    /// Takes the price of a multiple draw and scales it down to one chest.
    /// </summary>
    static Lot Price(eLotteryType ten) => Money.Of(LotteryRules.PriceOf(ten).Currency, LotteryRules.PriceOf(ten).Amount) * OneOfTen;

    static Trade Draw(DrawKind kind, Lot cost) =>
        new($"Prize.xml: draw {(int)kind}", [cost], Average(Rows<PrizeRow>().Where(row => row.Draw == kind), row => row.Goods, row => row.Weight));
}
