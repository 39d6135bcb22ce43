namespace Qinglan;

/// <summary>Companions and their shown skills, until they have these members of their own.</summary>
static class LedSkills
{
    public static void pushSkill(this Companion companion, PlayerOtherSkill cast) => companion.skill_caches.Add(cast);
    public static int getCurrentSkillId(this SkillAnimationShowAppear shown) => 0;
}
