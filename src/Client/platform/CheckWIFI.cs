namespace Qinglan;

/// <summary>Asks before much is downloaded without Wi-Fi. A desktop does not need to ask.</summary>
sealed class CheckWIFI : Component
{
    public static bool isCheckingWIFI;

    public void WifiCloseTip()
    {
        isCheckingWIFI = true;
        Active = true;
    }

    /// <summary>Closes the question. Both of its buttons call this.</summary>
    [Callable]
    public void Answer()
    {
        isCheckingWIFI = false;
        Active = false;
    }
}
