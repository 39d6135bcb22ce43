namespace Realm;

/// <summary>The jeweller's furnace, which merges gems and materials, and his art of turning one gem into another.</summary>
static class Jeweller
{
    const int Npc = 10000006, Thousand = 1000;
    /// <summary>The client's numbers for the two kinds of merging.</summary>
    const byte OfGems = 0, ByFormula = 1;

    /// <param name="Rate">The chance of success, in thousandths.</param>
    sealed record Terms(Goods Material, int Gold, int Rate, bool TakesLuck);

    [Performs(EquipmentActions.OpenFurnace)]
    public static Result Open(Player player, uint first, uint second)
    {
        if (!player.IsNearNpc(Npc)) return Result.TooFar;
        player.Send(ScriptMessages.Of(ScriptType.OpenFurnace));
        return Result.Answered;
    }

    /// <summary>Merges gems or materials, also several times at once. Each merge is rolled by itself, and a failed one has used up its costs. Bound
    /// material binds only the products that it goes into.</summary>
    [Answers(eC2GType.C2G_AskCombineGem, Skips = 1)]
    public static Result Merge(Player player, ref FrameReader r)
    {
        uint product = r.U32();
        uint stoneId = r.U32();
        ushort times = r.U16();
        byte option = r.U8();
        var stone = player.Server.Row<LuckStoneRow>(stoneId);
        if (TermsOf(player.Server, product, option) is not { } terms || times is < 1 or > EquipmentRules.MostMerges) return Result.Invalid;
        if (stoneId != 0 && (stone is null || !terms.TakesLuck)) return Result.Invalid;

        var payment = player.Pay([terms.Material.Times(times), Money.Gold(terms.Gold).Times(times), .. LuckCost(player, stone, times)]);
        if (payment.Refused) return payment;
        int made = 0, bound = 0, boundMaterial = payment.BoundOf(terms.Material.Item);
        for (int merge = 0; merge < times; merge++)
        {
            if (Dice.Shared.Next(Thousand) >= terms.Rate + (stone?.Rate ?? 0)) continue;
            made++;
            if (merge * terms.Material.Count < boundMaterial) bound++;
        }
        if (made > 0) player.Grant(new Goods(product, bound) { Bound = true }, new Goods(product, made - bound));
        if (times > 1) player.Tell($"合成{times}次，成功{made}次");
        player.Send(ScriptMessages.Of(ScriptType.EndMerging, option, (uint)made));
        return Result.Answered;
    }

    /// <summary>Turns one gem of a stack in the bag into the target. A bound gem stays bound.</summary>
    [Performs(EquipmentActions.TransformGem)]
    public static Result Transform(Player player, uint place, uint target)
    {
        if (place > ushort.MaxValue || player.Role.Bag[(ushort)place] is not { } gem) return Result.NoSuchItem;
        if (player.Server.Row<GemTransformRow>(gem.Item) is not { } row || !row.Targets.Contains(target)) return Result.Invalid;
        var outcome = player.Exchange([Goods.At((ushort)place), Money.Diamonds(row.Price)], [gem with { Item = target, Count = 1 }]);
        if (outcome.Refused) return outcome;
        player.Send(ScriptMessages.Of(ScriptType.EndTransforming, 1));
        player.Send(ScriptMessages.Notice("gemtransform_done"));
        return Result.Answered;
    }

    static Terms? TermsOf(Server server, uint product, byte option) => option switch
    {
        OfGems when server.Rows<GemRow>().FirstOrDefault(row => row.Merges && row.Next == product) is { } gem =>
            new(new(gem.Id, gem.Count), gem.Gold, gem.Rate, gem.TakesLuck),
        ByFormula when server.Rows<FormulaRow>().FirstOrDefault(row => row.ProductId == product) is { } formula =>
            new(new(formula.MaterialId, formula.MaterialNum), formula.ProductPrice, formula.Rate, formula.TakesLuck),
        _ => null,
    };

    /// <summary>What the luck for all merges costs: luck stones if the bag has enough for all of them, otherwise only diamonds.</summary>
    static Goods[] LuckCost(Player player, LuckStoneRow? row, int times) => row is null ? []
        : player.Role.Owns(row.Stone.Item) >= row.Stone.Count * times ? [row.Stone.Times(times)]
        : [Money.Diamonds(row.Diamond).Times(times)];
}
