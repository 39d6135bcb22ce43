/*
 * Lists merging gems, making things by formula and transforming gems as trades. Merges serves the
 * first two, and yields one trade for each luck stone and one without, whose stone has the amount
 * 0. The product's amount is its chance of success.
 */
using Realm;

namespace Check;

sealed class GemTrades : Trades
{
    /// <summary>
    /// Rates are in thousandths: 750 with a luck stone of 300 makes 1.05, which Merges cuts to 1.
    /// </summary>
    const double Thousand = 1000;

    public override IEnumerable<Trade> All =>
    [
        .. Rows<GemRow>().Where(gem => gem.Merges).SelectMany(gem =>
            Merges($"Gem.xml: merging {gem.Id}", new(gem.Id, gem.Count), gem.Gold, gem.Rate, gem.Next)),
        .. Rows<FormulaRow>().SelectMany(formula => Merges($"Formula.xml: making {formula.ProductId}", new(formula.MaterialId, formula.MaterialNum),
            formula.ProductPrice, formula.Rate, formula.ProductId)),
        .. from gem in ById<GemTransformRow>()
           from target in gem.Value.Targets
           select new Trade($"gemtransform.xml: row {gem.Key}", [new((uint)gem.Key, 1), Money.Diamonds(gem.Value.Price)], [new(target, 1)]),
    ];

    /// <summary>The trade of a merge without a luck stone, and one with each kind of luck stone.</summary>
    static IEnumerable<Trade> Merges(string place, Goods material, int gold, int rate, uint product) =>
        from luck in Rows<LuckStoneRow>().Prepend(new(0, new(material.Item, 0), 0))
        select new Trade(place, [material, Money.Gold(gold), luck.Stone], [new(product, Math.Min(1, (rate + luck.Rate) / Thousand))]);
}
