namespace Qinglan;

/// <summary>The numbers of a monster, to be written.</summary>
sealed partial class MonsterProperty
{
    public enum MONSTER_SURFACE_LIGHT { MSL_NONE, MSL_ELITE, MSL_BOSS }
}
