/*
 * Changes the gems in the sockets of the role and its clone, and reports them to the client. Both
 * requests differ only in the wearer they pass to Change, which takes a gem out or sets one. After
 * a success it sends all of that wearer's sockets again and recalculates the attributes of whoever
 * wears them. The gems themselves live in the role's GemSockets, also those of the clone.
 */
using static Rules.EquipmentRules;

namespace Realm;

/// <summary>Sets gems into sockets and takes them out again. Both are free.</summary>
static class Inlaying
{
    const Result SocketLocked = (Result)(-99990200), SocketTaken = (Result)(-99990201), DoesNotFit = (Result)(-99990202);

    [OnEnter]
    public static void TellAll(Player player)
    {
        Tell(player, RolePlaces);
        Tell(player, ClonePlaces);
    }

    [Answers(eC2GType.C2G_AskInlayGem)]
    public static Result ChangeOfRole(Player player, ref FrameReader r) => Change(player, RolePlaces, (eEquipPart)r.U8(), r.U8(), r.U32());

    [Answers(eC2GType.c2s_708_GCReqFSEmbedGem)]
    public static Result ChangeOfClone(Player player, ref FrameReader r) => Change(player, ClonePlaces, (eEquipPart)r.U8(), r.U8(), r.U32());

    /// <param name="gem">The gem to be set; 0 takes the gem out.</param>
    static Result Change(Player player, int wearer, eEquipPart part, int index, uint gem)
    {
        // The limit on the index also protects other parts, as GemSockets keys a gem by place * 10
        // + index: place 4 with index 12 would hit place 5, index 2.
        if (!Parts.Contains(part) || index >= EquipmentRules.GemsOfPart) return Result.Invalid;
        ushort place = Outfits.PlaceOf(wearer, part);
        var result = gem == 0 ? TakeOut(player, place, index) : Set(player, place, index, gem);
        if (result != Result.Done) return result;
        Tell(player, wearer);
        if (wearer == ClonePlaces) player.Retinue.Clone?.UpdateAttributes(player);
        else player.UpdateAttributes();
        return Result.Done;
    }

    static Result Set(Player player, ushort place, int index, uint item)
    {
        var (part, sockets) = (Outfits.PartAt(place), player.Role.State<GemSockets>());
        if (player.PieceAt(place) is null || player.Server.Row<GemRow>(item) is not { } gem) return Result.NoSuchItem;
        // The levels compared here and for the socket are the role's own, even when the clone
        // wears the piece.
        if (player.Level < Math.Max(gem.NeedLevel, player.Server.Tables.LevelOfFunction(FunctionName.Inlay))) return Result.LevelTooLow;
        if (!gem.Parts.Contains((int)TablePart(part))) return DoesNotFit;
        // With Levels 10, 30, 50 a player of level 35 may use sockets 0 and 1, but not 2.
        if (SocketRow.Of(player.Server, part)?.Levels is not { } levels || index >= levels.Length || player.Level < levels[index]) return SocketLocked;
        if (sockets[place, index] is not null) return SocketTaken;
        var payment = player.Pay(new Goods(item));
        if (payment.Refused) return payment;
        // Stores the gem as it was paid, not a new one, so that its binding is kept.
        sockets[place, index] = payment.Paid[0];
        player.Finish(Deed.Improvement, FunctionName.Inlay);
        return Result.Done;
    }

    static Result TakeOut(Player player, ushort place, int index)
    {
        var sockets = player.Role.State<GemSockets>();
        if (sockets[place, index] is not { } gem) return Result.NoSuchItem;
        var outcome = player.Give(gem);
        // The socket is emptied only once the gem has been given; otherwise a refusal would
        // destroy it.
        if (outcome.Done) sockets[place, index] = null;
        return outcome;
    }

    static void Tell(Player player, int wearer)
    {
        // Empty sockets are listed too, with gem 0, which is how the client learns that a gem is
        // gone.
        var sockets = player.Role.State<GemSockets>().Of(wearer).ToList();
        var w = new FrameWriter(wearer == RolePlaces ? eG2CType.G2C_GemChange : eG2CType.s2c_713_GSNotifyFSEmbedGem).U16((ushort)sockets.Count);
        foreach (var (part, index, gem) in sockets) w.U8((byte)part).U8((byte)index).U32(gem);
        player.Send(w);
    }
}
