namespace Qinglan;

/// <summary>A fighting property with its amount.</summary>
struct AttributeValue(eFighintPropertyCate cate, int val, byte isLock = 0)
{
    public eFighintPropertyCate Type = cate;
    public int Value = val;
    /// <summary>1 keeps the property when the equipment is refined.</summary>
    public byte IsLock = isLock;

    /// <summary>Builds the properties from a list of types and one of amounts. Empty slots are left out.</summary>
    public static List<AttributeValue> Pairs(byte[] types, ushort[] amounts) =>
        [.. types.Zip(amounts).Where(pair => pair.First != 0).Select(pair => new AttributeValue((eFighintPropertyCate)pair.First, pair.Second))];

    public override readonly string ToString() =>
        $"{EquipmentManager.GetEquipAttributeName(Type, false, false)}[fcb136]+{Value,-4:d}[-]";
}

/// <summary>Orders fighting properties by their type.</summary>
sealed class ComparerItem : IComparer<AttributeValue>
{
    public int Compare(AttributeValue x, AttributeValue y) => Math.Sign(x.Type - y.Type);
}
