/*
 * Lists the cells of the combat tables that must name a skill, buff or other row.
 */
namespace Check;

sealed class CombatReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("AI", "value", "Skilldata", Where: "type=1", Unless: "petSkill"),
        new("Skilldata", "ID", "Skillexpression", Per: 100),
        new("Skilldata", "nextSkill", "Skilldata"),
        new("Skilldata", "BuffID", "SkillBuff"),
        new("Skilldata", "Expend", "SkillBuff", Of: 4, At: 3),
        new("Skillexpression", "JiguanID", "Jiguan"),
    ];
}
