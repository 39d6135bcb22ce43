namespace Rules;

/// <summary>Vigour is spent on the life skills. Each day fills it up to a little; pills lead beyond that, up to what the level holds.</summary>
public static class VigourRules
{
    public const int OfDay = 100, OfPill = 50;

    public static int Most(int level) => 500 + 20 * level;
}
