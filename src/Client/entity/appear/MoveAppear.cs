namespace Qinglan;

/// <summary>A character takes one step to another cell.</summary>
class MoveAppear(Appear.BATTLE_STATE state = Appear.BATTLE_STATE.BS_MOVE) : WalkAppear(state)
{
    /// <summary>The shortest way in tiles for which a character sets out.</summary>
    const float NoWay = 0.01f;

    /// <summary>Seconds that the step may still take if the character is held back.</summary>
    float m_fMoveTime;

    /// <summary>The speed of the walk. Members of the team that the player leads never outrun him.</summary>
    protected override float Speed => owner is CharacterPlayerOther && CharacterPlayer.character_property is var mine
        && TeamManager.Instance.leaderID == mine.getRoleID() && mine.BInSameTeam(owner) ? MathF.Min(base.Speed, mine.getMoveSpeed()) : base.Speed;

    /// <summary>A player who walks by hand gives up the task that he was following, unless his automatic fighting only pauses.</summary>
    public override void active()
    {
        if (owner is CharacterPlayer && Global.SemiFightState == 0) TaskManager.Instance.followTask = null;
        base.active();
    }

    public void moveTo(Vector3 pos)
    {
        move_Acc_Speed = 1;
        float way = Vector3.Distance(owner.mirroPos, pos);
        m_fMoveTime = Speed > 0 ? way / Speed : 0;
        if (owner is CharacterPlayer player) (player.startWalk, player.pursueInGridCenter) = (!Global.InMapType(MapCate.Arena), false);
        if (way < NoWay) Arrive();
        else Begin(pos, Speed);
    }

    /// <summary>Lets the character go on in another direction for this many seconds.</summary>
    public void moveAlong(Vector3 speed, float time)
    {
        owner.setFaceDir(speed);
        (owner.velocity, m_fMoveTime) = (speed, time);
        m_kMovePoint = owner.mirroPos + speed * time;
    }

    public void SetParam(Vector3 pos) => m_kMovePoint = pos;

    public override void update(float delta)
    {
        float step = updateTime(delta);
        m_fMoveTime -= step;
        if (owner is CharacterPlayer player)
        {
            player.startWalk = true;
            player.setAnimationSpeed(animation_name, Gait);
        }
        else Follow(step);
        if (owner.velocity != default && (owner is not CharacterPlayer || SyncManager.GetInstance().isRunable)) Walk(step);
        else if (m_fMoveTime <= 0) End();
    }

    /// <summary>Adapts the speed of the walk to the places that the server reports, and the speed of the clip to that of the walk.</summary>
    void Follow(float seconds)
    {
        float pace = owner.Way.Pace(owner.mirroPos, m_kMovePoint, Speed, seconds);
        if (move_Acc_Speed > 1) pace = MathF.Max(pace, 1) * move_Acc_Speed;
        owner.velocity = owner.getFaceDir() * (Speed * pace);
        owner.setAnimationSpeed(animation_name, pace * Gait);
    }

    protected override void Arrive()
    {
        if (owner.Way.Next(out var next)) Begin(next, owner.velocity.Length());
        else End();
    }

    void End()
    {
        IsActive = false;
        if (owner is not CharacterPlayer player) return;
        (player.startWalk, player.pursueInGridCenter) = (false, true);
        if (player.HasBuff(BUFF_TYPE.BT_DIZZY)) player.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
    }
}
