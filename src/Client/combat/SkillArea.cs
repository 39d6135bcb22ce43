namespace Qinglan;

/// <summary>Finds who stands where a skill strikes, to be written.</summary>
sealed partial class SkillArea : Component;
