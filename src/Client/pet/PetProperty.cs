namespace Qinglan;

/// <summary>The numbers of a pet that is out, to be written.</summary>
sealed partial class PetProperty : CharacterBaseProperty
{
    public enum PET_SURFACE_LIGHT { PSL_NONE, PSL_ELITE, PSL_BOSS }
}
