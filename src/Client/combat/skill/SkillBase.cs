namespace Qinglan;

enum SKILL_GROUP_TYPE { WEAPON_SKILL, CHARACTER_SKILL }

/// <summary>For scripts: a skill that belongs to its caster. Scripts override its three steps to define what the skill does.</summary>
class SkillBase(int nSkillId, SKILL_GROUP_TYPE group = default)
{
    public Character? m_kCaster;
    public SKILL_GROUP_TYPE m_eSkillGroupType = group;
    public readonly List<Appear> m_kSkillAppear = [];

    public int m_nSkillId { get; set; } = nSkillId;
    public int m_nSkillLevel { get; set; }
    public int m_bInCD { get; set; }
    public int m_nbInUse { get; set; }

    public void SetCaster(Character caster) => m_kCaster = caster;

    public virtual void PlayCastAnimator(ClipState curState) { }
    public virtual void Use(Character attacker, Character target) { }
    public virtual void CreateSkillArea() { }
}

sealed class WeaponSkill(int nSkillId) : SkillBase(nSkillId, SKILL_GROUP_TYPE.WEAPON_SKILL);
sealed class CharacterSkill(int nSkillId) : SkillBase(nSkillId, SKILL_GROUP_TYPE.CHARACTER_SKILL);
