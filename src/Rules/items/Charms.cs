namespace Rules;

public static class Charms
{
    /// <summary>It takes its user to the city.</summary>
    public const uint Town = 5100101;
}
