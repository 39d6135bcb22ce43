namespace Qinglan;

// What happens at each point of the way on which the game leads the player.
partial class CharacterPlayer
{
    public void OnLegEnded()
    {
        (startWalk, pursueInGridCenter) = (false, true);
        SyncMoveMsgToServer(false);
        if (PathFinding is not { } path) return;
        if (path._stopCurrenPathFind) path.StopPathFinding(false);
        if (FightPropert?.m_kLockedEnemy is { } enemy && (NeedAttackPersist || Global.AutoFight)) TryAttack(enemy);
        path.jyk_stopPursue = m_input;
        if (m_input)
        {
            m_input = false;
            path.Abandon();
        }
        if (HasBuff(BUFF_TYPE.BT_DIZZY)) player_ai.SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
    }
}
