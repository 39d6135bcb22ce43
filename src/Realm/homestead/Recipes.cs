namespace Realm;

/// <summary>Which stacks of a material may be used. The numbers are the client's.</summary>
enum Stock : byte { UnboundFirst = 1, Unbound, BoundFirst }

/// <param name="Diamonds">How many diamonds the player can pay for each piece that he lacks; 0 if he cannot.</param>
readonly record struct Ingredient(uint Item, int Count, int Diamonds = 0);

/// <summary>Something to be made of materials.</summary>
/// <param name="Price">The price in a currency, besides the materials.</param>
/// <param name="Chance">The chance of success, from 0 to 1. A failed attempt costs everything and gives nothing.</param>
sealed record Recipe(IReadOnlyList<Ingredient> Ingredients, Goods Price, Goods Product, double Chance = 1);

static class Recipes
{
    /// <summary>Makes the product of a recipe. The bag must have room for it before the dice are thrown. Bound materials bind the product.</summary>
    /// <param name="fill">Whether the player pays diamonds for the materials that he lacks.</param>
    public static Attempt Make(this Player player, Recipe recipe, Stock stock, bool fill = false)
    {
        if (!Enum.IsDefined(stock)) return Refusal(new(Result.Invalid));
        var (stacks, missing) = player.FindMaterials(recipe.Ingredients.Select(one => new Goods(one.Item, one.Count)), stock);
        List<Goods> cost = [.. stacks, recipe.Price];
        foreach (var lack in missing)
        {
            int each = recipe.Ingredients.First(one => one.Item == lack.Item).Diamonds;
            if (!fill || each == 0) return Refusal(Outcome.Lacking(lack));
            cost.Add(Money.Diamonds((long)each * lack.Count));
        }
        var trial = player.CanExchange(cost, [recipe.Product]);
        if (trial.Refused) return Refusal(trial);

        bool succeeded = recipe.Chance >= 1 || Dice.Shared.NextDouble() < recipe.Chance;
        var product = recipe.Product with { Bound = recipe.Product.Bound || trial.Paid.Any(paid => paid.Bound) };
        return new(player.Exchange(cost, succeeded ? [product] : [], WhenFull.Mail), succeeded);

        static Attempt Refusal(Outcome why) => new(why, Succeeded: false);
    }

    /// <summary>Finds materials in the bag. Returns the stacks from which they would be taken, in the form of a cost, and the materials that are
    /// missing.</summary>
    public static (List<Goods> Stacks, List<Goods> Missing) FindMaterials(this Player player, IEnumerable<Goods> materials, Stock stock)
    {
        List<Goods> stacks = [], missing = [];
        foreach (var kind in materials.GroupBy(material => material.Item))
        {
            int left = kind.Sum(material => material.Count);
            var usable = player.Role.Bag.Stacks
                .Where(at => at.Value.Item == kind.Key && !at.Value.HasExpired(player.Server.UnixTime) && !(at.Value.Bound && stock == Stock.Unbound))
                .OrderBy(at => at.Value.Bound != (stock == Stock.BoundFirst));
            foreach (var (place, stack) in usable.TakeWhile(_ => left > 0))
            {
                stacks.Add(Goods.At(place, Math.Min(left, stack.Count)));
                left -= stack.Count;
            }
            if (left > 0) missing.Add(new(kind.Key, left));
        }
        return (stacks, missing);
    }
}
