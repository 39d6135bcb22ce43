namespace Qinglan;

/// <summary>The AI of a clone, which fights like a pet but with the skills of a career.</summary>
sealed class FenShenAI : CharacterAI
{
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, false);
        m_kGlobalState = new FenShenGlobalState();
        m_kAttackState = new FenShenAttackState();
        m_kBeHitState = new FenShenBeHitState();
        m_kDieState = new FenShenDieState();
        m_kIdleState = new FenShenIdleState();
        m_kMoveState = new FenShenMoveState();
        m_kSkillState = new FenShenSkillState();
        m_kPursueState = new FenShenPursueState();
        m_kDizzyState = new();
        Begin(new FenShenStateMachine(), m_kIdleState);
    }

    /// <summary>Takes over the skills that the player has switched on for the clone.</summary>
    /// <param name="_skillID">Only 0 has an effect; any other number changes nothing.</param>
    public void updateai(Character? c, int _skillID)
    {
        if (_skillID != 0) return;
        m_kAISkillBehavious.Clear();
        m_kFightSkillBehavious.Clear();
        if (c is not CharacterFenShen) return;
        m_kOwner = c;
        foreach (var skill in SkillTalentManager.Instance.ActiveFenShenSkills)
        {
            if (skill is not { Type: not eSkillType.eSkillType_Passivity, _BtnSwitch: 1 }) continue;
            m_kAISkillBehavious.Add(new(skill.XmlID / 100, skill.XmlID));
            m_kFightSkillBehavious.Add(new() { SkillId = skill.XmlID });
        }
        Sort_AISkillData();
    }

    // For scripts. The parameter sid is a skill's number without its level.
    public bool checkIsHadInm_kAISkillBehavious(int sid) => m_kAISkillBehavious.Exists(skill => skill.nAIID == sid);
    public void DeleteIsHadCanAutoUseSkill(int sid) => m_kAISkillBehavious.RemoveAll(skill => skill.nAIID == sid);
}

sealed class FenShenStateMachine : PetStateMachine;
sealed class FenShenGlobalState : GlobalState;
sealed class FenShenMoveState : MoveState;
sealed class FenShenPursueState : PetPursueState;
sealed class FenShenAttackState : AttackState;
sealed class FenShenSkillState : PetSkillState;
sealed class FenShenBeHitState : BeHitState;
sealed class FenShenDieState : DieState;

sealed class FenShenIdleState : CompanionIdleState
{
    /// <summary>The clone does not fight while it is an egg.</summary>
    protected override bool Fights(Character owner, CharacterPlayer player) =>
        owner == player.m_kFenShen && CharacterPlayer.character_property.GetFenShenZhuanShengLv() != CharacterFenShen.EggRebirths;

    protected override Character WhoForgets(Character owner, CharacterPlayer player) => owner;
}
