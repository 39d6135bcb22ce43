namespace Qinglan;

/// <summary>A walk in a straight line over the map. The time that is left of a frame on arrival is used for the next step, so that characters who
/// take one step after the other don't halt in between.</summary>
abstract class WalkAppear(Appear.BATTLE_STATE state) : Appear(state)
{
    protected Vector3 m_kMovePoint;

    /// <summary>A walk ends on arrival, and never by time.</summary>
    public override void active()
    {
        animation_name = Clip();
        on_active(Forever);
        // Characters without a clip for running must arrive as well.
        LastAtLeast(Forever);
    }

    protected virtual string Clip() => ClipFor("run", owner.m_animation_run, owner.m_animation_run_after);

    /// <summary>The speed of the clip: a character who is slowed also moves his legs more slowly. Haste does not change it, as it makes longer
    /// steps.</summary>
    protected float Gait => MathF.Min(((owner as ICompanion)?.Master ?? owner).GetProperty()?.fightProperty.GetBuffSpeed() ?? 1, 1);

    protected virtual float Speed => owner.GetProperty()?.getMoveSpeed() ?? 0;

    /// <summary>Starts the walk, with the time that was left when the last step ended.</summary>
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

    /// <summary>Shows the player's figure at its new place. The figures of all others are placed in their own update.</summary>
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
