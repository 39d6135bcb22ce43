using static Rules.eFighintPropertyCate;

namespace Realm;

// Whether the player is in a fight, and how he recovers when he is not.
sealed partial class Player
{
    const double RestsAfter = 6, BetweenBreaths = 2;
    /// <summary>In a fight so many times less mana comes back, and no health at all.</summary>
    const int SlowerInFight = 4;

    double nextBreath;

    public bool Fights { get; private set; }

    public void Act(double now)
    {
        if (Fights != (Alive && now - lastFought <= RestsAfter))
        {
            Fights = !Fights;
            TellAround(() => RoleMessages.Fights(this));
        }
        if (now < nextBreath || !Alive) return;
        nextBreath = now + BetweenBreaths;
        int health = Fights ? 0 : Math.Min(Value(eFPC_HPReplySpeed), MaxHp - Hp);
        int mana = Math.Min(Value(eFPC_MPReplySpeed) / (Fights ? SlowerInFight : 1), MaxMp - Mp);
        if (health == 0 && mana == 0) return;
        (Hp, Mp) = (Hp + health, Mp + mana);
        // In a fight his health is told by the blows, each when it is seen to land.
        if (Fights) Send(FightMessages.Mana(this, Mp));
        else TellAround(() => RoleMessages.Recovered(this, health, mana));
    }

    /// <summary>He is as he has left the world. Whoever is new, or has left it dead, is whole.</summary>
    void WakeUp()
    {
        if (Alive) (Hp, Mp) = (Math.Min(Hp, MaxHp), Math.Min(Mp, MaxMp));
        else Refresh();
    }

    /// <summary>Himself, and all who see him.</summary>
    void TellAround(Func<FrameWriter> message)
    {
        Send(message());
        Server.Crowds.Of(Role.Place.Map)?.Tell(this, message);
    }
}
