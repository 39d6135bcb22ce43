using Realm;

namespace Check;

/// <summary>Checks that no cycle of buying, making, exchanging and selling gains money from nothing.</summary>
sealed class MoneyLoops : Rule
{
    const int MostRounds = 200;
    /// <summary>How much two values may differ by rounding.</summary>
    const double Close = 1e-6;

    /// <summary>For each item, the least gold for which the player can get it, and the most gold that he can get for it.</summary>
    readonly Dictionary<uint, double> prices = new() { [Money.Gold(1).Item] = 1 }, worths = new() { [Money.Gold(1).Item] = 1 };

    public override void Check(Report report)
    {
        Trade[] trades = [.. All<Trades>().SelectMany(feature => feature.All)];
        HashSet<Trade> gains = [], moving = [];
        for (int round = 0; round < MostRounds && (round == 0 || moving.Count > 0); round++)
        {
            moving.Clear();
            foreach (var trade in trades.Where(trade => !gains.Contains(trade)))
            {
                double cost = trade.Cost.Sum(lot => lot.Count * Price(lot)), reward = trade.Reward.Sum(lot => lot.Count * Worth(lot));
                if (reward > cost * (1 + Close)) Gain(trade, $"costs {cost:0.##} gold, and brings {reward:0.##}");
                else if (Improves(trade, cost, reward)) moving.Add(trade);
            }
        }
        foreach (var trade in moving) Gain(trade, "belongs to a round that brings more each time");

        void Gain(Trade trade, string how)
        {
            gains.Add(trade);
            report.Add($"{trade.Place} {how}");
        }
    }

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
