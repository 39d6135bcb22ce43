namespace Qinglan;

/// <summary>Finds the record behind an item that was tapped.</summary>
static class TipsPieces
{
    /// <summary>A copy of the player's own piece, which may also be in the warehouse or on his pet; null if he has no such piece. While he inspects
    /// another player's pet, the pieces of that pet are found too.</summary>
    public static EquipmentStruct? Owned(ItemInfo info)
    {
        var pets = PetManager.Instance;
        var piece = DepotManager.Instance.TappedEquipment is { } stored ? stored
            : info.Item.itemType != eItemType.ePetEquip ? EquipmentManager.GetInstance().GetDataByItemId(info.InstanceId)
            : info.bEquipBody ? OnPet(info.petEquipPart)
            : pets.GetPetEquipMentInBagByInstanceId(info.InstanceId);
        return piece?.templateId == info.Id ? piece.Clone() : null;
    }

    /// <summary>The worn piece that this piece would replace: on the pet on show, on the clone if windows show it, else on the role. For a worn piece
    /// it is the piece itself.</summary>
    public static EquipmentStruct? WornInstead(EquipmentStruct piece)
    {
        if (piece.IsForPets) return OnPet(piece.petEquipPart);
        var (bag, clone) = (BagManager.Instance, IsForClone(piece));
        return piece.instanceId < BagManager.EQUIP_BEGIN ? bag.ReplacedBy(piece.equipPart, clone)
            : clone ? bag.GetFenShenEquipByPart(piece.equipPart)
            : bag.GetEquipByPart(piece.equipPart);
    }

    /// <summary>True if the clone wears the piece, or would put it on.</summary>
    public static bool IsForClone(EquipmentStruct piece) =>
        piece.instanceId >= BagManager.FEN_SHEN_EQUIP_BEGIN || piece.instanceId < BagManager.EQUIP_BEGIN && FenShenManager.Instance.isFenShen;

    /// <summary>The sockets of the part of the body on which a piece of the role or of the clone is worn.</summary>
    public static InlayEquipVo? SocketsOf(EquipmentStruct piece) => piece.IsForPets ? null
        : piece.instanceId < BagManager.FEN_SHEN_EQUIP_BEGIN ? InlayManager.Instance.GetInlayVoByPart(piece.equipPart)
        : InlayManager.Instance.GetFenShenInlayVoByPart(piece.equipPart);

    static EquipmentStruct? OnPet(ePetEquipPart part) =>
        PetManager.Instance.currentSelectPetEquipPDV?.petEquipments.GetValueOrDefault(part) is { instanceId: not 0 } piece ? piece : null;
}
