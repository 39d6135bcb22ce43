namespace Realm;

static class RecyclingMessages
{
    public static FrameWriter Sold(List<SoldStack> stacks) =>
        new FrameWriter(eG2CType.GS_GSNotifyBagToHsInfo).U8((byte)stacks.Count).All(stacks, Write);

    public static FrameWriter BoughtBack(uint id, Result result) => new FrameWriter(eG2CType.GS_GSNotifyHsToBagInfo).I32((int)result).U32(id);

    static void Write(FrameWriter w, SoldStack sold)
    {
        var (goods, record) = (sold.Goods, sold.Goods.Equipment ?? new());
        w.U32(sold.Id).U16(sold.Place).U32(goods.Item).U16((ushort)goods.Count).Bool(goods.Bound).U32(goods.Expires)
            .U16(record.StrengthenLevel).U16(record.StarLevel).Bool(false /* worn */)
            .All(ItemMessages.Padded(record.Refinements, EquipmentRecord.RefinementSlots), (w, one) => w.U8(one.Attribute).U16(one.Value))
            .U32(record.PassiveSkill).U16(record.Durability).U16(record.MaxDurability).Text(record.Maker, Role.NameLength)
            .All(ItemMessages.Padded(record.Moons, EquipmentRecord.MoonSlots), (w, moon) => w.U16(moon))
            .U16(record.Sharpening).U8(record.Element).U8(record.UniqueAttribute).U16(record.UniqueValue);
    }
}
