/*
 * Plays an invented player, driven by Act, which takes at most one turn per call. Steps, blows and
 * rests move due ahead by the time they take, and until then a call can do no more than talk. On
 * his turn a dead stranger rises, one with living prey hunts it, and otherwise he chooses prey or
 * a stroll. Hunting and walking use up the same patience, which Choose refills.
 */
namespace Realm;

/// <summary>A player whom the realm itself plays, so that nobody is alone: he walks about, hunts and talks.</summary>
sealed class Stranger(Server server, Crowd crowd, Role role, int x, int z) : IFighter
{
    const double Speed = 1, BetweenBlows = 1.4, DeathSeconds = 8;
    const int Hunts = 14, Reach = 2, Strolls = 10, MostSteps = 40;

    readonly (int X, int Z) home = (x, z);
    (int X, int Z) goal = (x, z);
    double due = Random.Shared.NextDouble() * 4, talks = 4 + Random.Shared.NextDouble() * 40;
    Monster? prey;
    int patience;

    public ulong Key => BeingMessages.Player + role.Id;
    public int X { get; private set; } = x;
    public int Z { get; private set; } = z;
    public int Hp { get; private set; } = role.Fight()[0];
    public int Level => (int)role.Level;
    public bool Alive => Hp > 0;

    public FrameWriter Appearance() => PlayerMessages.Appear(role, X, Z, Hp);

    public void Act(double now)
    {
        if (now >= talks) Talk(now);
        if (now < due) return;
        // Makes up for 0.2 seconds of delay at most. With due at 100 and now at 130, due becomes
        // 129.8, so a long pause does not end in a burst of steps.
        due = Math.Max(due, now - 0.2);
        if (!Alive) Rise();
        else if (prey is { Alive: true } && patience-- > 0) Hunt(prey);
        else Choose();
    }

    public Buffs Buffs => field ??= new(server, this);
    public void Heal(int health) => Hp = Math.Min(Hp + health, role.Fight()[0]);
    public int Value(eFighintPropertyCate kind) => Buffs.Changed(kind, role.Value(kind));
    public void Suffer(int damage, IFighter by) => Hp = Math.Max(Hp - damage, 0);
    /// <summary>
    /// With Hp at 0, the first turn after these 8 seconds is Rise.
    /// </summary>
    public void Fall(IFighter by) => due = server.Timers.Now + DeathSeconds;

    /// <summary>At home again, and well.</summary>
    void Rise()
    {
        Hp = role.Fight()[0];
        prey = null;
        // He leaves the crowd while X and Z still hold the old cell and joins it again at home,
        // since this jump is not told as a step.
        crowd.Remove(this);
        (X, Z) = goal = home;
        crowd.Add(this);
    }

    void Hunt(Monster monster)
    {
        if (Crowd.Distance(this, monster) > Reach)
        {
            Step(monster.X, monster.Z);
            return;
        }
        due += BetweenBlows;
        // For career 2, Swing gives 102001001, 102002001 or 102003001. The time of the blow is
        // already spent, so a missing skill does not lead to another try at once.
        if (server.Skills[Swing()] is not { } skill) return;
        var (x, z) = (monster.X, monster.Z);
        crowd.Tell(this, () => BeingMessages.Cast(this, skill.Id, x, z));
        new Cast(server, crowd, this, skill, x, z, monster).Begin();
    }

    /// <summary>One of the three basic attacks of his career.</summary>
    uint Swing() => (uint)(100001001 + role.Career * 1000000 + Random.Shared.Next(3) * 1000);

    /// <summary>Looks for prey, or walks somewhere and rests.</summary>
    void Choose()
    {
        // Goes on with the last stroll until he arrives, his patience ends or there is no way on.
        // After a hunt he may thus first walk on to the old goal.
        if ((X, Z) != goal && patience-- > 0 && Step(goal.X, goal.Z)) return;
        patience = MostSteps;
        due += 1 + Random.Shared.NextDouble() * 3;
        prey = crowd.Beings.OfType<Monster>()
            .Where(monster => monster.Level <= role.Level + 2 && Math.Max(Math.Abs(monster.X - home.X), Math.Abs(monster.Z - home.Z)) <= Hunts)
            .MinBy(monster => Crowd.Distance(this, monster));
        // Three times in four he takes the prey. Otherwise he strolls to a cell near home, and
        // setting out restores his full health.
        if (prey is not null && Random.Shared.Next(4) > 0) return;
        prey = null;
        goal = (home.X + Random.Shared.Next(-Strolls, Strolls + 1), home.Z + Random.Shared.Next(-Strolls, Strolls + 1));
        Hp = role.Fight()[0];
        crowd.Tell(this, () => BeingMessages.Health(this, Hp));
    }

    bool Step(int toX, int toZ)
    {
        int code = Steps.Find(crowd.Map.Grid, X, Z, toX, toZ);
        // A blocked turn costs time too, that of code 1, so due still moves ahead.
        due += Steps.Time(Math.Max(code, 1), Speed);
        if (code == 0) return false;
        var (fromX, fromZ) = (X, Z);
        var step = Steps.Of(code);
        (X, Z) = (X + step.X, Z + step.Z);
        crowd.Tell(this, () => PlayerMessages.Step(role.Id, fromX, fromZ, (byte)code));
        return true;
    }

    void Talk(double now)
    {
        talks = now + 30 + Random.Shared.NextDouble() * 60;
        string words = Strangers.Words(prey is not null);
        foreach (var player in crowd.Players) player.Send(PlayerMessages.Say(role, ChatChannel.Map, words));
    }
}
