/*
 * Carries pet equipment between server and client. NetPetEquipmentStruct reads one piece and, with
 * the help of PetManager's table rows, turns it into the EquipmentStruct that the rest of the game
 * uses; both the notification below and PetDataVo's records rely on it. The requests go the other
 * way and name a piece only by its instance ID, with 0 where no piece is chosen.
 */
namespace Qinglan;

/// <summary>A piece of a pet's equipment on the wire.</summary>
sealed record NetPetEquipmentStruct(
    uint templateId, ushort itemNum, ushort instanceId, bool bBind, uint endTime, bool bEquipBody, byte intensifyLevel)
{
    /// <summary>
    /// Arguments are evaluated from left to right, so their order here is the order on the wire. A
    /// piece takes 4 + 2 + 2 + 1 + 4 + 1 + 1 = 15 bytes, and PetDataVo.BytesAfterId includes those
    /// of the worn pieces.
    /// </summary>
    public static NetPetEquipmentStruct Read(ref FrameReader r) => new(r.U32(), r.U16(), r.U16(), r.Bool(), r.U32(), r.Bool(), r.U8());

    /// <summary>The piece with its part of the body and its attributes from the tables.</summary>
    public EquipmentStruct CloneToEquipmentStruct()
    {
        // PetDataVo converts every entry of a record before it drops those with template 0, so
        // this lookup also runs for empty entries and must give a row for them.
        var row = PetManager.RowOf(templateId);
        // The spreads make new collections, so adding to the piece's lists leaves the table rows
        // as they are. A strengthening row without this part of the body gives an empty list.
        return new()
        {
            templateId = templateId,
            itemNum = itemNum,
            instanceId = instanceId,
            bBind = bBind,
            bind = bBind ? (byte)1 : (byte)0,
            endTime = endTime,
            bEquipBody = bEquipBody,
            intensifyLevel = intensifyLevel,
            petEquipPart = row.petEquipPart,
            BaseAtrb = [.. row.BaseAtrb],
            StrengThenAtrb = [.. PetManager.StrengthenRowOf(intensifyLevel).ePetEquipPartAttrDic.GetValueOrDefault(row.petEquipPart) ?? []],
        };
    }
}

[ServerMessage(eG2CType.s2c_907_GSNotifyPetEquipInfo)]
sealed class S2C_907_GSNotifyPetEquipInfo : ServerMessage
{
    const int InBag = -1;

    ulong uPetID;
    int uDepotPage;
    NetPetEquipmentStruct piece = null!;

    protected override void Read(ref FrameReader r) => (uPetID, uDepotPage, piece) = (r.U64(), r.I32(), NetPetEquipmentStruct.Read(ref r));
    /// <summary>
    /// Page -1 becomes null for the manager, while page 0 stays a real page.
    /// </summary>
    protected override void Apply() =>
        PetManager.Instance.ChangePetEquipData(uPetID, uDepotPage == InBag ? null : uDepotPage, piece.CloneToEquipmentStruct());
}

sealed class C2S_820_GCReqPetEquip(ulong petId, ushort place) : ClientRequest(eC2GType.c2s_820_GCReqPetEquip)
{
    protected override void Write(FrameWriter w) => w.U64(petId).U16(place);
}

sealed class C2S_821_GCReqUnPetEquip(ulong petId, ePetEquipPart part) : ClientRequest(eC2GType.c2s_821_GCReqUnPetEquip)
{
    protected override void Write(FrameWriter w) => w.U64(petId).I32((int)part);
}

sealed class C2S_822_GCReqPetEquipQualityUp(EquipmentStruct? main, EquipmentStruct?[] materials, bool protects)
    : ClientRequest(eC2GType.c2s_822_GCReqPetEquipQualityUp)
{
    /// <summary>
    /// The main piece goes first, and missing pieces are sent as 0 instead of being dropped, so
    /// that the others keep their places: main 7 with materials 9 and null gives 7, 9, 0, then the
    /// flag.
    /// </summary>
    protected override void Write(FrameWriter w) => w.All(materials.Prepend(main), (w, piece) => w.I32(piece?.instanceId ?? 0)).Bool(protects);
}

sealed class C2S_823_GCReqPetEquipIntensify(EquipmentStruct? piece, bool binds) : ClientRequest(eC2GType.c2s_823_GCReqPetEquipIntensify)
{
    /// <summary>
    /// The instance ID has 16 bits in EquipmentStruct's source record but is sent as 32 bits.
    /// </summary>
    protected override void Write(FrameWriter w) => w.I32(piece?.instanceId ?? 0).Bool(binds);
}

sealed class C2S_824_GCReqPetEquipEquipmentUp(EquipmentStruct? piece, bool binds) : ClientRequest(eC2GType.c2s_824_GCReqPetEquipEquipmentUp)
{
    protected override void Write(FrameWriter w) => w.I32(piece?.instanceId ?? 0).Bool(binds);
}

sealed class C2S_825_GCReqPetEquipDisintegrate(EquipmentStruct? piece) : ClientRequest(eC2GType.c2s_825_GCReqPetEquipDisintegrate)
{
    protected override void Write(FrameWriter w) => w.I32(piece?.instanceId ?? 0);
}
