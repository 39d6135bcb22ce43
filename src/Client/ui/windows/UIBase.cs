namespace Qinglan;

/// <summary>
/// Runs a window, or a part of one that has a life of its own: a page, a panel. The window manager makes the window, calls <see cref="OnLoadUI"/>
/// once and <see cref="OnOpneUI"/> at every opening. The manager never calls <see cref="OnCloseUI"/>: a window that has something to end there must
/// call it itself.
/// </summary>
partial class UIBase : HelperView
{
    bool loaded;

    /// <summary>Whether <see cref="OnCloseUI"/> shows the joystick again.</summary>
    public bool _closeTouchStick;

    /// <summary>With false, a click is ignored if it is raised while another click is being handled.</summary>
    public bool allowMultiTouch = true;

    /// <summary>The parts of this window, one of each class.</summary>
    public readonly Dictionary<Type, UIBase> childUIs = [];
    public UIBase? _parent;

    public virtual void OnLoadUI(bool closeTouchStick, object? args)
    {
        loaded = true;
        _closeTouchStick = closeTouchStick;
    }

    public virtual void OnOpneUI(object? args)
    {
        foreach (var part in childUIs.Values.ToArray()) part.OnOpneUI(args);
    }

    public virtual void OnCloseUI()
    {
        if (_closeTouchStick) VirtualJoyStickProperty.ShowJoyTouch(true);
        foreach (var part in childUIs.Values.ToArray()) part.OnCloseUI();
    }

    public virtual void OnFreeUI()
    {
        foreach (var part in childUIs.Values.ToArray()) part.OnFreeUI();
        childUIs.Clear();
    }

    /// <summary>Loads the view, unless it was loaded already.</summary>
    internal void Load(bool closeTouchStick, object? args = null)
    {
        if (!loaded) OnLoadUI(closeTouchStick, args);
    }
}
