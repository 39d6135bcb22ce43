using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>One cast of a skill.</summary>
partial class SkillState : State
{
    protected int skillId;

    public override void SetParam(List<object?> param) => skillId = param is [int id, ..] ? id : 0;

    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_SKILL);
        var owner = ai.getOwner();
        if (owner.skill is { } skill) owner.ChangeAppear(skill.InitSkill(Make(skillId)), true);
    }

    /// <summary>The flashes have no clip; they are also known by short numbers.</summary>
    public static SkillAppear Make(int id) => id switch
    {
        (int)SKILL_APPEAR.SA_MAG_FLASH_AWAY or SkillMagFlash.Id => new SkillMagFlash(SkillMagFlash.Id),
        (int)SKILL_APPEAR.SA_FLASH_AWAY or SkillFlash.Id => new SkillFlash(SkillFlash.Id),
        _ => new SkillAppear(id),
    };
}
