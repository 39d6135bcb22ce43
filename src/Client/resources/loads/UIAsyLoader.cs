namespace Qinglan;

/// <summary>Loads the template of a window in the background. Each window has only one loader at a time.</summary>
sealed class UIAsyLoader
{
    static readonly List<UIAsyLoader> loading = [];

    readonly string uiName, uiPath;
    Action<Template?>? completeEvent;

    UIAsyLoader(string uiName, string uiPath) => (this.uiName, this.uiPath) = (uiName, uiPath);

    /// <summary>True once the template has been requested.</summary>
    public bool IsAddEvent { get; private set; }
    /// <summary>For scripts: any value that the caller wants to keep with this loader.</summary>
    public object? param { get; set; }
    /// <summary>For scripts: a template that was loaded in another way. <see cref="update"/> then uses it and stops the loading.</summary>
    public Template? asset { get; set; }

    /// <summary>The loader that is already loading this window, or else a new one.</summary>
    public static UIAsyLoader CreateLoader(string uiName, string uiPath)
    {
        if (loading.Find(l => l.uiName == uiName) is { } known) return known;
        var loader = new UIAsyLoader(uiName, uiPath);
        loading.Add(loader);
        return loader;
    }

    /// <param name="loadComplete">Called with the template, or with null if there is none. If this loader is started several times, only the last
    /// callback is called.</param>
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

    /// <summary>Stops loading a window that is no longer wanted.</summary>
    public static void CloseLoader(string uiName) => CloseAllLoader(name => name == uiName);

    /// <param name="which">Chooses the windows whose loading is stopped; all windows if it is left out.</param>
    public static void CloseAllLoader(Predicate<string>? which = null)
    {
        foreach (var loader in loading.FindAll(l => which is null || which(l.uiName)))
        {
            loader.StopLoad();
            LoaderComplete(loader);
        }
    }

    /// <summary>The loader is removed before the callback is called, as the callback may load the same window again.</summary>
    void Complete(Template? template)
    {
        LoaderComplete(this);
        completeEvent?.Invoke(template);
    }
}
