namespace Rules;

/// <summary>The parts of the body that wear equipment.</summary>
public enum eEquipPart
{
    eNone = 0,
    eShoes,
    eLeggings,
    eSuit,
    eRing,
    eGreatSword,
    eNecklace,
    eBelt,
    eHat,
    eRingRight,
    eCuff,
    eEnd,
    EquipPart_Fashion = 11,
    EquipPart_Hair,
    eArcher,
    eDoublePole,
    eTooth = 61,
    eClaw,
    eEye,
    eJewelry,
}
