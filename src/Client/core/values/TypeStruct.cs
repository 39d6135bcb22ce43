namespace Qinglan;

/// <summary>Something that is consumed: an item or a currency with its amount. Items sort before currencies.</summary>
sealed class TypeStruct(int id, ConsumeType type, int value) : IComparable<TypeStruct>
{
    public int Id = id, Value = value;
    public ConsumeType Type = type;

    public TypeStruct() : this(0, 0) { }
    public TypeStruct(int id, int value) : this(id, ConsumeType.None, value) { }

    public int CompareTo(TypeStruct? other) => (Type, other?.Type) switch
    {
        (ConsumeType.Item, ConsumeType.Gold) => -1,
        (ConsumeType.Gold, ConsumeType.Item) => 1,
        _ => 0,
    };
}

enum ConsumeType { None, Item, Gold }
