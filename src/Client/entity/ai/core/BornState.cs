using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>A character appears in the world, and then stands still. In the goblins' cave, monsters that scripts add run off at once.</summary>
class BornState : State
{
    public override void Enter(CharacterAI ai)
    {
        var owner = ai.getOwner();
        owner.ChangeAppear(owner.m_kBornAppear, true);
        ai.SetCharacterState(CS_BORN);
        owner.m_kBornAppear.Unprotect();
    }

    public override void Execute(CharacterAI ai)
    {
        if (ai.getOwner().m_kBornAppear.isActive()) return;
        if (Global.inGoldenGoblin() && ai.m_kGoblinState is { } run) m_kMachine.ChangeState(run);
        else ai.ChangeToIdle();
    }

    /// <summary>The camera has moved close to some bosses to watch them appear, and moves back after the last of them.</summary>
    public override void Exit(CharacterAI ai)
    {
        ai.getOwner().m_kBornAppear.Unprotect();
        if (ai.getOwner() is not CharacterMonster { monster_property: var record } boss
            || ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(record.template_id) is not { isTeXie: true }) return;
        if (MonsterManager.Instance.MonsterIDInBossList(record.instance_id)) CameraFollow.sCameraFollow?.BeginCamZoomOut();
        MonsterManager.Instance.BossBornStateDone(boss);
    }
}
