namespace Realm;

/// <summary>A property that refining can give, with the least and the highest amount of its five qualities.</summary>
[Table("Addattributes")]
sealed record RefinementRow(int Id, eEquipPart[] Part, [Column("Lv_#")] int[][] Bands)
{
    public eFighintPropertyCate Property => (eFighintPropertyCate)Id;
}

[Table("EquipPassivitySkill")]
sealed record PieceSkillRow(eEquipPart[] Part, string SkillName, uint Skill);

/// <summary>Refining rolls the added properties of a piece of equipment. A new roll is kept beside the current properties until the player saves it
/// or rolls again.</summary>
static class Refining
{
    /// <summary>The chance that a roll wakes a passive skill in a piece that has none.</summary>
    const double SkillChance = 0.04;
    const Result AllLocked = (Result)(-99990112);

    /// <summary>How often each of the five qualities is rolled, in percent.</summary>
    static readonly int[] bandWeights = [40, 30, 18, 9, 3];

    /// <summary>Gives a piece the rows of properties that it lacks for its quality. New rows have the least amount.</summary>
    public static Goods WithAllRows(Server server, Goods piece)
    {
        var record = server.RecordOf(piece);
        var item = server.Row<WearableRow>(piece.Item)!;
        var added = RefiningRules.FirstRows(item.Career, item.Quality, item.UsedLevel, [.. RowsOfPart(server, piece).Select(row => row.Property)])
            .Skip(record.Refinements.Length)
            .Select(property => new Refinement((byte)property, (ushort)server.Row<RefinementRow>((int)property)!.Bands[0][0])).ToArray();
        var next = record.NextRefinements.IsEmpty ? [] : record.NextRefinements.AddRange(added);
        return piece with { Equipment = record with { Refinements = record.Refinements.AddRange(added), NextRefinements = next } };
    }

    [Answers(eC2GType.C2G_GCAskWashEquip)]
    public static Result Roll(Player player, ref FrameReader r)
    {
        ushort place = r.U16();
        if (!player.HasReached(FunctionName.Refine)) return Result.LevelTooLow;
        if (player.PieceAt(place) is not { Equipment: { Refinements.Length: > 0 } record } piece) return Result.NoSuchItem;
        if (RowsFor(player.Server, piece) is not { Count: > 0 } possible) return Result.Invalid;
        if (player.Pay(new Goods(RefiningRules.Stone)) is { Refused: true } refusal) return refusal;

        record = record with { NextRefinements = [.. record.Refinements.Select(row => row.Locked ? row : Draw(possible))] };
        if (record.PassiveSkill == 0 && Dice.Shared.NextDouble() < SkillChance) record = WakeSkill(player, piece, record);
        player.SetPiece(place, piece with { Equipment = record });
        player.Finish(Deed.Improvement, FunctionName.Refine);
        return Result.Done;
    }

    [Answers(eC2GType.C2G_GCAskWashEquip_Confirm)]
    public static Result Save(Player player, ref FrameReader r)
    {
        ushort place = r.U16();
        if (player.PieceAt(place) is not { Equipment: { NextRefinements.Length: > 0 } record } piece) return Result.Invalid;
        var saved = record.NextRefinements.Zip(record.Refinements, (next, now) => next with { Locked = now.Locked });
        player.SetPiece(place, piece with { Equipment = record with { Refinements = [.. saved], NextRefinements = [] } });
        return Result.Done;
    }

    /// <summary>Locks a property, so that further rolls don't change it, or unlocks it. One property must stay open. A roll that waits to be saved
    /// stays as it is.</summary>
    [Answers(eC2GType.C2G_GCAskWashEquip_lock)]
    public static Result Lock(Player player, ref FrameReader r)
    {
        ushort place = r.U16();
        byte index = r.U8();
        bool locked = r.Bool();
        bool byDiamonds = r.Bool();
        if (!player.HasReached(FunctionName.Refine)) return Result.LevelTooLow;
        if (player.PieceAt(place) is not { Equipment: { } record } piece) return Result.NoSuchItem;
        var rows = record.Refinements;
        if (index >= rows.Length || rows[index].Locked == locked) return Result.Invalid;
        if (locked && rows.Count(row => !row.Locked) == 1) return AllLocked;
        var price = byDiamonds ? Money.Diamonds(RefiningRules.LockPrice) : new(RefiningRules.Lock);
        if (locked && player.Pay(price) is { Refused: true } refusal) return refusal;

        player.SetPiece(place, piece with { Equipment = record with { Refinements = rows.SetItem(index, rows[index] with { Locked = locked }) } });
        return Result.Done;
    }

    /// <summary>Gives the receiver as many of the giver's properties as it has itself, namely those that are worth most to its career, and the
    /// giver's skill. No property stays locked.</summary>
    public static EquipmentRecord Absorb(Server server, CHARACTER_CAREER career, EquipmentRecord receiver, EquipmentRecord giver)
    {
        var taken = giver.Refinements.Index()
            .OrderBy(row => Careers.Wastes(career, (eFighintPropertyCate)row.Item.Attribute))
            .ThenByDescending(row => row.Item.Value * (server.Row<PowerFactorRow>(row.Item.Attribute)?.Factor ?? 0))
            .Take(receiver.Refinements.Length).OrderBy(row => row.Index).Select(row => row.Item).ToList();
        return receiver with
        {
            Refinements = [.. taken.Concat(receiver.Refinements.Skip(taken.Count)).Select(row => row with { Locked = false })],
            NextRefinements = [],
            PassiveSkill = giver.PassiveSkill != 0 ? giver.PassiveSkill : receiver.PassiveSkill,
        };
    }

    static eEquipPart PartOf(Server server, Goods piece) => server.Row<EquipmentRow>(piece.Item)?.Part ?? eEquipPart.eNone;

    static IEnumerable<RefinementRow> RowsOfPart(Server server, Goods piece) =>
        server.Rows<RefinementRow>().Where(row => row.Part.Contains(PartOf(server, piece)));

    static List<RefinementRow> RowsFor(Server server, Goods piece) =>
        [.. RowsOfPart(server, piece).Where(row => !Careers.Wastes(server.Row<WearableRow>(piece.Item)!.Career, row.Property))];

    static Refinement Draw(List<RefinementRow> possible)
    {
        var row = Dice.Any(possible)!;
        int[] band = Prizes.Draw(row.Bands.Zip(bandWeights), quality => quality.Second).First;
        return new((byte)row.Id, (ushort)Dice.Shared.Next(band[0], band[1] + 1));
    }

    static EquipmentRecord WakeSkill(Player player, Goods piece, EquipmentRecord record)
    {
        var possible = player.Server.Rows<PieceSkillRow>().Where(row => row.Part.Contains(PartOf(player.Server, piece))).ToList();
        if (Dice.Any(possible) is not { } skill) return record;
        player.Send(ScriptMessages.Notice($"[ffd860]装备觉醒了特技：{skill.SkillName}[-]"));
        return record with { PassiveSkill = skill.Skill };
    }
}
