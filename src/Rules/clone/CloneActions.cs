namespace Rules;

/// <summary>The numbered actions of the clone.</summary>
public static class CloneActions
{
    public const uint LetOut = 11000011, CallBack = 11000012, Rebirth = 27000001, SwapSkills = 27000002;
}
