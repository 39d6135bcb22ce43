/*
 * Moves strengthening, stars, refining or sharpening from one piece to another when the client
 * asks for it. Move lets the branch for the requested kind work out a Transfer, which holds both
 * future records and the price; a branch changes nothing itself and gives null if the pair does
 * not qualify. Only after the level check and the payment does Move write the two pieces, so a
 * refusal leaves both as they were.
 */
namespace Realm;

/// <summary>Moves one kind of growth to another piece of the same part.</summary>
static class Transfers
{
    public const Result DoNotFit = (Result)(-99990110);

    /// <summary>What both pieces will be after the transfer. If the giver is null, it is used up.</summary>
    sealed record Transfer(int Function, int Gold, EquipmentRecord Receiver, EquipmentRecord? Giver);

    [Answers(eC2GType.C2G_AskEquipInherit)]
    public static Result Move(Player player, ref FrameReader r)
    {
        var (to, from, kind) = (r.U16(), r.U16(), (TransferKind)r.U8());
        // A non-null answer from Inheriting ends the request here, before any of the checks below.
        if (Inheriting.Answer(player, to, from, (byte)kind) is { } inherited) return inherited;
        var server = player.Server;
        if (player.PieceAt(to) is not { } receiver || player.PieceAt(from) is not { } giver) return Result.NoSuchItem;
        // Two equal places are refused because the second SetPiece below would overwrite the
        // first.
        if (to == from || server.Row<EquipmentRow>(receiver.Item)?.Part != server.Row<EquipmentRow>(giver.Item)?.Part) return DoNotFit;
        var transfer = kind switch
        {
            TransferKind.Strengthening => OfLevel(GrowthTrack.Strengthening, server, receiver, giver),
            TransferKind.Stars => OfStars(server, receiver, giver),
            TransferKind.Refining when from < EquipmentRules.RolePlaces => OfRefining(server, receiver, giver),
            TransferKind.Sharpening => OfSharpening(server, receiver, giver),
            _ => null,
        };
        if (transfer is null) return DoNotFit;
        if (!player.HasReached(transfer.Function)) return Result.LevelTooLow;
        if (player.Pay(Money.Gold(transfer.Gold)) is { Refused: true } refusal) return refusal;
        // Null empties the giver's place. Only refining does this; the other kinds leave the giver
        // there with that growth reset.
        player.SetPiece(from, transfer.Giver is null ? null : giver with { Equipment = transfer.Giver });
        player.SetPiece(to, receiver with { Equipment = transfer.Receiver });
        return Result.Done;
    }

    /// <summary>Moves the strengthening or the stars. The giver falls to 0, and what the receiver had is lost.</summary>
    static Transfer? OfLevel(GrowthTrack track, Server server, Goods receiver, Goods giver)
    {
        var (to, from) = (server.RecordOf(receiver), server.RecordOf(giver));
        int level = track.LevelOf(from);
        // The giver must be strictly higher: 8 onto 5 gives 8 and 0, while 5 onto 5 is refused.
        // The price comes from the receiver's own step to that level, and without such a step
        // there is no transfer.
        return level > track.LevelOf(to) && track.StepTo(server, receiver, level) is { } step
            ? new(track.Function, step.TransferMoney, track.WithLevel(to, level), track.WithLevel(from, 0))
            : null;
    }

    /// <summary>Moves the stars together with the moons.</summary>
    static Transfer? OfStars(Server server, Goods receiver, Goods giver) =>
        OfLevel(GrowthTrack.Stars, server, receiver, giver) is { Giver: { } emptied } stars
            ? stars with { Receiver = stars.Receiver with { Moons = emptied.Moons }, Giver = emptied with { Moons = [] } }
            : null;

    /// <summary>
    /// Both pieces need at least one refinement, and the receiver's UsedLevel must not be below the
    /// giver's. A giver without a WearableRow fails too, since comparing with null is false.
    /// </summary>
    static Transfer? OfRefining(Server server, Goods receiver, Goods giver) =>
        (receiver.Equipment, giver.Equipment) is ({ Refinements.Length: > 0 } to, { Refinements.Length: > 0 } from)
        && server.Row<WearableRow>(receiver.Item) is { } row && row.UsedLevel >= server.Row<WearableRow>(giver.Item)?.UsedLevel
            ? new(FunctionName.Refine, Gold: 0, Refining.Absorb(server, row.Career, to, from), Giver: null)
            : null;

    static Transfer? OfSharpening(Server server, Goods receiver, Goods giver)
    {
        var (to, from) = (server.RecordOf(receiver), server.RecordOf(giver));
        // An element is reason enough even if the value drops: a giver with an element and 10
        // turns a receiver's 15 into 10. Without an element, the giver's value must be higher.
        bool gains = from.Element != 0 || from.Sharpening > to.Sharpening;
        // Copying from a new record resets the giver's four sharpening fields and keeps its other
        // growth.
        return gains && Sharpening.Admits(server, receiver) ? new(FunctionName.Sharpen, SharpenRules.TransferGold, Copy(to, from), Copy(from, new())) : null;

        static EquipmentRecord Copy(EquipmentRecord record, EquipmentRecord model) => record with
        {
            Sharpening = model.Sharpening,
            Element = model.Element,
            UniqueAttribute = model.UniqueAttribute,
            UniqueValue = model.UniqueValue,
        };
    }
}
