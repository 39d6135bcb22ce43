namespace Qinglan;

/// <summary>A step in a straight line over the map. The figure follows its place on the map.</summary>
class MoveAppear() : Appear(BATTLE_STATE.BS_MOVE)
{
    const float Arrived = 0.01f, Rounding = 1e-4f, Margin = 0.1f;

    Vector3 m_kMovePoint;
    float m_fMoveTime;

    public override void active()
    {
        animation_name = owner.MSState switch
        {
            MountState.MS_NULL => "run",
            MountState.MS_2 => owner.m_animation_run_after,
            _ => owner.m_animation_run,
        };
        on_active(0);
    }

    public void moveTo(Vector3 pos)
    {
        (move_Acc_Speed, m_kMovePoint, owner.m_kMoveingTo) = (1, pos, pos);
        var way = pos - owner.mirroPos;
        owner.FaceAlong(way);
        if (owner is CharacterPlayer player && !Global.InMapType(MapCate.Arena)) player.startWalk = true;
        float speed = owner.GetProperty()?.getMoveSpeed() ?? 0;
        owner.velocity = owner.getFaceDir() * (speed * move_Acc_Speed);
        if (way.Length() < Arrived || Vector3.Dot(way, owner.getFaceDir()) < 0)
        {
            EndStep();
            IsActive = false;
        }
        else if (speed > 0)
        {
            m_fMoveTime = way.Length() / speed;
            // Whoever cannot be shown running still arrives; the player never stops between two cells.
            if (Time_Length == 0 || owner is CharacterPlayer) LastAtLeast(m_fMoveTime + Margin);
        }
    }

    public void moveAlong(Vector3 speed, float time)
    {
        owner.velocity = speed;
        owner.setFaceDir(speed);
        m_fMoveTime = time;
    }

    public void SetParam(Vector3 pos) => m_kMovePoint = pos;

    public override void update(float delta)
    {
        float step = updateTime(delta);
        var player = owner as CharacterPlayer;
        m_fMoveTime -= step;
        if (player is null && step < delta) Arrive();
        else if (player is null || SyncManager.GetInstance().isRunable) owner.mirroPos += owner.velocity * step;
        bool past = Vector3.Dot(m_kMovePoint - owner.mirroPos, owner.getFaceDir()) <= Rounding;
        if (past) Arrive();
        if (player is not null) owner.setPosition(Global.Convert3DCamera(owner.mirroPos, 0));
        owner.LeadPet();
        if (!past && m_fMoveTime > 0) return;
        EndStep();
        IsActive = false;
    }

    /// <summary>Never beyond the middle of the cell, however long the frame was.</summary>
    void Arrive() => (owner.mirroPos, owner.m_kMoveingTo) = (m_kMovePoint, default);

    void EndStep()
    {
        if (owner is CharacterPlayer player) (player.startWalk, player.pursueInGridCenter) = (false, true);
    }
}
