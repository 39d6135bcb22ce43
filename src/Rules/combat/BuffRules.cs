using static Rules.BUFF_TYPE;
using static Rules.eFighintPropertyCate;

namespace Rules;

/// <summary>What the types of buffs do to the values and the freedom of their bearer. Their own values are percent.</summary>
public static class BuffRules
{
    const double SlowestPace = 0.1;
    /// <summary>A third of the value is the percentage.</summary>
    const int BleedingShare = 300;

    /// <summary>He can do nothing at all.</summary>
    public static bool Holds(BUFF_TYPE type) => type is BT_DIZZY or BT_BINGDONG or BT_FREEZE;
    public static bool Roots(BUFF_TYPE type) => Holds(type) || type == BT_DINGSHEN;
    public static bool Controls(BUFF_TYPE type) => type is >= BT_DIZZY and <= BT_FREEZE;

    /// <summary>1 if the type raises the value, -1 if it lowers it, else 0.</summary>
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

    /// <summary>What somebody loses each second who bleeds or burns: a share of the attack, so that it counts at every level.</summary>
    /// <param name="value">Of the skill.</param>
    public static int Bleeding(int attack, int value) => Math.Max((int)((long)attack * value / BleedingShare), 1);

    /// <summary>Chances are percent themselves, so what changes them is added.</summary>
    /// <param name="percent">Of all buffs together.</param>
    public static int Changed(eFighintPropertyCate kind, int value, int percent) =>
        Math.Max(kind is eFPC_Knowing or eFPC_n32Lucky ? value + percent : value + (int)((long)value * percent / 100), 0);

    /// <summary>The factor on somebody's pace. Of several buffs of one direction only the strongest counts.</summary>
    public static double Pace(int haste, int slowness) => Math.Max(1 + (haste - slowness) / 100.0, SlowestPace);
}
