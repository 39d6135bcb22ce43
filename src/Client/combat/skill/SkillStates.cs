/*
 * Puts a character into CS_SKILL and starts the skill whose id SetParam stored, so SetParam must
 * run before Enter.
 */
using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The state of a character who casts a skill.</summary>
class SkillState : State
{
    protected int skillId;

    /// <summary>
    /// Without a leading int the id becomes 0.
    /// </summary>
    public override void SetParam(List<object?> param) => skillId = param is [int id, ..] ? id : 0;

    public override void Enter(CharacterAI ai)
    {
        ai.SetCharacterState(CS_SKILL);
        var owner = ai.getOwner();
        if (owner.skill is { } skill) owner.ChangeAppear(skill.CreateSkill(skillId), true);
    }
}
