namespace Rules;

/// <summary>Numbers of the server's actions that let the clone out and call it back, which the client can request.</summary>
public static class CloneActions
{
    public const uint LetOut = 11000011, CallBack = 11000012;
}
