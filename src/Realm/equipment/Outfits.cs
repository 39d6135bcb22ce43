namespace Realm;

/// <summary>What a role and its clone wear.</summary>
[Saved("equipment")]
sealed class Outfits
{
    /// <summary>The worn pieces. The key is the place that the client knows: the first place of the role or of the clone, plus the part.</summary>
    public SortedDictionary<ushort, Goods> Pieces { get; set; } = [];

    /// <summary>Whether the role has been given its first pieces. It may have taken them off since.</summary>
    public bool WasDressed { get; set; }

    /// <summary>The piece at a place; null if the place is empty.</summary>
    public Goods? this[ushort place]
    {
        get => Pieces.GetValueOrDefault(place);
        set
        {
            if (value is null) Pieces.Remove(place);
            else Pieces[place] = value;
        }
    }

    /// <param name="wearer"><see cref="EquipmentRules.RolePlaces"/> or <see cref="EquipmentRules.ClonePlaces"/>.</param>
    public static ushort PlaceOf(int wearer, eEquipPart part) => (ushort)(wearer + (int)part);

    public static eEquipPart PartAt(ushort place) =>
        (eEquipPart)(place - (place >= EquipmentRules.ClonePlaces ? EquipmentRules.ClonePlaces : EquipmentRules.RolePlaces));

    /// <inheritdoc cref="PlaceOf"/>
    public Dictionary<eEquipPart, Goods> Of(int wearer) => EquipmentRules.Parts
        .Where(part => Pieces.ContainsKey(PlaceOf(wearer, part))).ToDictionary(part => part, part => Pieces[PlaceOf(wearer, part)]);
}

/// <summary>Puts pieces on new roles and on residents, without a request. No client is told.</summary>
static class Dressing
{
    const int LevelsOfTier = 10;

    /// <summary>The piece for a career and part: of the best tier that a role of this level may wear, and of one of the five qualities.</summary>
    public static uint PieceFor(int career, eEquipPart part, int level, int quality) =>
        (uint)(10_000_000 + (1 + level / LevelsOfTier) * 100_000 + career * 10_000 + (int)EquipmentRules.TablePart(part) * 100 + quality * 10);

    /// <summary>A new role owns the weapon and the coat in which it was shown when it was made.</summary>
    public static void GiveFirstPieces(Server server, Role role)
    {
        var outfits = role.State<Outfits>();
        if (outfits.WasDressed) return;
        outfits.WasDressed = true;
        uint coat = role.Looks.Coat != 0 ? role.Looks.Coat : PieceFor(role.Career, eEquipPart.eSuit, level: 1, quality: 1);
        Put(server, role, EquipmentRules.RolePlaces, eEquipPart.eGreatSword, role.Looks.Weapon);
        Put(server, role, EquipmentRules.RolePlaces, eEquipPart.eSuit, coat);
    }

    /// <summary>Gives a resident a whole outfit. Its quality differs from resident to resident, from white to blue, and some pieces are one quality
    /// better. Residents of a higher level have strengthened their pieces more, but never much.</summary>
    [FurnishesResidents]
    public static void DressResident(Server server, Role role, Random dice)
    {
        const int begins = 40, levelsForOne = 25;
        int usual = dice.Next(1, 4);
        DressWhole(server, role, _ => usual + dice.Next(2));
        var outfits = role.State<Outfits>();
        foreach (var part in EquipmentRules.Parts)
        {
            ushort place = Outfits.PlaceOf(EquipmentRules.RolePlaces, part);
            int strengthened = ((int)role.Level - begins) / levelsForOne + dice.Next(-1, 2);
            if (strengthened > 0 && outfits[place] is { Equipment: { } record } piece)
                outfits[place] = piece with { Equipment = record with { StrengthenLevel = (ushort)strengthened } };
        }
    }

    /// <summary>Puts all ten pieces of its tier on a role.</summary>
    public static void DressWhole(Server server, Role role, Func<eEquipPart, int> quality)
    {
        role.State<Outfits>().WasDressed = true;
        foreach (var part in EquipmentRules.Parts)
            Put(server, role, EquipmentRules.RolePlaces, part, PieceFor(role.Career, part, (int)role.Level, quality(part)));
    }

    /// <summary>Puts a new piece on a role or its clone. Does nothing if the table has no such piece.</summary>
    public static void Put(Server server, Role role, int wearer, eEquipPart part, uint item)
    {
        if (server.Row<EquipmentRow>(item) is null) return;
        Set(role, Outfits.PlaceOf(wearer, part), new(item) { Bound = true, Equipment = EquipmentRecord.New(server, item) });
    }

    /// <summary>Changes a worn place together with the role's looks.</summary>
    public static void Set(Role role, ushort place, Goods? piece)
    {
        role.State<Outfits>()[place] = piece;
        uint item = piece?.Item ?? 0;
        switch ((eEquipPart)(place - EquipmentRules.RolePlaces))
        {
            case eEquipPart.eGreatSword: role.Looks.Weapon = item; break;
            case eEquipPart.eSuit: role.Looks.Coat = item; break;
            case eEquipPart.eLeggings: role.Looks.Leggings = item; break;
            case eEquipPart.eShoes: role.Looks.Shoes = item; break;
            case eEquipPart.eNecklace: role.Looks.Necklace = item; break;
            case eEquipPart.eRing: role.Looks.Ring = item; break;
        }
    }
}
