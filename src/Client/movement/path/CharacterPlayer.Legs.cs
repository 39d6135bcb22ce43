namespace Qinglan;

// What happens at each point of the way on which the game leads the player.
partial class CharacterPlayer
{
    /// <summary>Whether the player's way ends beyond this passage. Then the passage must not take him to another map, even if the server puts him
    /// back into it.</summary>
    /// <param name="width">The width of the passage, in tiles.</param>
    public bool IsLedPast(Vector3 place, float width) => OnHookSettingManager.Instance.IsWalkingBack
        || (AutoPlay.Goal is not null || CharacterAI.IsInState(this, CharacterAI.CHARACTER_STATE.CS_PURSUE))
        && PathFinding?.M_kFoundPointContainer is [var end, ..]
        && AStarAlgorithm.GetInstance().vecDisGrid(end, place) > Math.Max(1, MathF.Ceiling(width / 2 / PathGrid.CellSize));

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
