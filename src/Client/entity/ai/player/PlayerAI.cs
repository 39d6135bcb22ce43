using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The mind of the player's own character.</summary>
sealed partial class PlayerAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, isSkillconf);
        Begin(new PlayerStateMachine(),
            (CS_IDLE, new PlayerIdleState()), (CS_MOVE, new MoveState()), (CS_PURSUE, new PlayerPursueState()),
            (CS_ATTACK, new AttackState()), (CS_SKILL, new PlayerSkillState()),
            (CS_BE_HIT, new BeHitState()), (CS_DIZZY, new DizzyState()), (CS_DIE, new PlayerDieState()),
            (CS_BIANSHEN, new BianShenState()), (CS_FISHING, new FishingState()), (CS_POS, new PosState()), (CS_RIDING, new RidingState()),
            (CS_CASUAL, new CasualState()), (CS_MARRY, new MarryState()), (CS_PICKITEM, new PickItemState()), (CS_XIULIAN, new XiulianState()));
    }

    public override void SetCharacterState(CHARACTER_STATE ms)
    {
        if (ms == CS_IDLE && GetCharacterState() != CS_IDLE) EDispatcher.GetInstance().OnPlayerActionEnd(Appear.BATTLE_STATE.BS_IDLE, 0);
        base.SetCharacterState(ms);
    }

    /// <summary>Finds out which skills the automatic fight may use: all anew for 0, else one that has another level now.</summary>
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
            if (skill.Level != 100 && skill.Type != eSkillType.eSkillType_Passivity && Allows(skill)) m_kAISkillBehavious.Add(new(skill.XmlID / 100, skill.XmlID));
        Sort_AISkillData();
    }

    /// <summary>Some buffs forbid a skill, and some skills need one.</summary>
    bool Allows(SkillVo skill) => !m_kOwner.GetThePowerByBuffType(BUFF_TYPE.BUFF_NotUseThisSkill_ThisStatus, skill.XmlID)
        && (skill.Buff_ID == 0 || m_kOwner.isHaveTheBuff(skill.Buff_ID));
}
