namespace Realm;

/// <summary>Somebody whom players see in a map.</summary>
interface IBeing
{
    /// <summary>The being's kind in the high 32 bits, and its number in the low ones. No number is used by two kinds.</summary>
    ulong Key { get; }
    int X { get; }
    int Z { get; }
    FrameWriter Appearance();
    void AppearTo(Player player) => player.Send(Appearance());
    /// <summary>The message for players who no longer see this being.</summary>
    FrameWriter Vanishing(bool dead) => BeingMessages.Vanish(Key, dead);
    /// <summary>Does what is due by now; called only while players are in the map.</summary>
    void Act(double now) { }
}

static class BeingMessages
{
    public const ulong Player = 1ul << 32, Monster = 2ul << 32;

    public static FrameWriter Vanish(ulong key, bool dead) => new FrameWriter(eG2CType.G2C_NotifyObjectDisappear).U64(key).I32(dead ? 1 : 0);
    public static FrameWriter Health(IBeing of, int hp) =>
        new FrameWriter(eG2CType.GSFromGC_GCUpdateObjectHp).U8((byte)(of.Key >> 32)).U32((uint)of.Key).I32(hp);

    /// <summary>Shows that a being uses a skill against a cell.</summary>
    public static FrameWriter Cast(IBeing by, uint skill, int x, int z) => new FrameWriter(eG2CType.G2C_NotifySkillReleased)
        .U64(by.Key).U32(skill).I32(by.X).I32(0 /* the caster turns to the cell */).I32(by.Z).I32(x).I32(0 /* the skill does not move the caster */).I32(z);
}
