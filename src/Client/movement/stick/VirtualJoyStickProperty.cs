namespace Qinglan;

/// <summary>Lets windows reach the stick on the screen.</summary>
sealed class VirtualJoyStickProperty : Component
{
    const string Template = "UI/Prefab/JoyStick/joystick";

    [Child("place")] Node place = null!;

    public static VirtualJoyStickProperty? sJoystickProperty;

    static VirtualJoyStickControll? Stick => sJoystickProperty.Exists ? sJoystickProperty.Node.GetOrNull<VirtualJoyStickControll>() : null;

    public override void Wake()
    {
        sJoystickProperty = this;
        One.AtEnd(static () => sJoystickProperty = null);
    }

    /// <summary>Hides the stick's inner node while the chat is long or a bonus is shown. Windows hide the outer node, so that neither undoes the
    /// other.</summary>
    public override void Update() => place.Active = MainView.mainView is not { Exists: true, ChatIsLong: true } && !LuaBonus.IsShown;

    /// <summary>Puts the stick among the windows unless it is there.</summary>
    public static void Create()
    {
        if (sJoystickProperty.Exists || UIManager.Instance.Camera2D is not { } windows) return;
        Pack.BuiltIn.Load<Template>(Template)?.Create(windows).Name = Path.GetFileName(Template);
    }

    public static void ShowJoyTouch(bool isVisible)
    {
        if (sJoystickProperty.Exists) sJoystickProperty.Active = isVisible;
    }

    public static void ResetJoyStickTouchPos() => Stick?.LetGo();
    public static bool IsJoyStickEnable() => Stick is { Enabled: true, Active: true };
}
