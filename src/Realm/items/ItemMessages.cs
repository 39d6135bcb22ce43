using static Rules.eGoldType;

namespace Realm;

static class ItemMessages
{
    const ushort Unworn = 100;

    [OnEnter]
    public static void TellAll(Player player)
    {
        Tell(player, player.Role.Bag.Keys);
        player.Send(Purse(player.Role));
        Pedlar.Call(player);
    }

    /// <summary>Each piece of equipment has a message of its own besides.</summary>
    public static void Tell(Player player, IReadOnlyCollection<ushort> places)
    {
        player.Send(Places(player.Role, places));
        foreach (ushort place in places)
            if (player.ItemAt(place) is { Type: eItemType.eEquip } piece) player.Send(Equipment(place, piece.Id));
    }

    public static FrameWriter Places(Role role, IReadOnlyCollection<ushort> places) =>
        new FrameWriter(eG2CType.G2C_BagInfo).U16((ushort)places.Count).All(places, (w, place) =>
        {
            var stack = role.Bag.GetValueOrDefault(place) ?? new(0, 0);
            w.U16(place).U32(stack.Item).U16((ushort)stack.Count).U8(0 /* reason */).U8(0 /* bound */).U32(0 /* expires */);
        });

    public static FrameWriter Gained(uint item, int count, ushort place) =>
        new FrameWriter(eG2CType.G2C_NotifyItemChange).U32(item).U16((ushort)Math.Min(count, ushort.MaxValue)).U16(place);

    public static FrameWriter Purse(Role role) => new FrameWriter(eG2CType.G2C_AssetChange)
        .I32(role.Owns(gold)).I32(role.Owns(zuanshi)).I32(role.Owns(shuijing)).I32(role.Owns(rongyu))
        .I32(0 /* repute */).I32(role.Owns(tili)).Zeros(12 /* fortune, and what was spent */)
        .I32(role.Owns(lovenum)).I32(0).I32(0 /* guild store */).I32(role.Owns(bindDiamond)).I32(role.Owns(uELO));

    static FrameWriter Equipment(ushort place, uint item) => new FrameWriter(eG2CType.G2C_EquipmentInfo)
        .U16(place).U32(item).U16(1).Zeros(46 /* not bound, worn or improved */).U16(Unworn).U16(Unworn).Zeros(44 /* maker, stars */);
}
