namespace Qinglan;

// What is chosen in the window of fashions. That is not built, so nothing is.
partial class FashionManager
{
    public uint fashionClothId, fashionHairId;
    /// <summary>What takes no dye.</summary>
    public List<uint> noclothIDList { get; } = [];
    public List<uint> nohairIDList { get; } = [];

    public bool IsClothIdOnBody => fashionClothId == CharacterPlayer.character_property.getFashionClothId();
    public bool IsHairIdOnBody => fashionHairId == CharacterPlayer.character_property.getFashionHairId();
}
