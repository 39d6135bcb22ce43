/*
 * Handles wearing, taking off, promoting, strengthening, advancing and resolving pieces of pet
 * equipment. PieceAt finds a piece in the bag for all of them but TakeOff, which looks at what the
 * pet wears. The checks come first, then the payment where there is one, and only then is a piece
 * replaced. Improve ends the three upgrades and TellWorn the two changes to what a pet wears.
 */
namespace Realm;

/// <summary>The requests about the equipment of pets. The changed pieces are sent before the result code, because the client draws the pieces when it
/// gets that.</summary>
static class PetEquipmentRequests
{
    /// <summary>
    /// A piece as it was when the request was read, with its table rows. Place is kept because the
    /// changed goods are written back there.
    /// </summary>
    sealed record Piece(ushort Place, Goods Goods, Item Item, PetPieceRow Row);

    [Answers(eC2GType.c2s_820_GCReqPetEquip)]
    public static Result Wear(Player player, ref FrameReader r)
    {
        var (pet, piece) = (player.Pets.Find(r.U64()), PieceAt(player, r.U16()));
        if (pet is null) return PetRefusal.NoSuchPet;
        if (piece is null) return Result.NoSuchItem;
        if (player.Level < Math.Max(piece.Item.Level, player.Server.Tables.LevelOfFunction(FunctionName.openPetEquipWnd))) return Result.LevelTooLow;
        // The piece worn before goes to the place that the new one leaves, so no free place is
        // needed. If the part was bare, this is null and the place becomes empty.
        var before = pet.Worn.GetValueOrDefault(piece.Row.Part);
        pet.Worn[piece.Row.Part] = piece.Goods with { Bound = true };
        player.EditBag(bag => bag[piece.Place] = before);
        return TellWorn(player, pet, piece.Row.Part, PetEquipmentCode.Worn);
    }

    [Answers(eC2GType.c2s_821_GCReqUnPetEquip)]
    public static Result TakeOff(Player player, ref FrameReader r)
    {
        var (pet, part) = (player.Pets.Find(r.U64()), r.I32());
        if (pet is null) return PetRefusal.NoSuchPet;
        if (!pet.Worn.TryGetValue(part, out var piece)) return Result.NoSuchItem;
        // The piece is first put into a copy of the bag, so a full bag leaves it on the pet.
        if (player.Role.Bag.Copy().Put(piece, 1).Left > 0) return Result.BagFull;
        pet.Worn.Remove(part);
        player.EditBag(bag => bag.Put(piece, 1));
        return TellWorn(player, pet, part, PetEquipmentCode.TakenOff);
    }

    /// <summary>
    /// Turns the main piece into the next quality at the cost of other pieces of the same quality.
    /// More than the chance depends on the number of materials: the protection's price does too.
    /// </summary>
    [Answers(eC2GType.c2s_822_GCReqPetEquipQualityUp)]
    public static Result Promote(Player player, ref FrameReader r)
    {
        var (main, places, protects) = (PieceAt(player, r.U32()), r.List(PetRules.PromotionMaterials, static (ref r) => r.U32()), r.Bool());
        places.RemoveAll(place => place == 0);
        List<Piece> materials = [.. places.Distinct().Select(place => PieceAt(player, place)).OfType<Piece>()];
        // The counts differ if a place was named twice or holds no piece of pet equipment. Places
        // 5, 5 and 7 give at most two materials for three places and are refused, so one piece
        // cannot count twice.
        if (main is null || materials.Count == 0 || materials.Count != places.Count) return Result.NoSuchItem;
        if (materials.Exists(one => one.Place == main.Place || one.Item.Quality != main.Item.Quality)) return Result.Invalid;
        if (main.Row.QualityPromote == 0) return Result.AtMaximum;

        List<Goods> cost = [Money.Gold(main.Row.QualityPromoteGold)];
        var protection = protects ? player.Server.Row<PetPieceProtectionRow>(main.Item.Quality) : null;
        // Counts begins with the price for one material, so three materials read Counts[2].
        if (protection is not null) cost.Add(new(protection.Item, protection.Counts[materials.Count - 1]));
        var attempt = player.Attempt(cost, PetRules.PromotionChance(materials.Count) / 100.0);
        if (attempt.Refused) return attempt;
        // Materials are used up by success, and by failure without protection. A failed attempt
        // with protection keeps them, and the main piece stays as it is after any failure.
        if (attempt.Succeeded || protection is null) player.EditBag(bag => materials.ForEach(one => bag[one.Place] = null));
        if (!attempt.Succeeded) return (Result)PetEquipmentCode.NotPromoted;
        var promoted = main.Goods with { Item = main.Row.QualityPromote };
        return Improve(player, main, promoted, materials.Exists(one => one.Goods.Bound), PetEquipmentCode.Promoted);
    }

    [Answers(eC2GType.c2s_823_GCReqPetEquipIntensify)]
    public static Result Strengthen(Player player, ref FrameReader r)
    {
        var (piece, binds) = (PieceAt(player, r.U32()), r.Bool());
        if (piece is null) return Result.NoSuchItem;
        int level = PetPieces.LevelOf(piece.Goods);
        var (now, next) = (PetPieces.LevelRow(player.Server, level), PetPieces.LevelRow(player.Server, level + 1));
        // The row of the next level decides whether the piece may reach it: with a LimitLevel of
        // 4, a piece of stage 3 is at its maximum.
        if (now is null || next is null || next.LimitLevel > piece.Row.Stage) return Result.AtMaximum;
        // A piece that is already bound has nothing to lose, so it takes any materials even if the
        // player did not agree to binding.
        if (MaterialCost(player, [now.ItemUsed], binds || piece.Goods.Bound) is not { } materials) return Result.NotEnoughItems;
        if (player.Pay([Money.Gold(now.SpendMoney), .. materials]) is { Refused: true } refusal) return refusal;
        var stronger = piece.Goods with { Equipment = new() { StrengthenLevel = (ushort)next.Level } };
        return Improve(player, piece, stronger, binds, PetEquipmentCode.Strengthened);
    }

    [Answers(eC2GType.c2s_824_GCReqPetEquipEquipmentUp)]
    public static Result Advance(Player player, ref FrameReader r)
    {
        var (piece, binds) = (PieceAt(player, r.U32()), r.Bool());
        if (piece is null) return Result.NoSuchItem;
        if (piece.Row.EquipmentUp == 0) return Result.AtMaximum;
        if (MaterialCost(player, piece.Row.EquipmentUpItem, binds || piece.Goods.Bound) is not { } materials) return Result.NotEnoughItems;
        // UpRate is in percent, so 25 becomes a chance of 0.25. The materials are part of the
        // attempt's cost, unlike the pieces used in Promote.
        var attempt = player.Attempt([Money.Gold(piece.Row.EquipmentUpGold), .. materials], piece.Row.UpRate / 100.0);
        if (attempt.Refused) return attempt;
        if (!attempt.Succeeded) return (Result)PetEquipmentCode.NotAdvanced;
        return Improve(player, piece, piece.Goods with { Item = piece.Row.EquipmentUp }, binds, PetEquipmentCode.Advanced);
    }

    [Answers(eC2GType.c2s_825_GCReqPetEquipDisintegrate)]
    public static Result Resolve(Player player, ref FrameReader r)
    {
        if (PieceAt(player, r.U32()) is not { } piece) return Result.NoSuchItem;
        // The remains inherit the binding, as otherwise resolving would turn a bound piece into
        // goods that are not bound.
        var remains = piece.Row.Remains.Select(goods => goods with { Bound = piece.Goods.Bound });
        var outcome = player.Exchange([Goods.At(piece.Place), Money.Gold(piece.Row.DisintegrateGold)], remains);
        return outcome.Refused ? outcome : (Result)PetEquipmentCode.Resolved;
    }

    /// <summary>
    /// Finds the piece at a place of the bag; null if the place is empty or its item has no
    /// PetPieceRow. The range is checked before the cast, which would otherwise turn 65541 into
    /// place 5.
    /// </summary>
    static Piece? PieceAt(Player player, uint place) =>
        place <= ushort.MaxValue && player.ItemAt((ushort)place) is { } item && player.Server.Row<PetPieceRow>(item.Id) is { } row
            ? new((ushort)place, player.Role.Bag[(ushort)place]!, item, row)
            : null;

    /// <summary>The materials for a piece. If the piece is to stay unbound, only unbound materials are taken; null if there are too few of them.
    /// Otherwise bound materials are taken first, since they cannot be sold.</summary>
    static List<Goods>? MaterialCost(Player player, Goods[] materials, bool anyMaterials)
    {
        if (anyMaterials) return [.. materials];
        List<Goods> cost = [];
        foreach (var material in materials)
        {
            int missing = material.Count;
            foreach (var (place, stack) in player.Role.Bag.Stacks.Where(at => at.Value.Item == material.Item && !at.Value.Bound))
            {
                // With 5 needed and stacks of 3 and 4, the first gives 3 and the second 2. After
                // that missing is -2, and further stacks add nothing.
                if (missing > 0) cost.Add(Goods.At(place, Math.Min(missing, stack.Count)));
                missing -= stack.Count;
            }
            if (missing > 0) return null;
        }
        return cost;
    }

    /// <summary>
    /// Writes the improved piece over the old one, so it must come after the payment. Binding is
    /// only ever added here, as a piece that is bound already stays so.
    /// </summary>
    static Result Improve(Player player, Piece piece, Goods better, bool binds, int code)
    {
        player.EditBag(bag => bag[piece.Place] = better with { Bound = better.Bound || binds });
        player.Finish(Deed.Improvement, FunctionName.openPetEquipWnd);
        return (Result)code;
    }

    /// <summary>
    /// Must be called after Worn has changed, since the message is made from the pet itself.
    /// </summary>
    static Result TellWorn(Player player, OwnedPet pet, int part, int code)
    {
        player.Send(PetPieces.OnPet(pet, part));
        player.UpdatePet(pet);
        return (Result)code;
    }
}
