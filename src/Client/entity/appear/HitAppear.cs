namespace Qinglan;

/// <summary>Flinches from a blow.</summary>
partial class HitAppear() : Appear(BATTLE_STATE.BS_BE_HIT)
{
    public override void active()
    {
        animation_name = owner.MSState switch
        {
            MountState.MS_NULL => "hurt",
            MountState.MS_2 => owner.m_animation_hurt_after,
            _ => owner.m_animation_hurt,
        };
        on_active(0);
    }
}
