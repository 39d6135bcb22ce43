using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

/// <summary>Comes into the world, and then stands. Goblins run off at once.</summary>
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

    /// <summary>The camera has come close to see some bosses born, and goes back after the last one.</summary>
    public override void Exit(CharacterAI ai)
    {
        ai.getOwner().m_kBornAppear.Unprotect();
        if (ai.getOwner() is not CharacterMonster { monster_property: var record } boss
            || ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(record.template_id) is not { isTeXie: true }) return;
        if (MonsterManager.Instance.MonsterIDInBossList(record.instance_id)) CameraFollow.sCameraFollow?.BeginCamZoomOut();
        MonsterManager.Instance.BossBornStateDone(boss);
    }
}
