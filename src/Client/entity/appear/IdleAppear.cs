/*
 * Alternates between the idle clip and a single casual clip by one countdown, where loop tells
 * whether the countdown is the wait before the casual clip or the time that clip still plays.
 */
namespace Qinglan;

/// <summary>A character stands still. Players who have stood for a while stretch themselves.</summary>
sealed class IdleAppear() : Appear(BATTLE_STATE.BS_IDLE)
{
    const float UntilCasual = 10;
    const string Idle = "idle", Casual = "casual";

    float animationTime = UntilCasual;
    bool loop = true;

    public override bool IsLoopAnimation() => loop;

    public override void active()
    {
        (animationTime, loop) = (UntilCasual, true);
        animation_name = ClipFor(Idle, owner.m_animation_idle, owner.m_animation_idle_after);
        on_active(Forever);
        LastAtLeast(Forever);
    }

    public override void update(float delta)
    {
        base.update(delta);
        PlayCasualAni();
        owner._petStartMoveFlag = false;
    }

    void PlayCasualAni()
    {
        if ((animationTime -= Time.Delta) > 0 || owner.SG_animation is not { } clips) return;
        if (loop)
        {
            // The countdown stays run out on these returns, so the test is repeated at each update
            // until it passes or active() restarts the wait.
            if (owner is not (CharacterPlayer or CharacterPlayerOther) || owner.MSState != MountState.MS_NULL) return;
            if (clips[Casual] is not { } casual) return;
            animationTime = casual.Length;
            loop = false;
            owner.playAnimation(Casual);
        }
        else if (clips[animation_name] is { } idle)
        {
            // The first wait is 10 seconds, but later ones last 10 idle clips: a clip of 2 seconds
            // gives 20.
            animationTime = UntilCasual * idle.Length;
            loop = true;
        }
    }
}
