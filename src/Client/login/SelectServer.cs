namespace Qinglan;

/// <summary>The panel from which the player enters a server, to be written.</summary>
sealed partial class SelectServer : Component
{
    public static SelectServer? instance;

    public override void Wake()
    {
        instance = this;
        One.AtEnd(static () => instance = null);
    }

    public override void OnDestroy()
    {
        if (ReferenceEquals(instance, this)) instance = null;
    }

    public void Login() => MainLogic.sMainLogic?.ConnectLoginServer();

    /// <summary>Shows that the player may try again.</summary>
    public void LoginBusy() { }
}
