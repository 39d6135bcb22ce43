using static Rules.EquipmentRules;

namespace Realm;

/// <summary>Moving equipment between the bag and the body of the role or its clone.</summary>
static class WearRequests
{
    const Result WrongCareer = (Result)(-99999852), WrongSex = (Result)(-99990100), WornOut = (Result)(-99990101);
    const Result CloneTooYoung = (Result)(-99990102);

    [Answers(eC2GType.C2G_EquipGoods)]
    public static Result PutOn(Player player, ref FrameReader r)
    {
        ushort place = r.U16();
        var result = PutOn(player, place, RolePlaces, player.Level);
        // The client has dropped the piece's record when it sent the request, so it gets the record again if the piece stays in the bag.
        if (result != Result.Answered && player.PieceAt(place) is not null) Pieces.Tell(player, place);
        return result;
    }

    [Answers(eC2GType.c2s_706_GCReqFSEquip)]
    public static Result PutOnClone(Player player, ref FrameReader r) =>
        player.Retinue.Clone is { Rebirths: >= CloneRebirthToWear } clone ? PutOn(player, r.U16(), ClonePlaces, clone.Level) : CloneTooYoung;

    [Answers(eC2GType.ToGSFromGC_GCAskUnEquipGoods)]
    public static Result TakeOff(Player player, ref FrameReader r) => TakeOff(player, RolePlaces, (eEquipPart)r.I32());

    [Answers(eC2GType.c2s_707_GCReqFSUnEquip)]
    public static Result TakeOffClone(Player player, ref FrameReader r) => TakeOff(player, ClonePlaces, (eEquipPart)r.U16());

    /// <summary>Puts a piece on, which binds it. The piece that was worn before takes its place in the bag, so a full bag is no hindrance.</summary>
    static Result PutOn(Player player, ushort from, int wearer, int level)
    {
        var (server, role) = (player.Server, player.Role);
        if (from >= RolePlaces || player.PieceAt(from) is not { } piece) return Result.NoSuchItem;
        if (server.Row<EquipmentRow>(piece.Item) is not { } row || !Parts.Contains(row.Part)) return Result.Invalid;
        var wearable = server.Row<WearableRow>(piece.Item)!;
        if (piece.HasExpired(server.UnixTime)) return Result.ItemExpired;
        if (row.Endure != 0 && piece.Equipment is { Durability: 0 }) return WornOut;
        if (!Careers.Admits(wearable.Career, (CHARACTER_CAREER)role.Career)) return WrongCareer;
        if (!wearable.FitsSex(role.Sex)) return WrongSex;
        if (level < wearable.UsedLevel) return Result.LevelTooLow;

        ushort to = row.Part == eEquipPart.eRing ? PlaceForRing(player, wearer) : Outfits.PlaceOf(wearer, row.Part);
        var before = player.PieceAt(to);
        player.SetPiece(to, piece with { Bound = true });
        player.SetPiece(from, before);
        return Result.Answered;
    }

    static Result TakeOff(Player player, int wearer, eEquipPart part)
    {
        ushort from = Outfits.PlaceOf(wearer, part);
        if (!Parts.Contains(part) || player.PieceAt(from) is not { } piece) return Result.NoSuchItem;
        if (player.Role.Bag.FreePlaces == 0) return Result.BagFull;
        player.SetPiece(from, null);
        player.EditBag(bag => bag.Put(piece, stackSize: 1));
        return Result.Answered;
    }

    /// <summary>The place for a ring: a free hand, or else the hand with the weaker ring. The left hand comes first.</summary>
    static ushort PlaceForRing(Player player, int wearer) => new[] { eEquipPart.eRing, eEquipPart.eRingRight }
        .Select(hand => Outfits.PlaceOf(wearer, hand))
        .MinBy(place => player.PieceAt(place) is { } ring ? EquipmentShare.ScoreOf(player.Server, eEquipPart.eRing, ring) : -1);
}
