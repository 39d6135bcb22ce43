namespace Rules;

/// <summary>Vigour is spent on life skills. Each day refills it up to a small amount. Pills add more, up to a limit that grows with the player's
/// level.</summary>
public static class VigourRules
{
    public const int OfDay = 100, OfPill = 50;

    public static int Most(int level) => 500 + 20 * level;
}
