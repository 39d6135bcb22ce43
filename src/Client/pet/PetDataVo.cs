namespace Qinglan;

/// <summary>A pet as its owner knows it, to be written further.</summary>
sealed partial class PetDataVo
{
    /// <summary>Its kind.</summary>
    public int Id;
    public string PetName = "";
    public int PetLv;
    public int m_PetAppearPosX, m_PetAppearPosZ;
    public readonly PetProperty pet_property = new();
}
