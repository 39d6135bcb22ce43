namespace Qinglan;

/// <summary>Holds the VIP levels and what they add, for now.</summary>
[Unbuilt]
sealed partial class VipManager
{
    public const int MAX_VIP_LEVEL = 10;

    readonly List<AttributeKeyValue> attributes = [];

    public static VipManager Instance => One<VipManager>.Instance;

    /// <summary>The total by which the rank is told, to be written.</summary>
    [Unbuilt] public void UpdateSumDiamond(int total) { }

    public Dictionary<int, VipVo> Vips { get; } = [];
    public Dictionary<int, PrivilegeVo> Privileges { get; } = [];

    /// <summary>Names the property at a place of the list that compares all levels.</summary>
    public void AddAttribute(int index, int type)
    {
        if (index == attributes.Count) attributes.Add(new(MAX_VIP_LEVEL + 1));
        attributes[index].Type = (eFighintPropertyCate)type;
    }

    /// <summary>What a level adds to the property at a place. There are no levels above the highest.</summary>
    public void AddValue(int vip, int index, int value)
    {
        if (vip <= MAX_VIP_LEVEL) attributes[index].Values[vip] = value;
    }

    [Unbuilt] public void OpenWindow(Table page) => FastOpenManager.Open("ui_vip");
}

/// <summary>A fighting property with its amount at each VIP level.</summary>
sealed class AttributeKeyValue(int size)
{
    public eFighintPropertyCate Type;
    public List<int> Values = [.. new int[size]];
}
