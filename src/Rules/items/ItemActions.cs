namespace Rules;

/// <summary>The numbered actions of items.</summary>
public static class ItemActions
{
    public const uint Use = 16000001, Choose = 16000002;
}
