namespace Realm;

/// <summary>An orb that a killed monster leaves on the ground. It gives a buff to whoever walks into it first.</summary>
sealed record Orb(uint Id, Orb.Sort Of, int X, int Z) : IBeing
{
    /// <param name="Look">The row of the fighting values whose name and model the orb has.</param>
    public sealed record Sort(eFighintPropertyCate Look, int Buff, int Value);

    public const double Lies = 30;
    const ulong Kind = 101ul << 32;
    /// <summary>The percentage of common monsters that leave an orb. Elite monsters always do.</summary>
    const int Chance = 10;
    /// <summary>In cells: how near a player must be to take an orb, how far from the killer it lands at least, and how far from the monster at most.
    /// Clients ask for an orb as soon as the player touches its glow, so it must not land beside him.</summary>
    const int Reach = 6, Away = 5, Flies = 6;

    static readonly Sort[] sorts =
    [
        new(eFighintPropertyCate.eFPC_TotalAttack, 1021, 25), new(eFighintPropertyCate.eFPC_Knowing, 1022, 30),
        new(eFighintPropertyCate.eFPC_MoveSpeed, 1015, 30), new(eFighintPropertyCate.eFPC_HPReplySpeed, 1014, 40),
    ];
    static uint numbers;

    public ulong Key => Kind + Id;

    public FrameWriter Appearance()
    {
        var at = PathGrid.Center(X, Z);
        return new FrameWriter(eG2CType.G2C_GSMapBuffApppear).U32(Id).U32((uint)Of.Look).F32(at.X).F32(at.Y).F32(at.Z);
    }

    public FrameWriter Vanishing(bool dead) => new FrameWriter(eG2CType.G2C_GSMapBuffDisApppear).U32(Id);

    [OnKill]
    public static void DropOrb(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } player }) return;
        var (dice, ground) = (kill.Server.Hits.Dice, kill.Instance.Terrain);
        if (!monster.IsElite && dice.Next(100) >= Chance) return;
        if (ground.Find(monster.X, monster.Z, Flies, (x, z) => Terrain.Distance(player, x, z) >= Away) is var (x, z))
            Put(kill.Server, kill.Instance, dice.Next(sorts.Length), x, z);
    }

    public static Orb Put(Server server, MapInstance instance, int sort, int x, int z)
    {
        var orb = new Orb(Interlocked.Increment(ref numbers), sorts[sort], x, z);
        instance.Add(orb);
        server.Timers.After(Lies, () => instance.Remove(orb));
        return orb;
    }

    /// <summary>An orb that is gone already is no failure, as the client has seen it vanish.</summary>
    [Answers(eC2GType.C2G_GCGainMapBuff)]
    public static Result Take(Player player, ref FrameReader r)
    {
        uint id = r.U32();
        var instance = player.Instance;
        if (instance?.Beings.OfType<Orb>().FirstOrDefault(lying => lying.Id == id) is not { } orb) return Result.Answered;
        if (!player.Alive || MapInstance.Distance(player, orb) > Reach) return Result.Answered;
        instance.Remove(orb);
        if (BuffRow.Read(player.Server.Tables, orb.Of.Buff) is { } buff) player.Buffs.Add(buff, orb.Of.Value, player);
        return Result.Answered;
    }
}
