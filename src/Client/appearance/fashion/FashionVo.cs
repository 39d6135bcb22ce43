namespace Qinglan;

/// <summary>A cloth or hair style, and what the player has of it.</summary>
sealed class FashionVo
{
    public uint id;
    public string name = "";
    public FashionType type;
    public List<AttributeValue> BaseAtrb = [];
    /// <summary>The colour of the dye; 0 while the fashion is not dyed.</summary>
    public ulong color;
    /// <summary>True if the player has activated the fashion, even if it has expired since.</summary>
    public bool isActive;
    /// <summary>For scripts: 1 if this piece of clothing can be dyed; always 0 for hair.</summary>
    public int fashion;

    /// <summary>When the fashion expires, by the server's clock; negative if the player owns it for good.</summary>
    long _remainTime;

    /// <summary>The remaining seconds; 0 when the fashion has expired, negative if the player owns it for good.</summary>
    public int RemainTime
    {
        get => (int)(_remainTime < 0 ? _remainTime : Math.Max(0, _remainTime - Global.getServetTime()));
        set => _remainTime = value > 0 ? Global.getServetTime() + value : value;
    }

    public bool IsUsable => isActive && RemainTime != 0;
    public int getSortId => !isActive ? 0 : equip ? 3 : 2;
    public bool equip => id == FashionManager.WornId(type);
}

enum FashionType { FashionType_Cloth = 1, FashionType_Hair }

enum FashionFuctionType { Function_FashionOnOff, Function_Coloration }
