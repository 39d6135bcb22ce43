namespace Qinglan;

/// <summary>A walk in a straight line over the map. What is left of a frame on arrival goes to the next step, so that nobody
/// who takes one step after the other halts between them.</summary>
abstract class WalkAppear(Appear.BATTLE_STATE state) : Appear(state)
{
    /// <summary>Only arrival ends a walk.</summary>
    const float Forever = 1L << 31;

    protected Vector3 m_kMovePoint;

    public override void active()
    {
        animation_name = Clip();
        on_active(Forever);
        // Whoever cannot be shown running still arrives.
        LastAtLeast(Forever);
    }

    /// <summary>Riders move as their mount wants.</summary>
    protected virtual string Clip() => owner.MSState switch
    {
        MountState.MS_NULL => "run",
        MountState.MS_2 => owner.m_animation_run_after,
        _ => owner.m_animation_run,
    };

    protected float Speed => owner.GetProperty()?.getMoveSpeed() ?? 0;

    /// <summary>Sets out, with the time that the last step has left.</summary>
    protected void Begin(Vector3 to, float speed)
    {
        m_kMovePoint = owner.m_kMoveingTo = to;
        owner.FaceAlong(to - owner.mirroPos);
        owner.velocity = owner.getFaceDir() * speed;
        float left = owner.TakeSpareTime();
        if (left > 0 || owner.mirroPos == to) Walk(left);
    }

    protected void Walk(float seconds)
    {
        float speed = owner.velocity.Length(), way = Vector3.Distance(owner.mirroPos, m_kMovePoint);
        if (speed * seconds < way)
        {
            if (speed == 0) return;
            owner.mirroPos += (m_kMovePoint - owner.mirroPos) * (speed * seconds / way);
            ShowPlace();
            return;
        }
        owner.mirroPos = m_kMovePoint;
        owner.m_kMoveingTo = default;
        ShowPlace();
        if (speed > 0) owner.KeepSpareTime(seconds - way / speed);
        Arrive();
    }

    protected abstract void Arrive();

    /// <summary>Others are placed by their own frame.</summary>
    void ShowPlace()
    {
        if (owner is CharacterPlayer) owner.setPosition(Global.Convert3DCamera(owner.mirroPos, 0));
        owner.LeadPet();
    }
}
