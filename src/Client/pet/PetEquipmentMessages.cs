namespace Qinglan;

/// <summary>A piece of a pet's equipment on the wire.</summary>
static class NetPetEquipmentStruct
{
    public static EquipmentStruct Read(ref FrameReader r)
    {
        var piece = new EquipmentStruct { templateId = r.U32(), itemNum = r.U16(), instanceId = r.U16(), bBind = r.Bool(), endTime = r.U32() };
        (piece.bEquipBody, piece.intensifyLevel) = (r.Bool(), r.U8());
        var row = PetManager.RowOf(piece.templateId);
        (piece.bind, piece.petEquipPart, piece.BaseAtrb) = (piece.bBind ? (byte)1 : (byte)0, row.petEquipPart, [.. row.BaseAtrb]);
        piece.StrengThenAtrb = [.. PetManager.StrengthenRowOf(piece.intensifyLevel).ePetEquipPartAttrDic.GetValueOrDefault(row.petEquipPart) ?? []];
        return piece;
    }
}

[ServerMessage(eG2CType.s2c_907_GSNotifyPetEquipInfo)]
sealed class S2C_907_GSNotifyPetEquipInfo : ServerMessage
{
    const int InBag = -1;

    ulong uPetID;
    int uDepotPage;
    EquipmentStruct piece = null!;

    protected override void Read(ref FrameReader r) => (uPetID, uDepotPage, piece) = (r.U64(), r.I32(), NetPetEquipmentStruct.Read(ref r));
    protected override void Apply() => PetManager.Instance.ChangePetEquipData(uPetID, uDepotPage == InBag ? null : uDepotPage, piece);
}

partial class NetErrorMessage
{
    [ResultCode(PetEquipmentCode.Worn), ResultCode(PetEquipmentCode.TakenOff), ResultCode(PetEquipmentCode.Resolved)]
    [ResultCode(PetEquipmentCode.Promoted), ResultCode(PetEquipmentCode.NotPromoted), ResultCode(PetEquipmentCode.Strengthened)]
    [ResultCode(PetEquipmentCode.Advanced), ResultCode(PetEquipmentCode.NotAdvanced)]
    public static bool PetEquipmentChanged(int code)
    {
        PetManager.Instance.TakeEquipmentResult(code);
        return false;
    }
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
    protected override void Write(FrameWriter w) => w.All(materials.Prepend(main), (w, piece) => w.I32(piece?.instanceId ?? 0)).Bool(protects);
}

sealed class C2S_823_GCReqPetEquipIntensify(EquipmentStruct? piece, bool binds) : ClientRequest(eC2GType.c2s_823_GCReqPetEquipIntensify)
{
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
