using static Rules.eFighintPropertyCate;

namespace Realm;

/// <summary>The attributes that worn equipment gives: each piece with its growth, the suits, and the outfit as a whole.</summary>
static class EquipmentShare
{
    /// <summary>Percent by which the pieces' own attributes rise if the whole outfit has its stars, or the names of its makers. The texts of the role
    /// window name these numbers.</summary>
    const int StarredBonus = 10, SignedBonus = 5;

    [AddsAttributes]
    public static void AddShare(Server server, Role role, AttributeSum sum) =>
        Add(server, role, EquipmentRules.RolePlaces, sum);

    /// <summary>Adds the attributes of the pieces that a role or its clone wears. A piece that is worn out gives nothing. The unique attributes are
    /// woken by what the role wears, also those of its clone's pieces.</summary>
    /// <inheritdoc cref="Outfits.PlaceOf"/>
    public static void Add(Server server, Role role, int wearer, AttributeSum sum)
    {
        var (worn, partners) = (Intact(wearer), Intact(EquipmentRules.RolePlaces));
        foreach (var (part, piece) in worn)
        {
            foreach (var (kind, amount) in AttributesOf(server, part, piece)) sum.Add((eFighintPropertyCate)kind, amount);
            if (piece.Equipment is { PassiveSkill: not 0 and var id } && server.Skills[id] is { Passive: true } skill) sum.AddPairs(skill.Attribute);
            if (piece.Equipment is { Sharpening: > 0 } record && IsAwake(server, partners, part, record.Element)) AddUnique(record, sum);
        }
        foreach (var suit in worn.Values.CountBy(piece => server.Row<WearableRow>(piece.Item)?.Suit ?? 0))
            sum.AddPairs(server.Row<SuitRow>(suit.Key)?.AttributesOf(suit.Value) ?? []);
        AddWholeOutfit(server, worn.Values, sum);

        Dictionary<eEquipPart, Goods> Intact(int wearer) => role.State<Outfits>().Of(wearer)
            .Where(at => at.Value.Equipment is not { Durability: 0, MaxDurability: > 0 }).ToDictionary();
    }

    /// <inheritdoc cref="EquipmentRules.ScoreOf"/>
    public static int ScoreOf(Server server, eEquipPart part, Goods piece)
    {
        var record = piece.Equipment ?? new();
        var (own, added) = GainsOf(server, part, piece);
        double score = server.Rows<UniqueRow>().FirstOrDefault(row => row.Type == record.UniqueAttribute)?.Score ?? 0;
        float unique = record.UniqueValue * SharpenRules.WeightOf(record.UniqueAttribute, (float)score);
        return EquipmentRules.ScoreOf(Weigh(own), Weigh(added), record.Sharpening, unique);

        int Weigh(IEnumerable<(int Kind, int Value)> gains) => gains.Sum(one => one.Value * (server.Row<PowerFactorRow>(one.Kind)?.Factor ?? 0));
    }

    static IEnumerable<(int Kind, int Value)> AttributesOf(Server server, eEquipPart part, Goods piece)
    {
        var (own, added) = GainsOf(server, part, piece);
        return own.Select(one => (one.Kind, one.Value + EquipmentRules.SharpenBonus(one.Value, piece.Equipment?.Sharpening ?? 0))).Concat(added);
    }

    /// <summary>What a piece gives without its unique attribute. Sharpening raises only the first part; the second part comes from its moons and
    /// refinements.</summary>
    static (IEnumerable<(int Kind, int Value)> Own, IEnumerable<(int Kind, int Value)> Added) GainsOf(Server server, eEquipPart part, Goods piece)
    {
        var record = piece.Equipment ?? new();
        int rows = 100 * (int)(server.Row<WearableRow>(piece.Item)?.Career ?? 0), moons = record.Moons.Sum(moon => moon);
        var stars = Pairs(server.Row<StarGainsRow>(rows + record.StarLevel)?.Of(part));
        var own = Pairs(server.Row<EquipmentRow>(piece.Item)?.Attributes)
            .Concat(Pairs(server.Row<StrengthenGainsRow>(rows + record.StrengthenLevel)?.Of(part)))
            .Concat(stars);
        return (own, stars.Select(one => (one.Kind, EquipmentRules.MoonBonus(one.Value, moons)))
            .Concat(record.Refinements.Select(one => ((int)one.Attribute, (int)one.Value))));
    }

    static bool IsAwake(Server server, Dictionary<eEquipPart, Goods> partners, eEquipPart part, int element)
    {
        var partner = partners.GetValueOrDefault((eEquipPart)(Related(ElementRow.OfParts, (int)part) ?? 0))?.Equipment;
        return partner is not null && partner.Element == Related(ElementRow.OfElements, element);

        int? Related(int type, int key) => server.Rows<ElementRow>().FirstOrDefault(row => (row.Type, row.Element) == (type, key))?.Activation;
    }

    /// <summary>Adds the unique attribute of a piece. The values of all unique attributes are in hundredths of a percent.</summary>
    static void AddUnique(EquipmentRecord record, AttributeSum sum)
    {
        switch ((eUniqueAtt)record.UniqueAttribute)
        {
            case eUniqueAtt.eUA_IgnoreDef: sum.Add(eFPC_DefenseReduce, record.UniqueValue); break;
            case eUniqueAtt.eUA_AddDef: sum.AddPercent(eFPC_PDefense, record.UniqueValue / 100.0); break;
            case eUniqueAtt.eUA_AddAdf: sum.AddPercent(eFPC_MDefense, record.UniqueValue / 100.0); break;
            case eUniqueAtt.eUA_CriDef: sum.Add(eFPC_n32Rever1, record.UniqueValue); break;
            case eUniqueAtt.eUA_ReflectDamage: sum.Add(eFPC_Thorns, record.UniqueValue); break;
        }
    }

    static void AddWholeOutfit(Server server, IReadOnlyCollection<Goods> worn, AttributeSum sum)
    {
        OutfitRules.Piece[] pieces =
        [
            .. from piece in worn
               let record = piece.Equipment ?? new()
               select new OutfitRules.Piece(server.Row<WearableRow>(piece.Item)?.Quality ?? 0, record.StarLevel, record.Maker != "", record.Moons),
        ];
        int percent = (OutfitRules.IsStarred(pieces) ? StarredBonus : 0) + (OutfitRules.IsSigned(pieces) ? SignedBonus : 0);
        foreach (var (kind, amount) in worn.SelectMany(piece => Pairs(server.Row<EquipmentRow>(piece.Item)?.Attributes)))
            sum.Add((eFighintPropertyCate)kind, amount * percent / 100);
        foreach (var (stage, row) in server.Rows<MoonStageRow>().Index())
            if (OutfitRules.HasMoonStage(pieces, stage)) sum.AddPairs(row.Attributes);
    }

    static IEnumerable<(int Kind, int Value)> Pairs(int[]? cells) => (cells ?? []).Chunk(2).Select(pair => (pair[0], pair[1]));
}
