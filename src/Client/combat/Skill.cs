namespace Qinglan;

/// <summary>Runs the skills of a character, to be written.</summary>
partial class Skill : Component
{
    public SkillAppear? getCurrentSkill() => null;
    public SkillAppear? GetCommonAttack() => null;
    Character? owner;

    public void SetSkillOwner(Character owner) => this.owner = owner;

    /// <summary>Only the movement of the skill for now.</summary>
    public SkillAppear? CreateSkill(int id, Global.MoveGrid target)
    {
        if (!owner.Exists) return null;
        var cast = new SkillAppear(id);
        cast.setOwner(owner);
        return cast;
    }

    public void setSkillTarget(Character? target) { }
}
