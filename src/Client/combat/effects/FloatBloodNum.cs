namespace Qinglan;

enum eHurtType
{
    normalHurt, doubleHurt, escapeHurt, withstandHurt, immunity, goblinMoney, golbinPoison, hpIncrease, eAbidanceHPMedicine,
    CSR_CRITICAL, CSR_LUCKY, CSR_CURE, mpHurt,
}

/// <summary>The numbers that rise over whoever is struck, to be written.</summary>
sealed partial class FloatBloodNum : Component
{
    public static void PlayFloatBood(bool isPlayer, int hurtNum, Node parent, eHurtType type, Character target) { }
}
