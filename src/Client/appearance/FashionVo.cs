namespace Qinglan;

/// <summary>A cloth or hair style, and what the player has of it.</summary>
sealed class FashionVo
{
    public uint id;
    public string name = "";
    public FashionType type;
    public List<AttributeValue> BaseAtrb = [];
    public bool isActive;
    /// <summary>1 if it can be dyed.</summary>
    public int fashion;
    public int RemainTime;
}

enum FashionType { FashionType_Cloth = 1, FashionType_Hair }
