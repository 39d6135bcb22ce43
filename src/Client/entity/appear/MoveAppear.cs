namespace Qinglan;

/// <summary>One step to another cell.</summary>
class MoveAppear() : WalkAppear(BATTLE_STATE.BS_MOVE)
{
    public void moveTo(Vector3 pos)
    {
        move_Acc_Speed = 1;
        if (owner is CharacterPlayer player) (player.startWalk, player.pursueInGridCenter) = (!Global.InMapType(MapCate.Arena), false);
        Begin(pos, Speed);
    }

    /// <summary>Goes on in another way for so long.</summary>
    public void moveAlong(Vector3 speed, float time)
    {
        owner.setFaceDir(speed);
        owner.velocity = speed;
        m_kMovePoint = owner.mirroPos + speed * time;
    }

    public void SetParam(Vector3 pos) => m_kMovePoint = pos;

    public override void update(float delta)
    {
        float step = updateTime(delta);
        if (owner is not CharacterPlayer) Follow(step);
        if (owner is not CharacterPlayer || SyncManager.GetInstance().isRunable) Walk(step);
    }

    /// <summary>Walks as fast as the server's news want; the legs keep up.</summary>
    void Follow(float seconds)
    {
        float pace = owner.Way.Pace(owner.mirroPos, m_kMovePoint, Speed, seconds);
        if (move_Acc_Speed > 1) pace = MathF.Max(pace, 1) * move_Acc_Speed;
        owner.velocity = owner.getFaceDir() * (Speed * pace);
        owner.setAnimationSpeed(animation_name, pace);
    }

    protected override void Arrive()
    {
        if (owner.Way.Next(out var next))
        {
            Begin(next, owner.velocity.Length());
            return;
        }
        if (owner is CharacterPlayer player) (player.startWalk, player.pursueInGridCenter) = (false, true);
        IsActive = false;
    }
}
