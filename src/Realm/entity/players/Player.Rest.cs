using static Rules.eFighintPropertyCate;

namespace Realm;

// Whether the player is in a fight, and how he recovers when he is not.
sealed partial class Player
{
    const double CombatTimeout = 6, RegenInterval = 2;
    /// <summary>In a fight so many times less mana comes back, and no health at all.</summary>
    const int SlowerInFight = 4;

    double nextRegen;

    /// <summary>True even while he lies there, so that whoever follows him fights on.</summary>
    public bool Fights { get; private set; }

    public void Act(double now)
    {
        Regenerate(now);
        if (Ride is not null && !MayRide) Dismount();
        if (Instance is { } here && !IsPassenger) Resident?.Act(here, now);
    }

    /// <summary>He does not rest for so long, though nobody strikes him.</summary>
    public void FightOn(double seconds) => lastFought = Server.Timers.Now + seconds - CombatTimeout;

    void Regenerate(double now)
    {
        if (Fights != (!Alive || now - lastFought <= CombatTimeout))
        {
            Fights = !Fights;
            SendToSelfAndWatchers(() => RoleMessages.Fights(this));
        }
        if (now < nextRegen || !Alive) return;
        nextRegen = now + RegenInterval;
        int health = Fights ? 0 : Math.Min(Value(eFPC_HPReplySpeed), MaxHp - Hp);
        int mana = Math.Min(Value(eFPC_MPReplySpeed) / (Fights ? SlowerInFight : 1), MaxMp - Mp);
        if (health == 0 && mana == 0) return;
        (Hp, Mp) = (Hp + health, Mp + mana);
        // In a fight his health is told by the blows, each when it is seen to land.
        if (Fights) Send(FightMessages.Mana(this, Mp));
        else SendToSelfAndWatchers(() => RoleMessages.Recovered(this, health, mana));
    }

    /// <summary>Keeps the saved health and mana. A new role, or one that logged out dead, gets them in full.</summary>
    void RestoreAfterLogin()
    {
        if (Alive) (Hp, Mp) = (Math.Min(Hp, MaxHp), Math.Min(Mp, MaxMp));
        else RestoreFully();
    }

    /// <summary>Himself, and all who see him.</summary>
    public void SendToSelfAndWatchers(Func<FrameWriter> message)
    {
        Send(message());
        Instance?.Tell(this, message);
    }
}
