namespace Qinglan;

/// <summary>Finds the record behind an item that was tapped.</summary>
static class TipsPieces
{
    /// <summary>A copy of the player's own piece, also in the warehouse or on his pet; null if he has no such piece.</summary>
    public static EquipmentStruct? Owned(ItemInfo info)
    {
        var pets = PetManager.Instance;
        var piece = DepotManager.Instance.TappedEquipment is { } stored ? stored
            : info.Item.itemType != eItemType.ePetEquip ? EquipmentManager.GetInstance().GetDataByItemId(info.InstanceId)
            : info.bEquipBody ? OnPet(info.petEquipPart)
            : pets.GetPetEquipMentInBagByInstanceId(info.InstanceId);
        return piece?.templateId == info.Id ? piece.Clone() : null;
    }

    /// <summary>What the role, or for the equipment of pets the pet on show, wears where this piece belongs.</summary>
    public static EquipmentStruct? WornInstead(EquipmentStruct piece) =>
        piece.IsForPets ? OnPet(piece.petEquipPart) : BagManager.Instance.GetEquipByPart(piece.equipPart);

    /// <summary>The sockets of the part of the body on which a piece of the role or of the clone is worn.</summary>
    public static InlayEquipVo? SocketsOf(EquipmentStruct piece) => piece.IsForPets ? null
        : piece.instanceId < BagManager.FEN_SHEN_EQUIP_BEGIN ? InlayManager.Instance.GetInlayVoByPart(piece.equipPart)
        : InlayManager.Instance.GetFenShenInlayVoByPart(piece.equipPart);

    static EquipmentStruct? OnPet(ePetEquipPart part) =>
        PetManager.Instance.currentSelectPetEquipPDV?.petEquipments.GetValueOrDefault(part) is { instanceId: not 0 } piece ? piece : null;
}
