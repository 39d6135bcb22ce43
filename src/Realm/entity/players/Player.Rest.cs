using static Rules.eFighintPropertyCate;

namespace Realm;

// Whether the player is in a fight, and how he recovers outside of it.
sealed partial class Player
{
    const double CombatTimeout = 6, RegenInterval = 2;
    /// <summary>In a fight the player recovers so many times less mana, and no health at all.</summary>
    const int SlowerInFight = 4;

    double nextRegen;

    /// <summary>Whether the player is in a fight. This stays true while he lies dead, so that team mates who follow him fight on.</summary>
    public bool Fights { get; private set; }

    /// <summary>Whether time, lasting medicines, energy stones, refills and new levels restore the player's health. Only his client knows the wounds of a
    /// duel, and the health that the realm sends would heal them.</summary>
    public bool Recovers => Alive && Instance is not Duel;

    public void Act(double now)
    {
        Regenerate(now);
        if (Ride is not null && !MayRide) Dismount();
        if (Instance is { } here && !IsPassenger) Resident?.Act(here, now);
    }

    /// <summary>Keeps the player in the state of a fight for so many seconds, though nobody strikes him.</summary>
    public void FightOn(double seconds) => lastFought = Server.Timers.Now + seconds - CombatTimeout;

    void Regenerate(double now)
    {
        if (Fights != (!Alive || now - lastFought <= CombatTimeout))
        {
            Fights = !Fights;
            SendToSelfAndWatchers(() => RoleMessages.Fights(this));
        }
        if (now < nextRegen || !Recovers) return;
        nextRegen = now + RegenInterval;
        int health = Fights ? 0 : Math.Min(Value(eFPC_HPReplySpeed), MaxHp - Hp);
        int mana = Math.Min(Value(eFPC_MPReplySpeed) / (Fights ? SlowerInFight : 1), MaxMp - Mp);
        if (health == 0 && mana == 0) return;
        (Hp, Mp) = (Hp + health, Mp + mana);
        // In a fight the client gets the player's health with each blow, when that is seen to land. So only the mana is sent here.
        if (Fights) Send(FightMessages.Mana(this, Mp));
        else SendToSelfAndWatchers(() => RoleMessages.Recovered(this, health, mana));
    }

    /// <summary>Keeps the saved health and mana. A new role, or one that logged out dead, gets them in full.</summary>
    void RestoreAfterLogin()
    {
        if (Alive) (Hp, Mp) = (Math.Min(Hp, MaxHp), Math.Min(Mp, MaxMp));
        else RestoreFully();
    }

    /// <summary>Sends a message to the player and to everybody who sees him.</summary>
    public void SendToSelfAndWatchers(Func<FrameWriter> message)
    {
        Send(message());
        Instance?.Tell(this, message);
    }
}
