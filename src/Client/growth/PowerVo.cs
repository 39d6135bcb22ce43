namespace Qinglan;

/// <summary>Changes of the player's values that wait to be shown. Whoever adds or takes holds the lock of the queue.</summary>
sealed class PowerVo
{
    /// <summary>The fight power that was shown last.</summary>
    public int PowerAttack;
    public Queue<PowerNum> PowerList { get; } = [];
    public Queue<PowerAttribute> AttibuteList { get; } = [];
}

/// <summary>A rise of the fight power.</summary>
sealed record PowerNum(int OldPower, int CurPower)
{
    public bool IsAddition => CurPower >= OldPower;
}

/// <summary>More or less of a property, or else of something that the player owns.</summary>
sealed record PowerAttribute(bool IsAttribute, eFighintPropertyCate Attribute, eGoldType Gold, long Num)
{
    public bool IsAddition => Num >= 0;
}
