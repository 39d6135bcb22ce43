namespace Qinglan;

/// <summary>Falls, and stays on the ground.</summary>
partial class DieAppear() : Appear(BATTLE_STATE.BS_DIE)
{
    const float Forever = 1L << 31;

    public override void active()
    {
        animation_name = "idea";
        on_active(Forever);
    }
}

partial class PlayerDieAppear : DieAppear;

partial class PlayerOtherDieAppear : DieAppear;

/// <summary>Monsters lie for a moment and are gone.</summary>
partial class MonsterDieAppear : DieAppear
{
    const float Lies = 1.2f;

    float left;

    public override void active()
    {
        base.active();
        left = (owner.getAnimation(animation_name)?.Length ?? 0) + Lies;
    }

    public override void update(float delta)
    {
        base.update(delta);
        if ((left -= delta) <= 0) MonsterManager.Instance.destroyMonster(owner, 0);
    }
}
