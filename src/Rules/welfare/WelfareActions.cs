namespace Rules;

/// <summary>Numbers of the server's actions for the welfare window, which the client can request.</summary>
public static class WelfareActions
{
    public const uint Retrieve = 12140001;
}
