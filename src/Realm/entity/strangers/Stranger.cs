namespace Realm;

/// <summary>A player whom the realm itself plays, so that nobody is alone. He goes from one of his stops to the next, or hunts
/// there, and leaves real players their room.</summary>
/// <param name="stops">He begins at the first.</param>
sealed partial class Stranger(Server server, MapInstance instance, Role role, IReadOnlyList<(int X, int Z)> stops) : IFighter
{
    /// <summary>Cells: how far from a stop he stands, and how near to a player he never stays.</summary>
    public const int Strolls = 4, Room = 2;
    const double Speed = 1, ShortestRest = 3, LongestRest = 12, IdleCheckSeconds = 0.5;

    readonly Route route = new(instance, Room);
    (int X, int Z) goal = stops[0];
    double due = Dice.Shared.NextDouble() * 2, restsUntil;

    public Role Role => role;
    public ulong Key => BeingMessages.Player + role.Id;
    public int X { get; private set; } = stops[0].X;
    public int Z { get; private set; } = stops[0].Z;
    public bool Stands => (X, Z) == goal;

    public FrameWriter Appearance() => PlayerMessages.Appear(role, X, Z, Hp, Retinue, this);

    public void Act(double now)
    {
        if (now < due || Buffs.Holds) return;
        // The map is not stepped while it is empty; that time is not made up for.
        due = Math.Max(due, now - 0.2);
        if (!Alive) Rise();
        else if (!Hunt()) Stroll(now);
    }

    /// <summary>Whether he would like to stay on a cell.</summary>
    public static bool HasRoom(Terrain ground, int x, int z, IBeing? self) => ground.IsVacant(x, z, self) && !ground.HasPlayerWithin(x, z, Room);

    void Stroll(double now)
    {
        var ground = instance.Terrain;
        if (!Stands)
        {
            if (!Step(goal.X, goal.Z)) goal = (X, Z);
            restsUntil = now + double.Lerp(ShortestRest, LongestRest, Dice.Shared.NextDouble());
            return;
        }
        due += IdleCheckSeconds;
        bool content = ground.IsOpen(X, Z) && HasRoom(ground, X, Z, this);
        if (content && now < restsUntil) return;
        Recover();
        if (ChoosePrey()) return;
        // Whoever is only in the way steps aside.
        var (x, z) = now < restsUntil ? (X, Z) : stops[Dice.Shared.Next(stops.Count)];
        goal = ground.Find(x, z, Strolls, (x, z) => HasRoom(ground, x, z, this)) ?? goal;
    }

    /// <summary>False if there is no way on.</summary>
    bool Step(int toX, int toZ)
    {
        int code = Buffs.Roots ? 0 : route.Next(X, Z, toX, toZ);
        due += Steps.Time(Math.Max(code, 1), Speed * Buffs.Pace);
        if (code == 0) return false;
        var (fromX, fromZ) = (X, Z);
        var step = Steps.Of(code);
        (X, Z) = (X + step.X, Z + step.Z);
        instance.Tell(this, () => PlayerMessages.Step(role.Id, fromX, fromZ, (byte)code));
        return true;
    }
}
