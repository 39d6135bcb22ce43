namespace Qinglan;

/// <summary>Finds out whom the player's skill reaches while it strikes. The server decides what that does to them.</summary>
sealed partial class SkillArea : Component
{
    SkillAppear? skill;

    public void setSkill(SkillAppear s) => skill = s;
    public SkillAppear? getSkill() => skill;
}
