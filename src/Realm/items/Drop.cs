namespace Realm;

/// <summary>Something on the ground, for its owner alone.</summary>
/// <param name="Item">The item, or <see cref="Gold"/>.</param>
/// <param name="FreeAt">When everybody may pick the drop up, by the server's clock.</param>
sealed record Drop(uint Id, uint Item, int Count, int X, int Z, uint Owner, uint FreeAt) : IBeing
{
    public const uint Gold = 90;
    const ulong Kind = 100ul << 32;

    public ulong Key => Kind + Id;
    /// <summary>The item or currency that the player gets when he picks the drop up.</summary>
    public uint Gain => GainOf(Item);

    public static uint GainOf(uint item) => item == Gold ? CurrencyItems.Gold : item;

    public FrameWriter Appearance() => new FrameWriter(eG2CType.GS2G_GSNotifyMapItemShow).U16(1)
        .U32(Id).U32(Item).U8((byte)Math.Min(Count, byte.MaxValue)).I32(X).I32(Z).U32(FreeAt).U32(Owner).Zeros(16 /* the owner's team */);

    public FrameWriter Vanishing(bool dead) => new FrameWriter(eG2CType.GS2G_GSNotifyMapItemDisappare).U16(1).U32(Id);
}
