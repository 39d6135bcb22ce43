namespace Qinglan;

/// <summary>One leg of a way that was found, from the middle of a cell to the next one. Whoever leads the character there is
/// told when it ends.</summary>
sealed class PursueAppear() : WalkAppear(BATTLE_STATE.BS_PURSUE)
{
    Vector3 m_kCurPos;

    /// <summary>Whoever follows the leader of his team sets out no faster than he.</summary>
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

    /// <summary>The point so far along the way from the start of this leg to a goal.</summary>
    public Vector3 Sample(float factor, Vector3 m_kTargetPos) => Vector3.Lerp(m_kCurPos, m_kTargetPos, Math.Clamp(factor, 0, 1));

    public override void update(float delta)
    {
        if (Clip() is var clip && clip != animation_name) owner.playAnimation(animation_name = clip);
        // Only his own legs count: his attack button waits for their end, also when a companion's is cut short.
        if (owner is CharacterPlayer me) (me.startWalk, me.pursueInGridCenter) = (true, false);
        // The speed may have changed on the way.
        owner.velocity = owner.getFaceDir() * (Speed * move_Acc_Speed);
        Walk(updateTime(delta));
    }

    /// <summary>In cities people don't run as if they were chased, and beside a cart they walk.</summary>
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
