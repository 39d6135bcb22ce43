namespace Realm;

/// <summary>An NPC of the table whom the server puts on a cell. <c>instance.Add(npc)</c> makes him appear, and <c>instance.Remove(npc)</c> makes him
/// vanish.</summary>
/// <param name="kind">The NPC's row, which should be marked "Mutable" so that clients don't show him by themselves.</param>
sealed class PlacedNpc(uint kind, int x, int z) : IBeing
{
    const ulong Kind = 101ul << 32;

    static uint numbers;

    public uint Id { get; } = Interlocked.Increment(ref numbers);
    public uint Row => kind;
    public ulong Key => Kind + Id;
    public int X => x;
    public int Z => z;
    /// <summary>The direction that the NPC faces, in degrees; at 180 he faces the viewer.</summary>
    public int Direction { get; init; } = 180;
    /// <summary>Whether crossed swords over the NPC's head tell that somebody fights him.</summary>
    public bool Engaged { get; init; }

    public FrameWriter Appearance() => new FrameWriter(eG2CType.GS_GSNotifyNpcEnterSight)
        .U32(Id).U32(kind).I32(x).I32(z).I32(Direction).Bool(Engaged).Bool(false /* looks like a player */);

    public FrameWriter Vanishing(bool dead) => new FrameWriter(eG2CType.GS_GSNotifyNpcLeaveSight).U16(1).U32(Id);
}
