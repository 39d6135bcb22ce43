namespace Rules;

/// <summary>Numbers of the server's actions for items, which the client can request.</summary>
public static class ItemActions
{
    public const uint Use = 16000001, Choose = 16000002;
}
