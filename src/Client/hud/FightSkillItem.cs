namespace Qinglan;

/// <summary>The button of a skill, to be written.</summary>
sealed partial class FightSkillItem : Component
{
    public bool isCdTime;
}
