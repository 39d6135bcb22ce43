/*
 * Turns the flags of one hit into floating texts. DamageProcessByType calls ShowNumbers once the
 * setting and the parties to the blow allow it; the flags are tested one after another, so one hit
 * can raise several texts. All of them end in Show, which finds a point on the target and hands
 * over to FloatBloodNum.
 */
namespace Qinglan;

// The numbers and words that rise over a character who was struck.
partial class BattleMMOMain
{
    static void ShowNumbers(Character target, int amount, EffectRoleStruct es)
    {
        bool strong = !es.Is(DAMAGE_TYPE.DT_COMMON_DAMAGE);
        // A hit marked DT_COMMON_DAMAGE is plain and not strong, so 50 appears as normalHurt; with
        // DT_BLAST_DAMAGE instead, it appears as doubleHurt.
        bool plain = !strong || es.Is(DAMAGE_TYPE.DT_BLAST_DAMAGE) || es.Is(DAMAGE_TYPE.CSR_Buff)
            || es.Is(DAMAGE_TYPE.CSR_Thorns) || es.Is(DAMAGE_TYPE.CSR_PHYATTACK);
        // A plain amount of 0 is still shown, unless the hit was absorbed; then the absorb text
        // below stands alone.
        if (plain && (amount != 0 || !es.Is(DAMAGE_TYPE.DT_ABSORbHARM))) CommonBlastDamageAppear(target, amount, strong);
        if (es.Is(DAMAGE_TYPE.CSR_PSYATTACK)) MoFaBlastDamageAppear(target, amount, strong);
        if (amount != 0 && es.Is(DAMAGE_TYPE.CSR_CURE)) CureAppear(target, amount);
        // DT_WITH_STAND leads to escapeHurt, and DT_BUFF_DAMAGE to withstandHurt.
        if (es.Is(DAMAGE_TYPE.DT_WITH_STAND)) EscapeDamageAppear(target, amount);
        if (es.Is(DAMAGE_TYPE.DT_BUFF_DAMAGE)) DodgeDamageAppear(target, amount);
        if (es.Is(DAMAGE_TYPE.DT_IMMUNITY)) ImmunityDamageAppear(target, amount);
        if (es.Is(DAMAGE_TYPE.DT_ABSORbHARM)) AbsorbDamageAppear(target, amount);
        // A critical hit hides the lucky text, but not the texts raised above.
        if (es.Is(DAMAGE_TYPE.CSR_CRITICAL)) CRITICALDamageAppear(target, amount);
        else if (es.Is(DAMAGE_TYPE.CSR_LUCKY)) LUCKYDamageAppear(target, amount);
    }

    public static void CommonBlastDamageAppear(Character? target, int amount, bool strong) =>
        Show(target, amount, strong ? eHurtType.doubleHurt : eHurtType.normalHurt);

    public static void MoFaBlastDamageAppear(Character? target, int amount, bool strong)
    {
        if (amount != 0) Show(target, amount, eHurtType.mpHurt);
    }

    public static void CureAppear(Character? target, int amount) => Show(target, amount, eHurtType.hpIncrease);
    public static void EscapeDamageAppear(Character? target, int amount) => Show(target, amount, eHurtType.escapeHurt);
    public static void DodgeDamageAppear(Character? target, int amount) => Show(target, amount, eHurtType.withstandHurt);
    public static void ImmunityDamageAppear(Character? target, int amount) => Show(target, amount, eHurtType.immunity);
    public static void AbsorbDamageAppear(Character? target, int amount) => Show(target, amount, eHurtType.eAbidanceHPMedicine);
    public static void CRITICALDamageAppear(Character? target, int amount) => Show(target, amount, eHurtType.CSR_CRITICAL);
    public static void LUCKYDamageAppear(Character? target, int amount) => Show(target, amount, eHurtType.CSR_LUCKY);

    static void Show(Character? target, int amount, eHurtType kind)
    {
        // Prefers the head point and falls back to the body; a target with neither shows nothing.
        if (target.Exists && (target.getTagPoint("v_head") ?? target.getTagPoint("v_body")) is { } point)
            FloatBloodNum.Instance.PlayFloatBood(target is CharacterMonster, amount, point, kind, target);
    }
}
