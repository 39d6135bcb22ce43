namespace Qinglan;

/// <summary>A character is thrown back by a blow, while it faces the attacker.</summary>
class HitBackAppear() : Appear(BATTLE_STATE.BS_BE_HIT_BACK)
{
    Vector3 hit_back_dir = Vector3.UnitZ;
    float hit_back_speed, speed_rate = 1;

    public void setDir(Vector3 dir)
    {
        dir.Y = 0;
        if (dir == default) return;
        hit_back_dir = Vector3.Normalize(dir);
        owner.setFaceDir(-hit_back_dir);
    }

    public void setSpeedRate(float rate) => speed_rate = rate;

    /// <summary>Characters without this clip are not thrown back.</summary>
    public override void active()
    {
        hit_back_speed = owner is CharacterMonster monster ? monster.monster_property.getRepelSpeed() : 1;
        animation_name = "hurt";
        owner.setAnimationSpeed(animation_name, 1);
        on_active(0);
    }

    public override void update(float delta) => Shift(hit_back_dir * (updateTime(delta) * hit_back_speed * speed_rate));
}
