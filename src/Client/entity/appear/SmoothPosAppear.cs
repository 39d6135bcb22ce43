namespace Qinglan;

/// <summary>For scripts: the figure glides to a point, and has no clip of its own for that.</summary>
sealed class SmoothPosAppear() : Appear(BATTLE_STATE.BS_SMOOTH_POS)
{
    const float smooth_speed = 5;

    float smooth_time;
    Vector3 target_pos;

    public void smoothToPos(Vector3 pos) => (target_pos, smooth_time) = (pos, Vector3.Distance(owner.Position, pos) / smooth_speed);

    public override void active()
    {
        on_active(smooth_time);
        LastAtLeast(smooth_time);
    }

    public override void update(float delta)
    {
        float step = updateTime(delta) * smooth_speed;
        var left = target_pos - owner.Position;
        if (left.Length() <= step) owner.setPosition(target_pos);
        else owner.movePosition(Vector3.Normalize(left) * step);
    }
}
