namespace Realm;

/// <param name="Products">The possible products: the usual one first, and each further one is rarer.</param>
/// <param name="Materials">Each: item, count, diamonds for a missing one.</param>
/// <param name="Special">The material that a reinforced make requires besides the others.</param>
[Table("smith")]
sealed record SmithRow(
    [Column("normalSmith_production")] Goods[] Products, int GoldCost, [Column("material#")] int[][] Materials,
    [Column("advancedSmith_production")] Goods[] BetterProducts = null!, [Column("specialmaterial1")] int[] Special = null!);

/// <summary>Makes equipment that bears the name of its maker.</summary>
static class Forge
{
    /// <summary>How often a product comes, compared with the one before it.</summary>
    public const double Rarity = 0.12;

    [Answers(eC2GType.C2G_GCEquipMakeInfo)]
    public static Result Make(Player player, ref FrameReader r)
    {
        bool fill = r.Bool();
        bool reinforced = r.Bool();
        uint id = r.U32();
        var stock = (Stock)r.U8();
        if (player.Server.Row<SmithRow>(id) is not { } row || reinforced && row.BetterProducts.Length == 0) return Result.Invalid;

        var kind = Prizes.Draw((reinforced ? row.BetterProducts : row.Products).Index(), product => Math.Pow(Rarity, product.Index)).Item;
        var signed = kind with { Equipment = EquipmentRecord.New(player.Server, kind.Item) with { Maker = player.Role.Name } };
        Ingredient[] ingredients =
        [
            .. from cells in row.Materials.Append(reinforced ? row.Special : null)
               where cells is { Length: 3 }
               select new Ingredient((uint)cells[0], cells[1], cells[2]),
        ];
        var attempt = player.Make(new(ingredients, Money.Gold(row.GoldCost), Refining.WithAllRows(player.Server, signed)), stock, fill);
        if (!attempt.Refused) player.Finish(Deed.Improvement, FunctionName.Forge);
        return attempt;
    }
}
