namespace Qinglan;

/// <summary>The numbers of a monster, to be written.</summary>
sealed partial class MonsterProperty : CharacterBaseProperty
{
    public enum MONSTER_SURFACE_LIGHT { MSL_NONE, MSL_ELITE, MSL_BOSS }

    public enum MONSTER_LEVEL_TYPE { MLT_COMMON, MLT_ELITE, MLT_BOSS }

    public MONSTER_LEVEL_TYPE type;
    public MONSTER_LEVEL_TYPE getType() => type;
    public int template_id;
    public uint faction;
}
