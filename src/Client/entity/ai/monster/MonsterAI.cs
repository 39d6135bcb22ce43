using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The AI of a monster. It is started only for monsters that scripts add; all others are controlled by the server.</summary>
class MonsterAI : CharacterAI
{
    public MonsterAI(CharacterMonster monster) => m_kOwner = monster;

    /// <summary>Called when the monster's data are there. The monster appears in the world at that moment.</summary>
    public override void init(Character c, bool isSkillconf)
    {
        base.init(c, false);
        if (c is CharacterMonster monster
            && ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(monster.monster_property.template_id) is { } row) LearnSkills(row.ai);
        m_kGlobalState = new MonsterGlobalState();
        m_kAttackState = new MonsterAttackState();
        m_kBeHitState = new MonsterBeHitState();
        m_kBornState = new MonsterBornState();
        m_kDieState = new MonsterDieState();
        m_kIdleState = new MonsterIdleState();
        m_kMoveState = new MonsterMoveState();
        m_kPursueState = new MonsterPursueState();
        (m_kGoblinState, m_kSkillState, m_kDizzyState) = (new(), new(), new());
        Begin(new MonsterStateMachine(), m_kBornState);
    }

    public override CHARACTER_STATE GetCharacterState() =>
        m_kMachine is null && m_kOwner.m_bIsNetDead ? CS_DIE : base.GetCharacterState();

    /// <summary>The server does not report when its monsters flinch, so the client decides it. A walking monster does not flinch: under the blows of
    /// many players it would never arrive, and they would strike where it no longer stands.</summary>
    public override void ProcessMessage(StateEvent tel)
    {
        if (m_kMachine is not null) base.ProcessMessage(tel);
        else if (tel.state == CS_BE_HIT && !m_kOwner.m_bIsNetDead && m_kOwner.CurrentAppear != m_kOwner.m_kMoveAppear)
            m_kOwner.ChangeAppear(m_kOwner.m_kHitAppear, true);
    }
}
