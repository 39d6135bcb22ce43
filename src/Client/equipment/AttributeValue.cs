namespace Qinglan;

/// <summary>A fighting property with its amount.</summary>
struct AttributeValue(eFighintPropertyCate cate, int val, byte isLock = 0)
{
    public eFighintPropertyCate Type = cate;
    public int Value = val;
    /// <summary>1 keeps the property when the equipment is refined.</summary>
    public byte IsLock = isLock;

    public override readonly string ToString() =>
        $"{EquipmentManager.GetEquipAttributeName(Type, false, false)}[fcb136]+{Value,-4:d}[-]";
}
