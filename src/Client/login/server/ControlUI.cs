namespace Qinglan;

/// <summary>Sits on the main camera of the login scene. Shows the choice of a server, or that the game is connecting.</summary>
sealed class ControlUI : Component
{
    public static ControlUI? Instance => Camera.Main?.Node.GetOrNull<ControlUI>();

    public Node? ServerSelectBtn, ServerMask, Connecting;

    public bool ControlConnectStatus { set => Global.SetActiveSafe(Connecting, value); }

    public void ShowChoice(bool shown)
    {
        Global.SetActiveSafe(ServerSelectBtn, shown);
        Global.SetActiveSafe(ServerMask, shown);
    }
}
