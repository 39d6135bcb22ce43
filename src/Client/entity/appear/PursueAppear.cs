namespace Qinglan;

/// <summary>One part of a path, from the middle of a cell to the next cell. The path finding is told when it ends.</summary>
sealed class PursueAppear() : WalkAppear(BATTLE_STATE.BS_PURSUE)
{
    Vector3 m_kCurPos;

    /// <summary>The speed with which this part begins. A player who follows his team's leader does not set out faster than the leader.</summary>
    float StartingSpeed => owner is CharacterPlayer && owner.HasBuff(BUFF_TYPE.BT_FOLLOWER_TEAM)
        && PlayerManager.Instance.getPlayerOtherAndMe((int)TeamManager.Instance.leaderID)?.GetProperty() is { } leader
        ? MathF.Min(Speed, leader.getMoveSpeed())
        : Speed;

    public void PursueTo(Vector3 pos)
    {
        m_kCurPos = owner.mirroPos;
        if (owner is CharacterPlayer player && !Global.InMapType(MapCate.Arena))
        {
            player.startWalk = true;
            if (player.PathFinding is { } path) path.jyk_stopPursue = false;
        }
        else if (owner == CharacterPlayer.sPlayerMe?.m_kFenShen && AStarAlgorithm.GetInstance().GamePointToIndex(pos, out int x, out int z))
            MessageManager.Instance.sendMessageAskFenShenMove(new() { moveGrid = new() { nIndexX = x, nIndexZ = z } });
        Begin(pos, StartingSpeed * move_Acc_Speed);
    }

    /// <summary>The point on the way from the start of this part to a goal, at this share of the distance.</summary>
    public Vector3 Sample(float factor, Vector3 m_kTargetPos) => Vector3.Lerp(m_kCurPos, m_kTargetPos, Math.Clamp(factor, 0, 1));

    public override void update(float delta)
    {
        if (Clip() is var clip && clip != animation_name) owner.playAnimation(animation_name = clip);
        owner.setAnimationSpeed(animation_name, Gait);
        // Only the player's own walk changes these flags, because his attack button waits for its end. The walk of a companion must not.
        if (owner is CharacterPlayer me) (me.startWalk, me.pursueInGridCenter) = (true, false);
        // The speed may have changed on the way.
        owner.velocity = owner.getFaceDir() * (Speed * move_Acc_Speed);
        Walk(updateTime(delta));
    }

    /// <summary>In cities players run at their ease, and during an escort they walk.</summary>
    protected override string Clip() =>
        owner is not (CharacterPlayer or CharacterPlayerOther) || owner.MSState != MountState.MS_NULL ? base.Clip()
        : owner.HasBuff(BUFF_TYPE.BT_CONVOY) ? "walk"
        : Global.InMapType(MapCate.City) ? "run2" : "run";

    protected override void Arrive()
    {
        IsActive = false;
        if (owner.PathFinding is { } path) path.m_bArrived = true;
        if (owner is CharacterPlayer player) player.OnLegEnded();
    }
}
