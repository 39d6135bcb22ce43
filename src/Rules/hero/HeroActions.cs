namespace Rules;

/// <summary>The numbered actions of heroes.</summary>
public static class HeroActions
{
    public const uint OpenTrial = 80000057;
}
