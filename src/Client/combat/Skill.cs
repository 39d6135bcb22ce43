namespace Qinglan;

/// <summary>Runs the skills of a character, to be written.</summary>
partial class Skill : Component
{
    public SkillAppear? getCurrentSkill() => null;
    public SkillAppear? GetCommonAttack() => null;
    public void SetSkillOwner(Character owner) { }
    public void setSkillTarget(Character? target) { }
}
