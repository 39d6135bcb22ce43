namespace Qinglan;

/// <summary>Comes into the world.</summary>
class BornAppear() : Appear(BATTLE_STATE.BS_BORN)
{
    public override void active()
    {
        animation_name = "birth";
        on_active(0);
    }

    public override void deActive()
    {
        base.deActive();
        Unprotect();
    }

    /// <summary>From now on it can be hurt.</summary>
    public void Unprotect()
    {
        owner.skill?.setHurtProtecting(false);
        owner.skill?.setHurtHide(false);
    }
}

/// <summary>Sways on the spot.</summary>
class DizzyAppear() : Appear(BATTLE_STATE.BS_DIZZY)
{
    public override bool IsLoopAnimation() => true;

    public override void active()
    {
        animation_name = "idle";
        on_active(0);
    }
}
