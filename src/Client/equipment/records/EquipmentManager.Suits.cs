namespace Qinglan;

// Which pieces of a suit somebody wears.
partial class EquipmentManager
{
    /// <summary>For scripts: counts the worn pieces of a suit. The role's cuffs are left out.</summary>
    public int GetOnEquipSuitNum(int suitGrop) =>
        GetOnEquipStuct(suitGrop).Count(piece => piece.instanceId != EquipmentRules.RolePlaces + (int)eEquipPart.eCuff);

    public int CountOfSuit(int suitId, bool onClone) =>
        WornAt(onClone ? EquipmentRules.ClonePlaces : EquipmentRules.RolePlaces).Count(piece => piece.Item.param1 == suitId);

    /// <summary>The power of the effect that a suit loses when this piece takes the place of a worn one.</summary>
    public int SuitPowerLostBy(EquipmentStruct piece)
    {
        var suits = ConfigDataManager.GetInstance().getEquipSuit();
        if (BagManager.Instance.ReplacedBy(piece.equipPart, onClone: false) is not { IsWornOut: false, Item.param1: var suit }
            || suit == piece.Item.param1 || !suits.CurrentItemIsSuitChildren(suit)) return 0;
        var effect = suits.getEquipSuitData(suit).EffectOf(CountOfSuit(suit, onClone: false));
        return ConfigDataManager.GetInstance().GetZhanliconfig().PowerOf(effect.Select(gain => ((int)gain.Type, gain.Value)));
    }

    public List<EquipmentStruct> GetOnEquipStuct(int suitId) =>
        [.. WornAt(EquipmentRules.RolePlaces).Where(piece => piece.Item.param1 == suitId)];

    /// <summary>The worn pieces of a suit. The index is the number of the part of the body less one.</summary>
    /// <param name="OtherRoleId">0 for the role, anything else for the player who is being inspected.</param>
    /// <param name="suitQuality">The quality that the pieces must have; 0 for any.</param>
    public EquipmentStruct?[] GetOnEquipStuct2(int suitId, int OtherRoleId, int suitQuality) => BySlot(
        OtherRoleId == 0 ? WornAt(EquipmentRules.RolePlaces) : OtherPlayerInfoManager.Instance.EquipData.Values, suitId, suitQuality);

    public EquipmentStruct?[] GetOnFenShenEquipStuct(int suitId, int suitQuality) =>
        BySlot(WornAt(EquipmentRules.ClonePlaces), suitId, suitQuality);

    IEnumerable<EquipmentStruct> WornAt(int places) =>
        EquipmentRules.Parts.Select(part => equipments.GetValueOrDefault(places + (int)part)).OfType<EquipmentStruct>();

    EquipmentStruct?[] BySlot(IEnumerable<EquipmentStruct> worn, int suitId, int quality)
    {
        var slots = new EquipmentStruct?[CanEquipNum];
        foreach (var piece in worn)
        {
            var item = piece.Item;
            if (item.param1 != suitId || (quality != 0 && (int)item.quality != quality)) continue;
            var part = EquipmentRules.PartInId(item.id);
            if (part == eEquipPart.eNone) continue;
            if (part == eEquipPart.eRing && slots[(int)part - 1] is not null) part = eEquipPart.eRingRight;
            slots[(int)part - 1] ??= piece;
        }
        return slots;
    }
}
