namespace Qinglan;

/// <summary>The skills of a character: the present cast and its target. Each kind of character has a derived class that knows its basic attacks. The
/// other file of this class holds what follows when a cast begins.</summary>
abstract partial class Skill : Component
{
    const int FirstCommon = 100000000, LastCommon = 199999999;

    bool hurt_protecting, hurt_hide;
    Character? skill_target;
    CoolDownProperty? coolDownProerty;

    /// <summary>The present cast; null between casts.</summary>
    public SkillAppear? cur_skill;
    protected Character? m_kSkillOwner;

    public abstract SkillAppear? GetCommonAttack();
    public abstract bool IsSkillCommonActive();
    public virtual SkillAppear? GetCommon1() => null;
    public virtual SkillAppear? GetCommon2() => null;
    public virtual SkillAppear? GetCommon3() => null;
    public virtual SkillAppear? GetCommon4() => null;
    public virtual string? GetCommon1str() => null;
    public virtual string? GetCommon2str() => null;
    public virtual string? GetCommon3str() => null;
    public virtual bool IsCurSkillCommon() => cur_skill is { } cast && IsCurSkillCommon(cast.SkillId);
    public static bool IsCurSkillCommon(int skillId) => skillId is >= FirstCommon and <= LastCommon;

    public void SetSkillOwner(Character? owner) => m_kSkillOwner = owner;
    public SkillAppear? getCurrentSkill() => cur_skill;

    public SkillAppear CreateSkill(int skillId) => CreateSkill(skillId, default);

    /// <summary>Creates the cast of a skill. The flashes, which have no clip, are also known by short numbers.</summary>
    /// <param name="mg">The cell at which the skill aims.</param>
    public SkillAppear CreateSkill(int skillId, Global.MoveGrid mg)
    {
        var cast = skillId switch
        {
            (int)SKILL_APPEAR.SA_MAG_FLASH_AWAY or SkillMagFlash.Id => new SkillMagFlash(SkillMagFlash.Id),
            (int)SKILL_APPEAR.SA_FLASH_AWAY or SkillFlash.Id => new SkillFlash(SkillFlash.Id),
            _ => new SkillAppear(skillId),
        };
        cast.cur_SkillMovePoint = mg;
        return InitSkill(cast);
    }

    public SkillAppear InitSkill(SkillAppear cast)
    {
        if (m_kSkillOwner is not null) cast.setOwner(m_kSkillOwner);
        cast.init();
        setCurrentSkill(cast, true);
        return cast;
    }

    /// <summary>Sets the target of the character's skills. The player's target also becomes his locked enemy.</summary>
    public void setSkillTarget(Character? c)
    {
        skill_target = c;
        if (c is null) BattleManager.Instance.ShowCharacterLocked(null);
        else if (m_kSkillOwner is CharacterPlayer player) player.FightPropert?.SetLockedEnemy(c);
    }

    public void Forget(Character gone)
    {
        if (skill_target == gone) skill_target = null;
    }

    /// <summary>The target of the character's skills; null if the target has gone or died.</summary>
    public Character? getSkillTarget()
    {
        if (!skill_target.Exists || !skill_target.Node.ActiveInTree || CharacterAI.IsInState(skill_target, CharacterAI.CHARACTER_STATE.CS_DIE))
            skill_target = null;
        return skill_target;
    }

    public void setHurtProtecting(bool value) => hurt_protecting = value;
    public bool getHurtProtecting() => hurt_protecting;
    public void setHurtHide(bool value) => hurt_hide = value;
    public bool getHurtHide() => hurt_hide;
}
