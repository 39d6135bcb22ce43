namespace Qinglan;

/// <summary>For layouts of scripts: asks before much is downloaded without Wi-Fi. A desktop does not need to ask.</summary>
sealed class CheckWIFI : Component
{
    public static bool isCheckingWIFI;

    public void WifiCloseTip()
    {
        isCheckingWIFI = true;
        Active = true;
    }

    /// <summary>For layouts of scripts: closes the question. No layout of the game uses this class.</summary>
    [Callable]
    public void Answer()
    {
        isCheckingWIFI = false;
        Active = false;
    }
}
