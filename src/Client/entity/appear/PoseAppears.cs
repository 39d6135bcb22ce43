namespace Qinglan;

// Poses that end with their clip, or when the character does something else.

class CasualAppear() : Appear(BATTLE_STATE.BS_CASUAL)
{
    public override void active()
    {
        animation_name = ClipFor("casual", owner.m_animation_casual, owner.m_animation_casual_after);
        on_active(0);
    }
}

class MarryAppear() : Appear(BATTLE_STATE.BS_MARRY)
{
    public override void active()
    {
        animation_name = "jiehun_shuangren";
        on_active(0);
    }
}

class BianShenAppear() : Appear(BATTLE_STATE.BS_BIANSHEN)
{
    public override void active()
    {
        animation_name = "bianshen";
        on_active(0);
    }
}

/// <summary>For scripts: the character holds a pose, for half an hour at most.</summary>
class PosAppear() : Appear(BATTLE_STATE.BS_POS)
{
    const float Longest = 1800;

    public void SetParam(string pose) => animation_name = pose;
    public override bool IsLoopAnimation() => true;
    public override void active() => on_active(Longest);
}
