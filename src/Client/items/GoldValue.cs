namespace Qinglan;

/// <summary>An amount of a currency.</summary>
sealed class GoldValue
{
    public eGoldType Type;
    public int Value;
}
