namespace Realm;

/// <summary>A monster. It wanders around its place and strikes back when it is attacked. Some time after its death another one takes its
/// place.</summary>
sealed partial class Monster(Server server, MapInstance instance, Spot spot) : IFighter
{
    /// <summary>The lowest id of a monster. The ids of players are lower.</summary>
    const uint FirstNumber = 1 << 30;
    /// <summary>The side of a monster that fights for nobody. No guild and no camp has this number.</summary>
    const uint Wild = int.MaxValue;

    static uint numbers = FirstNumber;

    readonly uint id = ++numbers;
    /// <summary>The direction that the monster faces, in degrees; always more or less towards the viewer.</summary>
    readonly int facing = Dice.Shared.Next(100, 260);
    double due = Dice.Shared.NextDouble() * 6, wakesAt;

    public ulong Key => BeingMessages.Monster + id;
    public int X { get; private set; } = spot.X;
    public int Z { get; private set; } = spot.Z;
    /// <summary>Whether a player has struck the monster. Residents who hunt for themselves then leave it to him.</summary>
    public bool IsClaimed { get; private set; }

    public FrameWriter Appearance() => Buffs.Write(new FrameWriter(eG2CType.G2C_NotifyObjectAppear)
        .U32(id).U32(spot.Kind).I32(X).I32(Z).F32(0).F32(facing).F32(0)
        .I32(Hp).U32(spot.Faction == 0 ? Wild : spot.Faction).U32(0 /* team */).U32(0 /* master */).U8(Buffs.Count).U8(0 /* looks like a player */));

    /// <summary>The monster's appearance tells only the health that it has left. If its full health differs from that of its kind, the full health is
    /// sent first.</summary>
    public void AppearTo(Player player)
    {
        if (spot.Hp != server.Row<MonsterRow>(spot.Kind)?.Hp) player.Send(BeingMessages.Health(this, spot.Hp));
        player.Send(Appearance());
    }

    /// <summary>Keeps the monster from doing anything for so many seconds, even if it is struck.</summary>
    public void Sleep(double seconds) => wakesAt = server.Timers.Now + seconds;

    public void Act(double now)
    {
        if (now < wakesAt) return;
        if (enemy is null && Intruder() is { } intruder) Engage(intruder);
        if (now < due || Buffs.Holds) return;
        // Monsters stand still while no player is in the map, and do not make up for that time afterwards.
        due = Math.Max(due, now - 0.2);
        if (CurrentEnemy() is { } foe) Fight(foe);
        else Wander();
    }
}
