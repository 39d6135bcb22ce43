namespace Qinglan;

/// <summary>The window with the chosen server and the mark of the agreement, to be written.</summary>
static partial class AskServerData
{
    /// <summary>Nobody comes this far without having accepted the agreement.</summary>
    public static bool GetIfAgree() => true;
}
