/*
 * Holds the combat values that different kinds of fighters share, together with the setters that
 * read them from table cells. A table reader puts the shared Columns into its own column
 * collection, as DataReadMonster does, and adds its own columns beside them. The setters take the
 * base type, so the same ones serve each row class derived from it.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The columns that the tables of monsters and of pets have in common.</summary>
abstract class FighterDataItem
{
    /// <summary>
    /// The names on the left must match the table's headers, which differ from the fields:
    /// eFPC_ThunderZAttack, for example, fills FPC_ThunderAttack. Renaming a field is harmless
    /// here, but changing a key cuts the column off from its setter.
    /// </summary>
    public static readonly Columns<FighterDataItem> Columns = new()
    {
        { "attack_interval", SetInterval },
        { "repelSpeed", (row, text) => row.repel_speed = Float(text) },
        { "eFPC_BlastAttack", (row, text) => row.FPC_BlastAttack = Int(text) },
        { "eFPC_BlastAttackAdd", (row, text) => row.FPC_BlastAttackAdd = Int(text) },
        { "eFPC_BlastAttackReduce", (row, text) => row.FPC_BlastAttackReduce = Int(text) },
        { "eFPC_Tenacity", (row, text) => row.FPC_Tenacity = Int(text) },
        { "eFPC_FightBreak", (row, text) => row.FPC_FightBreak = Int(text) },
        { "eFPC_AntiFightBreak", (row, text) => row.FPC_AntiFightBreak = Int(text) },
        { "eFPC_IceAttack", (row, text) => row.FPC_IceAttack = Int(text) },
        { "eFPC_AntiIceAttack", (row, text) => row.FPC_AntiIceAttack = Int(text) },
        { "eFPC_FireAttack", (row, text) => row.FPC_FireAttack = Int(text) },
        { "eFPC_AntiFireAttack", (row, text) => row.FPC_AntiFireAttack = Int(text) },
        { "eFPC_PoisonAttack", (row, text) => row.FPC_PoisonAttack = Int(text) },
        { "eFPC_AntiPoisonAttack", (row, text) => row.FPC_AntiPoisonAttack = Int(text) },
        { "eFPC_ThunderZAttack", (row, text) => row.FPC_ThunderAttack = Int(text) },
        { "eFPC_AntiThunderZAttack", (row, text) => row.FPC_AntiThunderAttack = Int(text) },
        { "AI", (row, text) => row.ai = text },
    };

    public string Anim_Path = "";
    /// <summary>IDs of rows of AI.xml, separated by commas.</summary>
    public string ai = "";
    public int hp, attack_power, defence, attack_type, broken, FPC_BlastAttack, FPC_BlastAttackAdd,
        FPC_BlastAttackReduce, FPC_Tenacity, FPC_FightBreak, FPC_AntiFightBreak, FPC_IceAttack, FPC_AntiIceAttack,
        FPC_FireAttack, FPC_AntiFireAttack, FPC_PoisonAttack, FPC_AntiPoisonAttack, FPC_ThunderAttack,
        FPC_AntiThunderAttack;
    public float attack_range, move_speed, repel_speed, attack_interval_low, attack_interval_upper;
    public bool isTeXie, isShouJi, swoon;

    /// <summary>
    /// Splits one cell into the two ends of the attack interval, lower end first: "1.5,3" gives 1.5
    /// and 3. A cell without exactly two parts changes neither field, so a new row keeps 0 for
    /// both.
    /// </summary>
    static void SetInterval(FighterDataItem row, string text)
    {
        if (Texts(text) is not [var low, var upper]) return;
        row.attack_interval_low = Float(low);
        row.attack_interval_upper = Float(upper);
    }
}
