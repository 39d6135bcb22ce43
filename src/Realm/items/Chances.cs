namespace Realm;

/// <summary>A paid attempt: refused, or paid for and then won or lost.</summary>
sealed record Attempt(Outcome Payment, bool Succeeded)
{
    public bool Refused => Payment.Refused;

    public static implicit operator Result(Attempt attempt) => attempt.Payment;
}

static class Attempts
{
    /// <summary>Pays the cost together with the luck items, and throws the dice only if everything could be paid.</summary>
    /// <param name="chance">The chance of success, from 0 to 1. The bonus that each luck item adds to it is of the same kind. No luck item is taken
    /// if success is certain anyway.</param>
    public static Attempt Attempt(this Player player, IEnumerable<Goods> cost, double chance, Goods? luck = null, double luckBonus = 0)
    {
        if (luckBonus > 0 && chance >= 1) luck = null;
        var payment = player.Pay(luck is null ? cost : cost.Append(luck));
        return new(payment, payment.Done && Dice.Shared.NextDouble() < chance + luckBonus * (luck?.Count ?? 0));
    }
}

/// <summary>Draws from weighted tables. Prizes without a positive weight are never drawn.</summary>
static class Prizes
{
    /// <summary>Throws if nothing can be drawn, so draw before taking the payment.</summary>
    public static T Draw<T>(IEnumerable<T> prizes, Func<T, double> weight) => DrawDistinct(prizes, weight, 1).First();

    /// <summary>Draws several prizes, none of them twice. Draws fewer if the table has no more.</summary>
    public static List<T> DrawDistinct<T>(IEnumerable<T> prizes, Func<T, double> weight, int count)
    {
        var left = prizes.Select(prize => (Prize: prize, Weight: weight(prize))).Where(one => one.Weight > 0).ToList();
        var drawn = new List<T>();
        while (drawn.Count < count && left.Count > 0)
        {
            double roll = Dice.Shared.NextDouble() * left.Sum(one => one.Weight);
            int index = 0;
            while (index < left.Count - 1 && roll >= left[index].Weight) roll -= left[index++].Weight;
            drawn.Add(left[index].Prize);
            left.RemoveAt(index);
        }
        return drawn;
    }
}
