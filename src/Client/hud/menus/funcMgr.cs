namespace Qinglan;

/// <summary>A button that rises into view and takes turns with the menu beside it, for layouts that have one.</summary>
sealed class funcMgr : Component
{
    const float RiseSeconds = 0.3f;

    public static bool isOpen;
    public float time;

    [Child("active")] Node hint = null!;

    Node menu = null!;

    public override void Wake() => menu = Node.Parent!.Find("menu");
    public override void Start() => Open();

    public void Open()
    {
        isOpen = true;
        Tween.Move(Node, RiseSeconds, new(0, -70, 0), new(0, 45, 0));
        SetMenuStatus(false);
    }

    public void SetMenuStatus(bool open) => (menu.Active, hint.Active) = (open, !open);
    [Callable] public void CallClose() => SetMenuStatus(true);
    public void ResetTime() => time = 0;
    public bool IsOpen() => isOpen;

    // Layouts and Lua scripts may call these methods by their names.
    [Callable] public void Close() { }
    [Callable] public void OnOpenFunc() { }
}

/// <summary>The button for the settings in a menu of <see cref="funcMgr"/>.</summary>
sealed class BtnMainSetting : Component
{
    [Callable] public void OnClickFinish() => Node.Parent?.GetOrNull<funcMgr>()?.ResetTime();
}
