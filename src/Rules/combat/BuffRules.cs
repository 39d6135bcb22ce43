using static Rules.BUFF_TYPE;
using static Rules.eFighintPropertyCate;

namespace Rules;

/// <summary>How the types of buffs change the properties of their bearer, and what he can still do. The value of a buff is a percentage.</summary>
public static class BuffRules
{
    const double SlowestPace = 0.1;
    /// <summary>Divides the product of an attack and a skill's value. A third of the value is the percentage of the attack that bleeding
    /// costs.</summary>
    const int BleedingShare = 300;

    /// <summary>True if the bearer of such a buff can do nothing at all.</summary>
    public static bool Holds(BUFF_TYPE type) => type is BT_DIZZY or BT_BINGDONG or BT_FREEZE;
    public static bool Roots(BUFF_TYPE type) => Holds(type) || type == BT_DINGSHEN;
    public static bool Controls(BUFF_TYPE type) => type is >= BT_DIZZY and <= BT_FREEZE;

    /// <summary>1 if buffs of this type raise the property, -1 if they lower it, else 0.</summary>
    public static int Sign(BUFF_TYPE type, eFighintPropertyCate kind) => (kind, type) switch
    {
        (eFPC_PAttackDL or eFPC_PAttackUL, BT_ADD_WUGONG) or (eFPC_MAttackDL or eFPC_MAttackUL, BUFF_EFFECT_ADDMDAttack) => 1,
        (eFPC_PAttackDL or eFPC_PAttackUL, BT_REDUCE_WUGONG) or (eFPC_MAttackDL or eFPC_MAttackUL, BUFF_EFFECT_SUBMDAttack) => -1,
        (eFPC_PDefense, BUFF_EFFECT_ADDPDefense) or (eFPC_MDefense, BUFF_EFFECT_ADDMDefense) => 1,
        (eFPC_PDefense, BUFF_EFFECT_SUBPDefense) or (eFPC_MDefense, BUFF_EFFECT_SUBMDefense) => -1,
        (eFPC_Precise, BT_EFFECT_ADDHITONCE) or (eFPC_Dodge, BT_EFFECT_ADDDODGEONCE) => 1,
        (eFPC_Precise, BT_EFFECT_SUBHITONCE) or (eFPC_Dodge, BT_EFFECT_SUBDODGEONCE) => -1,
        (eFPC_Knowing, BT_ADD_BAOJI) or (eFPC_n32Lucky, BT_ADD_LUCKY) or (eFPC_AttackSpeed, BT_ADD_ATTACKSPEED) => 1,
        (eFPC_Knowing, BT_REDUCE_BAOJI) => -1,
        _ => 0,
    };

    /// <summary>The health that a bleeding or burning character loses each second. It is a share of the attack, so that it matters at every
    /// level.</summary>
    /// <param name="value">The value of the skill that causes the bleeding.</param>
    public static int Bleeding(int attack, int value) => Math.Max((int)((long)attack * value / BleedingShare), 1);

    /// <summary>A property after its change by buffs. If the property is itself a chance in percent, the percentage of the buffs is simply
    /// added.</summary>
    /// <param name="percent">The sum of all buffs that change this property.</param>
    public static int Changed(eFighintPropertyCate kind, int value, int percent) =>
        Math.Max(kind is eFPC_Knowing or eFPC_n32Lucky ? value + percent : value + (int)((long)value * percent / 100), 0);

    /// <summary>The factor on a character's speed. Of several buffs that speed him up only the strongest counts, and likewise of those that slow him
    /// down.</summary>
    public static double Pace(int haste, int slowness) => Math.Max(1 + (haste - slowness) / 100.0, SlowestPace);
}
