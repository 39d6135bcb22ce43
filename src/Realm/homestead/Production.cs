/*
 * Crafts items from homerecipe rows at the client's request, and answers a talk option with the
 * list of drinks. Make turns a row into a Recipe and leaves materials, price, bag room and dice to
 * the Make of Recipes. It handles only the special material itself, checking it before the attempt
 * and taking it afterwards.
 */
namespace Realm;

/// <param name="Price">The price: first the currency, then the amount.</param>
/// <param name="SuccessPercent">The chance of success, in hundredths of a percent.</param>
/// <param name="SpecialMaterial">The material that makes success certain.</param>
[Table("homerecipe")]
sealed record HomeRecipeRow(uint Item, int Num, uint Item1, int Num1, [Column("GoldType")] int[] Price, int SuccessPercent, Goods SpecialMaterial,
    uint Item2 = 0, int Num2 = 0);

/// <summary>Makes gems, materials, medicines and drinks by recipes.</summary>
static class Production
{
    static readonly uint[] drinks = [39000211, 2200004, 39000212, 39000213];

    [Answers(eC2GType.G2C_GCHomeEquipMakeThingReq, Skips = 1)]
    public static Result Make(Player player, ref FrameReader r)
    {
        r.Skip(sizeof(uint) + sizeof(ushort) /* a building and its place */);
        var (id, bound, certain) = (r.U32(), r.Bool(), r.Bool());
        if (player.Server.Row<HomeRecipeRow>(id) is not { } row) return Result.Invalid;
        // The recipe below does not contain the special material, so a lack of it must be found
        // here, before anything is paid.
        if (certain && player.CanExchange([row.SpecialMaterial], []) is { Refused: true } lack) return lack;

        Ingredient[] ingredients = row.Item2 == 0 ? [new(row.Item1, row.Num1)] : [new(row.Item1, row.Num1), new(row.Item2, row.Num2)];
        // A SuccessPercent of 7500 gives 0.75. A chance of 1 skips the dice.
        double chance = certain ? 1 : row.SuccessPercent / 10000.0;
        var recipe = new Recipe(ingredients, Money.Of((eGoldType)row.Price[0], row.Price[1]), new(row.Item, row.Num), chance);
        var attempt = player.Make(recipe, bound ? Stock.BoundFirst : Stock.Unbound);
        if (attempt.Refused) return attempt;
        // A refused attempt has returned above, so it costs no special material.
        if (certain) player.Pay(row.SpecialMaterial);
        player.Send(new FrameWriter(eG2CType.G2C_GCHomeEquipMakeThingRes).I32(attempt.Succeeded ? (int)Result.Done : ResultCodes.ProductLost));
        // A lost product counts as a deed too, as only refusals return earlier.
        player.Finish(Deed.Improvement, FunctionName.Production);
        return Result.Answered;
    }

    [Performs(HomesteadActions.OfferDrinks)]
    public static Result ShowDrinks(Player player, uint first, uint second)
    {
        player.Send(ScriptMessages.EndTalk());
        player.Send(ScriptMessages.Of(ScriptType.OfferDrinks, text: string.Join('|', drinks)));
        return Result.Answered;
    }
}
