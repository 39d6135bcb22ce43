namespace Realm;

/// <summary>A stack or a pet that a player has put up for sale. It is kept only here until it is bought or taken back.</summary>
/// <param name="Goods">The goods for sale. For a pet this is the egg of its kind, which only names the pet in lists and is never given to
/// anybody.</param>
/// <param name="Price">The price of the whole listing, in diamonds.</param>
sealed record Listing(ulong Id, uint Seller, Goods Goods, int Price)
{
    public OwnedPet? Pet { get; init; }
    /// <summary>When the sale ends, by <see cref="Server.UnixTime"/>. After that the goods wait until the seller takes them back.</summary>
    public uint Ends { get; set; }
    /// <summary>When a resident will next consider buying the goods.</summary>
    public uint NextVisit { get; set; }
}

/// <summary>What players have listed.</summary>
[Saved("market")]
sealed class MarketState : IKeepsIds
{
    public List<Listing> Listings { get; } = [];

    public IEnumerable<(string, ulong)> KeptIds() => Listings.Select(listing => ("listing", listing.Id))
        .Concat(Listings.Where(listing => listing.Pet is not null).Select(listing => ("pet", listing.Pet!.Id - Hatching.FirstId)));
}

/// <summary>What the market needs to know about an item.</summary>
/// <param name="Reference">The reference price of one piece, in diamonds.</param>
/// <param name="ByPercent">1 if the price must stay near the reference. Otherwise the seller can ask anything from <paramref name="Lowest"/>
/// upwards.</param>
[Table("Item")]
sealed record PriceRow(
    [Column("saleBiaozhun")] int Reference = 0, [Column("L_sale")] int Lowest = 0, [Column("Isbiaozhun")] int ByPercent = 0)
{
    public bool Admits(long total, int count) => total <= int.MaxValue && (ByPercent == 1 && Reference > 0
        ? total >= count * MarketRules.UnitPrice(Reference, MarketRules.LeastPercent)
            && total <= count * MarketRules.UnitPrice(Reference, MarketRules.MostPercent)
        : total >= (long)count * Math.Max(1, Lowest));
}

[Table("paimai")]
sealed record CategoryRow(int Id, eItemType Type = 0, int ParentId = 0, int DetailedType = 0);

/// <param name="Egg">The item that stands for the pet on the market and has its prices.</param>
[Table("PetData")]
sealed record PetEggRow(uint Id, [Column("PetItemID")] uint Egg = 0);
