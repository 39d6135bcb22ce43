namespace Realm;

/// <summary>Wanders around its place, strikes back, dies, and another one comes.</summary>
sealed partial class Monster(Server server, MapInstance instance, Spot spot) : IFighter
{
    /// <summary>Those of players are lower.</summary>
    const uint FirstNumber = 1 << 30;
    /// <summary>The side of a monster that fights for nobody. No guild and no camp has this number.</summary>
    const uint Wild = int.MaxValue;

    static uint numbers = FirstNumber;

    readonly uint id = ++numbers;
    /// <summary>Degrees; more or less towards the viewer.</summary>
    readonly int facing = Dice.Shared.Next(100, 260);
    double due = Dice.Shared.NextDouble() * 6, wakesAt;

    public ulong Key => BeingMessages.Monster + id;
    public int X { get; private set; } = spot.X;
    public int Z { get; private set; } = spot.Z;
    /// <summary>A player has struck it: residents who hunt for themselves leave it to him.</summary>
    public bool IsClaimed { get; private set; }

    public FrameWriter Appearance() => Buffs.Write(new FrameWriter(eG2CType.G2C_NotifyObjectAppear)
        .U32(id).U32(spot.Kind).I32(X).I32(Z).F32(0).F32(facing).F32(0)
        .I32(Hp).U32(spot.Faction == 0 ? Wild : spot.Faction).U32(0 /* team */).U32(0 /* master */).U8(Buffs.Count).U8(0 /* looks like a player */));

    /// <summary>Its appearance tells only what is left of its health. Where the whole is not what its kind has, that comes first.</summary>
    public void AppearTo(Player player)
    {
        if (spot.Hp != server.Row<MonsterRow>(spot.Kind)?.Hp) player.Send(BeingMessages.Health(this, spot.Hp));
        player.Send(Appearance());
    }

    /// <summary>It does nothing for so long, whoever strikes it.</summary>
    public void Sleep(double seconds) => wakesAt = server.Timers.Now + seconds;

    public void Act(double now)
    {
        if (now < wakesAt) return;
        if (enemy is null && Intruder() is { } intruder) Engage(intruder);
        if (now < due || Buffs.Holds) return;
        // The map is not stepped while it is empty; that time is not made up for.
        due = Math.Max(due, now - 0.2);
        if (CurrentEnemy() is { } foe) Fight(foe);
        else Wander();
    }
}
