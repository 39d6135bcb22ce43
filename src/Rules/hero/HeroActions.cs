namespace Rules;

/// <summary>Numbers of the server's actions for heroes, which the client can request.</summary>
public static class HeroActions
{
    public const uint OpenTrial = 80000057;
}
