namespace Realm;

/// <summary>Raises a piece of equipment to its next quality. The piece keeps its strengthening and all other growth. A failure costs only the
/// materials.</summary>
static class Advancing
{
    const byte Advance = 1;

    /// <summary>The client sends this request for strengthening as well.</summary>
    [Answers(eC2GType.C2G_AskIntensifyEquip)]
    public static Result Improve(Player player, ref FrameReader r)
    {
        ushort place = r.U16();
        uint luckStone = r.U32();
        bool guarded = r.Bool();
        byte option = r.U8();
        return option == Advance ? Try(player, place, luckStone) : GrowthTrack.Strengthening.Raise(player, place, luckStone != 0, guarded);
    }

    /// <returns><see cref="Result.Failed"/> for an attempt that was paid and lost.</returns>
    static Result Try(Player player, ushort place, uint luckStone)
    {
        if (player.Level < player.Server.Tables.LevelOfFunction(FunctionName.Advanced)) return Result.LevelTooLow;
        if (player.PieceAt(place) is not { } piece || player.Server.Row<EquipmentRow>(piece.Item) is not { } row) return Result.NoSuchItem;
        if (row.Next == 0) return Result.AtMaximum;
        bool lucky = luckStone != 0;
        if (lucky && luckStone != row.LuckStone?.Item) return Result.Invalid;

        double omen = Prayers.Luck(player, FunctionName.Advanced);
        // A luck stone is not used up where success is certain without it.
        lucky &= row.UpRate[0] / 100.0 + omen < 1;
        var attempt = player.Attempt([.. row.UpItems, Money.Gold(row.UpGold)], row.UpRate[lucky ? 1 : 0] / 100.0 + omen, lucky ? row.LuckStone : null);
        if (attempt.Refused) return attempt;
        if (attempt.Succeeded) player.SetPiece(place, Refining.WithAllRows(player.Server, piece with { Item = row.Next }));
        player.Finish(Deed.Improvement, FunctionName.Advanced);
        return attempt.Succeeded ? Result.Done : Result.Failed;
    }
}
