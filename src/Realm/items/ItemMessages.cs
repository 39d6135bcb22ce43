namespace Realm;

static class ItemMessages
{
    /// <summary>Sends the bag and the purse before the other features send anything. The client takes these items for what the role owns already, and
    /// later ones for gains.</summary>
    [OnEnter(Order = -2)]
    public static void TellAll(Player player)
    {
        // The client ignores a message that names no place, and would then take the first gain for something that the role owns already. So for an
        // empty bag, the message names its first place.
        Tell(player, player.Role.Bag.Stacks is { Count: > 0 } stacks ? stacks.Keys : [1]);
        player.Send(PurseMessages.Amounts(player));
    }

    /// <summary>Sends some places of the bag. The record of a piece of equipment is sent before its place, because the client judges a new piece when
    /// its place arrives.</summary>
    public static void Tell(Player player, IReadOnlyCollection<ushort> places)
    {
        var bag = player.Role.Bag;
        foreach (ushort place in places)
            if (player.ItemAt(place) is { Type: eItemType.eEquip }) player.Send(Equipment(player.Server, place, bag[place]));
            else if (player.ItemAt(place) is { Type: eItemType.ePetEquip }) player.Send(PetPieces.InBag(place, bag[place]));
        player.Send(new FrameWriter(eG2CType.G2C_BagInfo).U16((ushort)places.Count).All(places, (w, place) => WriteStack(w, place, bag[place])));
    }

    /// <param name="stack">The stack at the place; null if the place is empty.</param>
    public static FrameWriter WriteStack(FrameWriter w, ushort place, Goods? stack)
    {
        stack ??= new(0, 0);
        return w.U16(place).U32(stack.Item).U16(stack.Param != 0 ? stack.Param : (ushort)stack.Count)
            .U8(0 /* reason */).Bool(stack.Bound).U32(stack.Expires);
    }

    /// <summary>Writes a stack with its strengthening and all other growth, as in the lists of the market and of sold items.</summary>
    public static void WriteListed(FrameWriter w, ushort place, Goods goods)
    {
        var record = goods.Equipment ?? new();
        WritePublic(w, place, goods, worn: false).U16(record.Sharpening).U8(record.Element).U8(record.UniqueAttribute).U16(record.UniqueValue);
    }

    /// <summary>Writes a stack with its growth except the sharpening, as for a player who looks at another's equipment.</summary>
    public static FrameWriter WritePublic(FrameWriter w, ushort place, Goods goods, bool worn)
    {
        var record = goods.Equipment ?? new();
        return w.U16(place).U32(goods.Item).U16((ushort)goods.Count).Bool(goods.Bound).U32(goods.Expires)
            .U16(record.StrengthenLevel).U16(record.StarLevel).Bool(worn)
            .All(Padded(record.Refinements, EquipmentRules.RefinementSlots), (w, one) => w.U8(one.Attribute).U16(one.Value))
            .U32(record.PassiveSkill).U16(record.Durability).U16(record.MaxDurability).Text(record.Maker, Role.NameLength)
            .All(Padded(record.Moons, EquipmentRules.MoonSlots), (w, moon) => w.U16(moon));
    }

    public static FrameWriter Gained(Goods goods, ushort place) =>
        new FrameWriter(eG2CType.G2C_NotifyItemChange).U32(goods.Item).U16(ushort.CreateSaturating(goods.Count)).U16(place);

    /// <param name="piece">The piece at the place; null if the place has become empty.</param>
    public static FrameWriter Equipment(Server server, ushort place, Goods? piece, eEquipPart worn = eEquipPart.eNone) =>
        WriteEquipment(new(eG2CType.G2C_EquipmentInfo), server, place, piece, worn);

    public static FrameWriter WriteEquipment(FrameWriter w, Server server, ushort place, Goods? piece, eEquipPart worn = eEquipPart.eNone)
    {
        piece ??= new(0, 0);
        var record = piece.Equipment ?? EquipmentRecord.New(server, piece.Item);
        var part = worn != eEquipPart.eNone ? worn : server.Row<EquipmentRow>(piece.Item)?.Part ?? eEquipPart.eNone;
        var refinements = Padded(record.Refinements, EquipmentRules.RefinementSlots);
        return w.U16(place).U32(piece.Item).U16((ushort)piece.Count).Bool(piece.Bound).U32(piece.Expires)
            .U16(record.StrengthenLevel).U16(record.StarLevel).Bool(worn != eEquipPart.eNone).I32((int)part)
            .All(refinements.Concat(Padded(record.NextRefinements, EquipmentRules.RefinementSlots)), (w, one) => w.U8(one.Attribute).U16(one.Value))
            .All(refinements, (w, one) => w.Bool(one.Locked))
            .U32(record.PassiveSkill).U16(record.Durability).U16(record.MaxDurability).Text(record.Maker, Role.NameLength)
            .All(Padded(record.Moons, EquipmentRules.MoonSlots), (w, moon) => w.U16(moon))
            .U16(record.Sharpening).U8(record.Element).U8(record.UniqueAttribute).U16(record.UniqueValue);
    }

    public static IEnumerable<T> Padded<T>(IEnumerable<T> values, int count) => values.Concat(new T[count]).Take(count);
}
