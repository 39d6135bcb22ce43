namespace Rules;

/// <summary>Numbers of the server's actions for the clone, which the client can request.</summary>
public static class CloneActions
{
    public const uint LetOut = 11000011, CallBack = 11000012, Rebirth = 27000001, SwapSkills = 27000002;
}
