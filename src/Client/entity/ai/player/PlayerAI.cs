using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The AI of the player's own character.</summary>
sealed class PlayerAI : CharacterAI
{
    /// <param name="isSkillconf">Always false in the game. If a script passes true, the character enters no state yet.</param>
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        m_kGlobalState ??= new PlayerGlobalState();
        m_kAttackState ??= new PlayerAttackState();
        m_kBeHitState ??= new PlayerBehitState();
        m_kCasualState ??= new PlayerCasualState();
        m_MarryState ??= new PlayerMarryState();
        m_kDieState ??= new PlayerDieState();
        m_kIdleState ??= new PlayerIdleState();
        m_kMoveState ??= new PlayerMoveState();
        m_kSkillState ??= new PlayerSkillState();
        m_kPursueState ??= new PlayerPursueState();
        m_kDizzyState ??= new();
        m_kCollectState ??= new();
        m_kBianShenState ??= new();
        m_kFishingState ??= new();
        m_kPosState ??= new();
        m_kRidingState ??= new();
        m_kTransferState ??= new();
        m_pickState ??= new();
        m_xiulianState ??= new();
        if (isSkillconf) Wire(m_kMachine ?? new PlayerStateMachine());
        else Begin(m_kMachine ?? new PlayerStateMachine(), m_kIdleState);
    }

    public override void SetCharacterState(CHARACTER_STATE ms)
    {
        if (ms == CS_IDLE && GetCharacterState() != CS_IDLE) EDispatcher.GetInstance().OnPlayerActionEnd(Appear.BATTLE_STATE.BS_IDLE, 0);
        base.SetCharacterState(ms);
    }

    /// <summary>Updates the skills that automatic fighting may use: all of them for 0, otherwise only this skill, whose level has changed.</summary>
    public void UpdateAIBehaviour(int skillId)
    {
        if (skillId != 0)
        {
            int known = m_kAISkillBehavious.FindIndex(skill => skill.nAIID == skillId / 100);
            if (known >= 0) m_kAISkillBehavious[known] = new(skillId / 100, skillId);
            return;
        }
        m_kAISkillBehavious.Clear();
        foreach (var skill in SkillTalentManager.Instance.ActiveSkills)
            if (skill.Level != 100 && skill.Type != eSkillType.eSkillType_Passivity && Allows(skill))
                m_kAISkillBehavious.Add(new(skill.XmlID / 100, skill.XmlID));
        Sort_AISkillData();
    }

    /// <summary>Whether the player's buffs allow the skill. Some buffs forbid a skill, and some skills need a certain buff.</summary>
    bool Allows(SkillVo skill) => !m_kOwner.GetThePowerByBuffType(BUFF_TYPE.BUFF_NotUseThisSkill_ThisStatus, skill.XmlID)
        && (skill.Buff_ID == 0 || m_kOwner.isHaveTheBuff(skill.Buff_ID));
}
