namespace Qinglan;

/// <summary>Makes and removes players and the cameras that follow them, to be written.</summary>
sealed partial class PlayerManager
{
    public static PlayerManager Instance => One<PlayerManager>.Instance;

    public static Camera[] uiCamera = [];

    public void CreateJoystick() { }
    public void destroyPlayerOther() { }

    /// <summary>Makes those who appeared while a map was loading.</summary>
    public void CreateOthersByLoginData() { }
}
