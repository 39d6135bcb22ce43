namespace Qinglan;

/// <summary>Changes of the player's values that wait to be shown. Lock a queue before you add a change to it or take one out.</summary>
sealed class PowerVo
{
    /// <summary>The fight power from which gains are counted.</summary>
    public int PowerAttack;
    public Queue<PowerNum> PowerList { get; } = [];
    public Queue<PowerAttribute> AttibuteList { get; } = [];
}

/// <summary>A rise of the fight power.</summary>
sealed record PowerNum(int OldPower, int CurPower)
{
    public bool IsAddition => CurPower >= OldPower;
}

/// <summary>A change of one of the player's properties, or else of something that he owns, such as gold.</summary>
sealed record PowerAttribute(bool IsAttribute, eFighintPropertyCate Attribute, eGoldType Gold, long Num)
{
    public bool IsAddition => Num >= 0;
}
