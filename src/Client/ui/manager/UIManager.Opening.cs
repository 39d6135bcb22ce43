namespace Qinglan;

// Opening windows.
partial class UIManager
{
    /// <summary>Windows that open even while <see cref="canOpenWindow"/> is not set, and set it for the next window.</summary>
    static readonly HashSet<string> alwaysOpen = [Root, "ui_main_new", "ui_shortcut", "ui_miniMap"];
    static readonly HashSet<string> leavePermit = ["ui_wudaohui_lounge", "ui_drink"];

    /// <summary>Opens a window, but only while <see cref="canOpenWindow"/> is set. The windows in <see cref="alwaysOpen"/> need no permit.</summary>
    public void openWindow(string uiName)
    {
        bool always = alwaysOpen.Contains(uiName);
        if (!always && !canOpenWindow) return;
        openWindowUI(uiName, null);
        canOpenWindow = always || leavePermit.Contains(uiName);
    }

    /// <param name="isShowBlurEffect">Has no effect: the world fades behind a window if its registration says so.</param>
    public void openWindow(string uiName, bool isCloseAll, bool isShowBlurEffect = false) =>
        openWindow(uiName, isCloseAll, null, isShowBlurEffect);

    /// <param name="args">Is passed to the window's <see cref="UIBase.OnOpneUI"/>.</param>
    public void openWindow(string uiName, bool isCloseAll, object? args, bool isShowBlurEffect = false)
    {
        if (isCloseAll) closeAllUI(false, false);
        openWindowUI(uiName, args);
    }

    /// <summary>Closes all windows, and lets <paramref name="open"/> open the next.</summary>
    public void OpenAlone(Action open)
    {
        closeAllUI(false, false);
        canOpenWindow = true;
        open();
    }

    public void OpenUIView(string uiName, bool closeAllUi, Action? action)
    {
        if (uiName.Length == 0) return;
        openWindow(uiName, closeAllUi);
        action?.Invoke();
    }

    /// <summary>
    /// Opens a window without stalling the frame, but only while <see cref="canOpenWindow"/> is set. If the window exists already, it is not opened
    /// again, but the permit is used up. The window comes without its view, which <paramref name="complete"/> has to add; the overload with a view
    /// class does that itself.
    /// </summary>
    public void openWindowAsy(string uiName, Action? complete, bool isCloseAll, bool isShowBlurEffect)
    {
        if (!canOpenWindow) return;
        if (isCloseAll) closeAllUI(false, false);
        if (!isWindowOpen(uiName) && RowOf(uiName) is { } source)
            UIAsyLoader.CreateLoader(uiName, source.loadPath!).StartLoad(template =>
            {
                if (template is null || isWindowOpen(uiName)) return;
                Make(source, template);
                Opened(uiName);
                complete?.Invoke();
            });
        canOpenWindow = alwaysOpen.Contains(uiName) || uiName == "ui_common_notice";
    }

    /// <summary>Opens a window without stalling the frame, and runs it with a view of this class.</summary>
    /// <param name="complete">Gets the view once it is open.</param>
    public void openWindowAsy<TView>(string uiName, bool isCloseAll = false, object? args = null, Action<TView>? complete = null)
        where TView : Component => openWindowAsy(uiName, () =>
        {
            if (getUIFromMemory(uiName) is not { } window) return;
            var view = window.GetOrAdd<TView>();
            Start(view as UIBase, args);
            complete?.Invoke(view);
        }, isCloseAll, true);

    /// <summary>Opens a window even while <see cref="canOpenWindow"/> is not set, or shows it again if it is hidden.</summary>
    public void openWindowUI(string uiName, object? args)
    {
        if (uiName == PayView.Window && PayView.IsReplacedByChannel()) return;
        if (getUIFromMemory(uiName) is { } kept)
        {
            if (kept.Active) return;
            kept.Active = true;
            Opened(uiName);
            BaseOpen(kept, args);
        }
        else loadUiResource(uiName, args);
    }

    /// <summary>Creates a window with its view.</summary>
    public void loadUiResource(string uiName, object? args)
    {
        if (RowOf(uiName) is not { } source || BundleMemManager.Instance.getTemplateByName(source.loadPath!) is not { } template) return;
        UIAsyLoader.CloseLoader(uiName);
        var window = Make(source, template);
        if (!string.IsNullOrEmpty(source.viewClass)) window.GetOrAdd(source.viewClass);
        Opened(uiName);
        Start(window.GetOrNull<UIBase>(), args);
    }

    public static void BaseOpen(Node window, object? args) => window.GetOrNull<UIBase>()?.OnOpneUI(args);

    static void Start(UIBase? view, object? args)
    {
        view?.Load(closeTouchStick: true);
        view?.OnOpneUI(args);
    }

    UiSourceVo? RowOf(string uiName)
    {
        if (getSourceVo(uiName) is { loadPath.Length: > 0 } source) return source;
        // Before the registry is loaded no window can be found, so nothing is reported.
        if (Sources.Count > 0) Log.Missing($"no window \"{uiName}\" is registered");
        return null;
    }

    Node Make(UiSourceVo source, Template template)
    {
        var window = template.Create(ParentOf(source));
        window.Name = source.name!;
        Place(window, source);
        if (source.needsAnswer) window.GetOrAdd<RestsAtFirst>();
        return windows[source.name!] = window;
    }

    /// <summary>Places a window where the registry says. Without a place in the registry, it stays where its layout has put it. The root fits itself
    /// to the screen.</summary>
    static void Place(Node window, UiSourceVo source)
    {
        if (window.GetOrNull<UiRoot>() is not null) return;
        if (source.localPosition != default) window.LocalPosition = source.localPosition;
        if (source.localRotation != default) window.WorldAngles = source.localRotation;
        window.LocalScale = source.localScale;
    }

    void Opened(string uiName)
    {
        _openWindowName.Remove(uiName);
        _openWindowName.Add(uiName);
        OpenedOnTheWay.Add(uiName);
        // A question does not wait until a wedding is over: it may say that the connection is lost.
        if (!allUIStatus && getSourceVo(uiName) is { needsAnswer: true }) OpenOrHideAllUI(true);
        PlaySound(uiName);
        UpdateOpenTipsType(uiName, closing: false);
        ShowAround();
    }
}
