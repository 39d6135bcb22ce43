namespace Rules;

/// <summary>The numbered actions of the welfare window.</summary>
public static class WelfareActions
{
    public const uint Retrieve = 12140001;
}
