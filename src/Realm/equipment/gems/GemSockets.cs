namespace Realm;

/// <summary>The gems of a role and its clone. They belong to the part of the body, not to the piece that is worn there.</summary>
[Saved("gems")]
sealed class GemSockets
{
    /// <summary>The set gems. The key is the place of the part, times ten, plus the number of the socket. A gem that was bound in the bag stays bound
    /// here.</summary>
    public SortedDictionary<int, Goods> Gems { get; set; } = [];

    /// <summary>The gem in a socket; null if the socket is empty.</summary>
    public Goods? this[ushort place, int index]
    {
        get => Gems.GetValueOrDefault(place * 10 + index);
        set
        {
            if (value is null) Gems.Remove(place * 10 + index);
            else Gems[place * 10 + index] = value;
        }
    }

    /// <summary>All sockets of the role or the clone; gem 0 is an empty one.</summary>
    /// <param name="wearer"><see cref="EquipmentRules.RolePlaces"/> or <see cref="EquipmentRules.ClonePlaces"/>.</param>
    public IEnumerable<(eEquipPart Part, int Index, uint Gem)> Of(int wearer) =>
        from part in EquipmentRules.Parts
        from index in Enumerable.Range(0, EquipmentRules.GemsOfPart)
        select (part, index, this[Outfits.PlaceOf(wearer, part), index]?.Item ?? 0);

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum) => Add(server, role, EquipmentRules.RolePlaces, sum);

    /// <summary>Adds the attributes of the gems. They give nothing while no piece is worn on their part.</summary>
    public static void Add(Server server, Role role, int wearer, AttributeSum sum)
    {
        var outfits = role.State<Outfits>();
        foreach (var (part, _, id) in role.State<GemSockets>().Of(wearer))
            if (id != 0 && outfits[Outfits.PlaceOf(wearer, part)] is not null && server.Row<GemRow>(id) is { } gem)
                sum.Add((eFighintPropertyCate)gem.StateType, gem.Amount);
    }
}
