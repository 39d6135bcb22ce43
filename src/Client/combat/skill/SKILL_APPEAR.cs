namespace Qinglan;

/// <summary>Skills that show themselves in a way of their own.</summary>
enum SKILL_APPEAR { SA_ROLL, SA_MAG_FLASH_AWAY, SA_MAG_FLASH_BACK, SA_WHIRL_WIND, SA_FIRE_RAIN, SA_FLASH_AWAY }
