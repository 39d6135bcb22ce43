namespace Rules;

public static class Charms
{
    /// <summary>The charm that takes its user to the city.</summary>
    public const uint Town = 5100101;
}
