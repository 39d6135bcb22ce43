namespace Qinglan;

/// <summary>A character flinches from a blow.</summary>
class HitAppear() : Appear(BATTLE_STATE.BS_BE_HIT)
{
    public override void active()
    {
        animation_name = ClipFor("hurt", owner.m_animation_hurt, owner.m_animation_hurt_after);
        on_active(0);
    }
}
