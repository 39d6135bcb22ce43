namespace Rules;

/// <summary>The numbered actions by which the clone comes and goes.</summary>
public static class CloneActions
{
    public const uint LetOut = 11000011, CallBack = 11000012;
}
