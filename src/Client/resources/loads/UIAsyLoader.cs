namespace Qinglan;

/// <summary>Brings the template of a window while the game goes on. There is one loader for a window at a time.</summary>
sealed class UIAsyLoader
{
    static readonly List<UIAsyLoader> loading = [];

    readonly string uiName, uiPath;
    Action<Template?>? completeEvent;

    UIAsyLoader(string uiName, string uiPath) => (this.uiName, this.uiPath) = (uiName, uiPath);

    /// <summary>The template has been asked for.</summary>
    public bool IsAddEvent { get; private set; }
    /// <summary>For the caller's own use.</summary>
    public object? param { get; set; }
    /// <summary>A template that came from elsewhere; <see cref="update"/> takes it.</summary>
    public Template? asset { get; set; }

    /// <summary>The loader that works for this window already, or else a new one.</summary>
    public static UIAsyLoader CreateLoader(string uiName, string uiPath)
    {
        if (loading.Find(l => l.uiName == uiName) is { } known) return known;
        var loader = new UIAsyLoader(uiName, uiPath);
        loading.Add(loader);
        return loader;
    }

    /// <param name="loadComplete">Gets the template, or null if there is none. Of several callers the last one gets it.</param>
    public void StartLoad(Action<Template?> loadComplete)
    {
        completeEvent = loadComplete;
        if (IsAddEvent) return;
        IsAddEvent = true;
        BundleMemManager.Instance.loadTemplate(uiPath, Complete);
    }

    public void StopLoad()
    {
        completeEvent = null;
        IsAddEvent = false;
        BundleMemManager.Instance.stopLoadTemplate(uiPath, Complete);
    }

    public void update()
    {
        if (!asset.Exists) return;
        BundleMemManager.Instance.stopLoadTemplate(uiPath, Complete);
        Complete(asset);
    }

    public static void LoaderComplete(UIAsyLoader? uil)
    {
        if (uil is not null) loading.Remove(uil);
    }

    /// <summary>The window is not wanted any more.</summary>
    public static void CloseLoader(string uiName) => CloseAllLoader(name => name == uiName);

    /// <param name="which">Chooses among the windows; all if it is left out.</param>
    public static void CloseAllLoader(Predicate<string>? which = null)
    {
        foreach (var loader in loading.FindAll(l => which is null || which(l.uiName)))
        {
            loader.StopLoad();
            LoaderComplete(loader);
        }
    }

    /// <summary>The loader is done before the caller hears of it, who may open the window anew.</summary>
    void Complete(Template? template)
    {
        LoaderComplete(this);
        completeEvent?.Invoke(template);
    }
}
