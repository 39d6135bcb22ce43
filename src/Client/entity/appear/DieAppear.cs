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
    const string Slain = "Effect/Prefab/State/slain";
    const float Lies = 1.2f, Shines = 2;

    float left;

    public override void active()
    {
        base.active();
        left = (owner.getAnimation(animation_name)?.Length ?? 0) + Lies;
        EffectManager.Instance.DestoryDelayEffect(owner.GetProperty()?.GetInstanceID() ?? 0);
        EffectManager.Instance.createPlayerFXString(Slain, owner.Node, Shines, owner, false);
    }

    public override void update(float delta)
    {
        base.update(delta);
        if ((left -= delta) <= 0) MonsterManager.Instance.destroyMonster(owner, 0);
    }
}
