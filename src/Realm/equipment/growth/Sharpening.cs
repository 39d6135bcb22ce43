namespace Realm;

/// <summary>What an operation of sharpening costs for one part.</summary>
/// <param name="Resource">Currency and amount.</param>
/// <param name="Steps">The ranges of the result. Each has its least value, its highest value, and how often it comes.</param>
[Table("Sharpen")]
sealed record SharpenRow(SharpenType Type, eEquipPart Part, [Column("Item")] Goods[] Materials, int[] Resource, [Column("Lv_#")] int[][] Steps = null!);

/// <summary>A unique attribute that sharpening can give. <paramref name="Steps"/> are as in <see cref="SharpenRow"/>.</summary>
[Table("Darkgold")]
sealed record UniqueRow(int Type, int Weight, double Score, [Column("Lv_#")] int[][] Steps);

/// <summary>Sharpens purple pieces of the last tiers, and rolls single results of a sharpening anew. No operation fails.</summary>
static class Sharpening
{
    const int Elements = 5;
    const Result NotSharpened = (Result)(-99990113), NoElement = (Result)(-99990114), WouldLoseElement = (Result)(-99990115);

    [Answers(eC2GType.c2s_805)]
    public static Result Operate(Player player, ref FrameReader r)
    {
        var (type, place, mayBind) = ((SharpenType)r.U32(), r.U32(), r.Bool());
        var result = place <= ushort.MaxValue ? Try(player, type, (ushort)place, mayBind) : Result.NoSuchItem;
        player.Send(new FrameWriter(eG2CType.s2c_804).I32((int)result).U32(0));
        return Result.Answered;
    }

    public static bool Admits(Server server, Goods piece) =>
        server.Row<WearableRow>(piece.Item) is { } item && SharpenRules.Admits(item.Quality, item.UsedLevel);

    /// <summary>Carries out an operation. If it uses bound materials, the piece becomes bound.</summary>
    static Result Try(Player player, SharpenType type, ushort place, bool mayBind)
    {
        var server = player.Server;
        if (!player.HasReached(FunctionName.Sharpen)) return Result.LevelTooLow;
        if (player.PieceAt(place) is not { } piece || !Admits(server, piece)) return Result.NoSuchItem;
        var part = server.Row<EquipmentRow>(piece.Item)?.Part;
        if (server.Rows<SharpenRow>().LastOrDefault(row => (row.Type, row.Part) == (type, part)) is not { } row) return Result.Invalid;
        var record = server.RecordOf(piece);
        if (Objection(type, record) is { } objection) return objection;

        var (stacks, missing) = player.FindMaterials(row.Materials, mayBind ? Stock.BoundFirst : Stock.Unbound);
        if (missing.Count > 0) return Result.NotEnoughItems;
        var payment = player.Pay([.. stacks, Money.Gold(row.Resource[1])]);
        if (payment.Refused) return payment;
        player.SetPiece(place, piece with { Equipment = Changed(server, record, row), Bound = piece.Bound || payment.Paid.Any(paid => paid.Bound) });
        player.Finish(Deed.Improvement, FunctionName.Sharpen);
        return Result.Done;
    }

    static Result? Objection(SharpenType type, EquipmentRecord record) => type switch
    {
        SharpenType.Plain or SharpenType.Transform when record.Element != 0 => WouldLoseElement,
        SharpenType.Transform when record.Sharpening == 0 => NotSharpened,
        SharpenType.TransformWithElement or SharpenType.Wash or SharpenType.ChangeElement when record.Element == 0 => NoElement,
        _ => null,
    };

    static EquipmentRecord Changed(Server server, EquipmentRecord record, SharpenRow row) => row.Type switch
    {
        SharpenType.WithElement => WithUnique(server, record) with { Sharpening = Draw(row.Steps), Element = (byte)Dice.Shared.Next(1, Elements + 1) },
        SharpenType.Wash => WithUnique(server, record),
        // The piece gets one of the four elements that it does not have.
        SharpenType.ChangeElement => record with { Element = (byte)(1 + (record.Element + Dice.Shared.Next(Elements - 1)) % Elements) },
        _ => record with { Sharpening = Draw(row.Steps) },
    };

    static EquipmentRecord WithUnique(Server server, EquipmentRecord record)
    {
        var unique = Prizes.Draw(server.Rows<UniqueRow>(), row => row.Weight);
        return record with { UniqueAttribute = (byte)unique.Type, UniqueValue = Draw(unique.Steps) };
    }

    static ushort Draw(int[][] steps)
    {
        int[] step = Prizes.Draw(steps, step => step[2]);
        return (ushort)Dice.Shared.Next(step[0], step[1] + 1);
    }
}
