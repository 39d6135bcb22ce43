using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>The mind of a monster. Those of the shared world have none of their own: the server thinks for them.</summary>
partial class MonsterAI : CharacterAI
{
    /// <summary>Wakes the mind of a monster whose fight this client leads, once its record is there.</summary>
    public void Think()
    {
        if (m_kOwner is CharacterMonster monster
            && ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(monster.monster_property.template_id) is { } row) LearnSkills(row.ai);
        Begin(new MonsterStateMachine(),
            (CS_BORN, new BornState()), (CS_IDLE, new MonsterIdleState()), (CS_PURSUE, new MonsterPursueState()), (CS_ATTACK, new AttackState()),
            (CS_SKILL, new SkillState()), (CS_BE_HIT, new BeHitState()), (CS_DIE, new DieState()), (CS_DIZZY, new DizzyState()));
    }

    public override CHARACTER_STATE GetCharacterState() =>
        m_kMachine is null && m_kOwner.m_bIsNetDead ? CS_DIE : base.GetCharacterState();

    /// <summary>The server does not tell that a monster flinches.</summary>
    public override void ProcessMessage(StateEvent tel)
    {
        if (m_kMachine is not null) base.ProcessMessage(tel);
        else if (tel.state == CS_BE_HIT && !m_kOwner.m_bIsNetDead) m_kOwner.ChangeAppear(m_kOwner.m_kHitAppear, true);
    }

    public static Character? NearestPlayer(Character monster)
    {
        Character? nearest = CharacterPlayer.sPlayerMe;
        foreach (var player in PlayerManager.Instance.player_other_list)
            if (!nearest.Exists || Vector3.DistanceSquared(player.mirroPos, monster.mirroPos) < Vector3.DistanceSquared(nearest.mirroPos, monster.mirroPos))
                nearest = player;
        return nearest;
    }
}
