namespace Rules;

/// <summary>Currency k, as <see cref="eGoldType"/> numbers them, is shown and traded as item 1000000 + k.</summary>
public static class CurrencyItems
{
    public const int First = 1000000, Gold = 1000001, Diamonds = 1000002, Honour = 1000003, Crystals = 1000004;
}
