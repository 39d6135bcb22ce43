namespace Qinglan;

/// <summary>The button of a skill, to be written.</summary>
sealed partial class FightSkillItem : Component
{
    public int SkillId, MaxCdTime;
    public bool isCdTime;
    /// <summary>The seconds that are left are written on it.</summary>
    public bool ShowsRest;
}
