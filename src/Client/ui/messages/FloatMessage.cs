namespace Qinglan;

/// <summary>Short texts that rise over the screen and fade. Only logs them for now.</summary>
sealed partial class FloatMessage
{
    public static FloatMessage GetInstance() => One<FloatMessage>.Instance;

    /// <param name="isError">Shown as something that went wrong.</param>
    /// <param name="isTopTop">Above everything else.</param>
    public void PlayNewFloatMessage(string msg, bool isError, Node? parent, bool isTopTop) => Log.Info(msg);
}
