namespace Realm;

/// <param name="Stage">How often the piece has advanced, from 1.</param>
/// <param name="Remains">The goods that the player gets when he resolves the piece.</param>
[Table("petequipment")]
sealed record PetPieceRow(
    int Part, int[] StateValue, [Column("UPLevel")] int Stage, int DisintegrateGold, Goods[] Remains,
    uint QualityPromote = 0, int QualityPromoteGold = 0, uint EquipmentUp = 0, Goods[] EquipmentUpItem = null!, int EquipmentUpGold = 0, int UpRate = 100);

/// <summary>What a level of strengthening gives to each part, and what the step to the next level costs.</summary>
/// <param name="LimitLevel">The stage that a piece needs for this level.</param>
[Table("PetEquipmentQiangHua")]
sealed record PetPieceLevelRow(int Level, int LimitLevel, int SpendMoney, Goods ItemUsed, [Column("Part_#")] int[][] Parts);

/// <summary>For each quality, the item that saves the materials of a failed promotion, and how many of it are needed to save one to four of
/// them.</summary>
[Table("PetEquipmentBaoHuJuan")]
sealed record PetPieceProtectionRow([Column("DeputyEquipmentItem")] uint Item, [Column("DeputyEquipment#")] int[] Counts);

/// <summary>The equipment of pets. Its pieces are goods, and a piece that has been strengthened has an <see cref="EquipmentRecord"/> for its
/// level.</summary>
static class PetPieces
{
    const uint NoPage = uint.MaxValue;

    public static int LevelOf(Goods piece) => piece.Equipment?.StrengthenLevel ?? 0;

    public static PetPieceLevelRow? LevelRow(Server server, int level) =>
        server.Rows<PetPieceLevelRow>().FirstOrDefault(row => row.Level == level);

    public static Dictionary<eFighintPropertyCate, int> Sum(Server server, IEnumerable<Goods> pieces)
    {
        var sum = new Dictionary<eFighintPropertyCate, int>();
        foreach (var piece in pieces)
        {
            if (server.Row<PetPieceRow>(piece.Item) is not { } row) continue;
            int[] strengthened = LevelRow(server, LevelOf(piece))?.Parts.ElementAtOrDefault(row.Part - 1) ?? [];
            foreach (int[] pair in row.StateValue.Concat(strengthened).Chunk(2))
                sum[(eFighintPropertyCate)pair[0]] = sum.GetValueOrDefault((eFighintPropertyCate)pair[0]) + pair[1];
        }
        return sum;
    }

    public static FrameWriter InBag(ushort place, Goods? piece) => Message(0, NoPage, place, piece);
    public static FrameWriter InDepot(int page, ushort slot, Goods piece) => Message(0, (uint)page, slot, piece);
    public static FrameWriter OnPet(OwnedPet pet, int part) => Message(pet.Id, NoPage, (ushort)part, pet.Worn.GetValueOrDefault(part));

    /// <param name="place">The place of the piece. For a worn piece this is its part.</param>
    public static FrameWriter Write(FrameWriter w, ushort place, Goods? piece, bool worn)
    {
        piece ??= new(0, 0);
        return w.U32(piece.Item).U16((ushort)piece.Count).U16(place).Bool(piece.Bound).U32(piece.Expires).Bool(worn).U8((byte)LevelOf(piece));
    }

    static FrameWriter Message(ulong pet, uint page, ushort place, Goods? piece) =>
        Write(new FrameWriter(eG2CType.s2c_907_GSNotifyPetEquipInfo).U64(pet).U32(page), place, piece, worn: pet != 0);
}
