namespace Qinglan;

/// <summary>A character appears in the world.</summary>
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

    /// <summary>This client protects each monster that it creates against blows. Here that protection ends.</summary>
    public void Unprotect()
    {
        owner.skill?.setHurtProtecting(false);
        owner.skill?.setHurtHide(false);
    }
}

/// <summary>For scripts: a dazed character sways on the spot. In the game, stunned characters just stand still.</summary>
class DizzyAppear() : Appear(BATTLE_STATE.BS_DIZZY)
{
    public override bool IsLoopAnimation() => true;

    public override void active()
    {
        animation_name = "idle";
        on_active(0);
    }
}
