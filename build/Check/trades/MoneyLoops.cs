using Realm;

namespace Check;

/// <summary>Checks that no cycle of buying, making, exchanging and selling gains money from nothing. It also checks that if only some pieces of an item
/// are sold for gold in a day, no other trades bring any number of them for the same gold.</summary>
sealed class MoneyLoops : Rule
{
    static readonly uint gold = Money.Gold(1).Item;

    public override void Check(Report report)
    {
        Trade[] trades = [.. All<Trades>().SelectMany(feature => feature.All)];
        foreach (var (trade, how) in new Values().Settle(trades)) report.Add($"{trade.Place} {how}");

        var unlimited = new Values();
        unlimited.Settle([.. trades.Where(static trade => !trade.IsLimited)]);
        foreach (var trade in trades.Where(static trade => trade.IsLimited && trade.Cost.All(static lot => lot.Item == gold)))
            if (unlimited.Price(trade.Reward) is var other && other <= unlimited.Price(trade.Cost))
                report.Add($"{trade.Place} is limited, but other trades bring the same for {other:0.##} gold without a limit");
    }
}

/// <summary>What items are worth in gold if a player makes the best of the given trades.</summary>
sealed class Values
{
    const int MostRounds = 200;
    /// <summary>How much two values may differ by rounding.</summary>
    const double Close = 1e-6;

    /// <summary>For each item, the least gold for which the player can get it, and the most gold that he can get for it.</summary>
    readonly Dictionary<uint, double> prices = new() { [Money.Gold(1).Item] = 1 }, worths = new() { [Money.Gold(1).Item] = 1 };

    /// <summary>Works out the values. Returns the trades that gain money from nothing, each with a text that says how.</summary>
    public List<(Trade Trade, string How)> Settle(Trade[] trades)
    {
        List<(Trade Trade, string How)> found = [];
        HashSet<Trade> gains = [], moving = [];
        for (int round = 0; round < MostRounds && (round == 0 || moving.Count > 0); round++)
        {
            moving.Clear();
            foreach (var trade in trades.Where(trade => !gains.Contains(trade)))
            {
                double cost = Price(trade.Cost), reward = trade.Reward.Sum(lot => lot.Count * Worth(lot));
                if (reward > cost * (1 + Close)) Gain(trade, $"costs {cost:0.##} gold, and brings {reward:0.##}");
                else if (Improves(trade, cost, reward)) moving.Add(trade);
            }
        }
        foreach (var trade in moving) Gain(trade, "belongs to a round that brings more each time");
        return found;

        void Gain(Trade trade, string how)
        {
            gains.Add(trade);
            found.Add((trade, how));
        }
    }

    public double Price(Lot[] lots) => lots.Sum(lot => lot.Count * Price(lot));

    double Price(Lot lot) => prices.GetValueOrDefault(lot.Item, double.PositiveInfinity);
    double Worth(Lot lot) => worths.GetValueOrDefault(lot.Item);

    /// <summary>Updates the prices of the traded items. True if the trade makes an item cheaper to get, or more valuable.</summary>
    bool Improves(Trade trade, double cost, double reward)
    {
        bool better = false;
        foreach (var lot in trade.Reward)
        {
            double price = Math.Max(0, cost - reward + lot.Count * Worth(lot)) / lot.Count;
            if (price < Price(lot) * (1 - Close)) (prices[lot.Item], better) = (price, true);
        }
        foreach (var lot in trade.Cost)
        {
            double others = trade.Cost.Where(other => other != lot).Sum(other => other.Count * Price(other));
            if ((reward - others) / lot.Count is var worth && worth > Worth(lot) * (1 + Close)) (worths[lot.Item], better) = (worth, true);
        }
        return better;
    }
}
