namespace Qinglan;

// Characters whom the server leads receive their steps and skills one by one, each a bit early or late.
partial class Character
{
    /// <summary>Seconds after a step in which the character does not stop yet, as another step mostly follows.</summary>
    const float BetweenSteps = 0.15f;
    const float Hurry = 1.5f;

    double lastWalked = double.MinValue;

    /// <summary>The steps that the character still has to take.</summary>
    public readonly LedWay Way = new();
    /// <summary>Skills that are still to be shown, the oldest first.</summary>
    public readonly List<PlayerOtherSkill> skill_caches = [];

    /// <summary>Notes when the character has last walked. Called in each frame before anything else.</summary>
    protected void NoteSteps()
    {
        if (CurrentAppear == m_kMoveAppear) lastWalked = Time.Now;
    }

    protected bool StopsBetweenSteps(Appear? next) => next == m_kIdleAppear && CurrentAppear is null && Time.Now - lastWalked < BetweenSteps;

    /// <summary>Shows the oldest skill once the last one and the present step have ended.</summary>
    /// <returns>False if there is none, so that the character may walk.</returns>
    protected bool ShowNextSkill()
    {
        if (skill_caches.Count == 0) return false;
        if (CurrentAppear?.GetBattleState() == Appear.BATTLE_STATE.BS_SKILL && CurrentAppear.isActive()) return true;
        if (CurrentAppear == m_kMoveAppear)
        {
            m_kMoveAppear.move_Acc_Speed = Hurry;
            return true;
        }
        var next = skill_caches[0];
        skill_caches.RemoveAt(0);
        if (next.skill_id != 0 && GetProperty()?.getHP() > 0 && skill?.CreateSkill(next.skill_id, next.mg) is { } cast) ChangeAppear(cast, true);
        return true;
    }

    /// <summary>Forgets all steps and skills, as a figure from a pool belongs to another character now.</summary>
    protected void ForgetOrders()
    {
        skill_caches.Clear();
        Way.Clear();
        lastWalked = double.MinValue;
        ChangeAppear(null, false);
        (m_bIsNetDead, m_bVisible, m_bHudVisible, m_hitEffectFlag) = (false, true, false, false);
        (face_dir, velocity, m_kMoveingTo) = (default, default, default);
    }
}
