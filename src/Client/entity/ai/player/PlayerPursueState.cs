namespace Qinglan;

sealed class PlayerPursueState : PursueState
{
    public override void Enter(CharacterAI ai)
    {
        base.Enter(ai);
        if (m_ePursueReason == EPursueReason.PR_PURSUE_ONLY) return;
        bool toPlace = m_ePursueReason == EPursueReason.PR_PATH_FINDING;
        WalkTo(ai, toPlace ? m_kPursurPoint : CalculatePursuePointByGameMode(ai, m_kPursurTarget));
        if (toPlace && ai.getOwner().PathFinding?.m_ChangingScene == true) AutoFindPathEffectManager.autoInstanced.StopPlayUIEffect();
        else AutoFindPathEffectManager.autoInstanced.StartPlayUIEffect();
    }

    /// <summary>However the walk ends, the skill for which it began is used next, unless the player has chosen another skill on the way.</summary>
    public override void Exit(CharacterAI ai)
    {
        SyncManager.GetInstance().isMoveExit = true;
        AutoFindPathEffectManager.autoInstanced.StopPlayUIEffect();
        if (m_nNeedCastSkill == 0 || CharacterPlayer.sPlayerMe is not { } me || me.CurSkillId != 0 && me.CurSkillId != m_nNeedCastSkill) return;
        (me.moveUseSkill, me.CurSkillId, me.NeedAttackPersist) = (true, m_nNeedCastSkill, me.FightPropert?.m_kLockedEnemy is not null);
    }
}
