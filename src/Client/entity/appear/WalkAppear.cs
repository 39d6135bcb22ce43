namespace Qinglan;

/// <summary>A walk in a straight line over the map. What is left of a frame on arrival goes to the next step, so that nobody
/// who takes one step after the other halts between them.</summary>
abstract class WalkAppear(Appear.BATTLE_STATE state) : Appear(state)
{
    protected Vector3 m_kMovePoint;

    /// <summary>Only arrival ends a walk.</summary>
    public override void active()
    {
        animation_name = Clip();
        on_active(Forever);
        // Whoever cannot be shown running still arrives.
        LastAtLeast(Forever);
    }

    protected virtual string Clip() => ClipFor("run", owner.m_animation_run, owner.m_animation_run_after);

    protected virtual float Speed => owner.GetProperty()?.getMoveSpeed() ?? 0;

    /// <summary>Sets out, with the time that the last step has left.</summary>
    protected void Begin(Vector3 to, float speed)
    {
        m_kMovePoint = owner.m_kMoveingTo = to;
        owner.FaceAlong(to - owner.mirroPos);
        owner.velocity = owner.getFaceDir() * speed;
        if (owner == CharacterPlayer.sPlayerMe?.m_kPet)
            SyncManager.GetInstance().SendPetTranInfo(((CharacterPetNew)owner).pet_property.instance_id, owner.mirroPos, to);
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
        if (owner is CharacterPlayer)
        {
            owner.setPosition(Global.Convert3DCamera(owner.mirroPos, 0));
            PlayerManager.Instance.m_refreshVisiblePeople = true;
        }
        owner.LeadPet();
    }
}
