namespace Qinglan;

/// <summary>
/// The tabs of a window, each with its page and its red dot. If the feature of a tab is not open yet, a tap only shows a message with the level that
/// opens it.
/// <code>Table1 tab "强化" use=tab_dot</code>
/// </summary>
sealed class TabPages<TKey> where TKey : notnull
{
    sealed record Tab(Toggle Toggle, Node? Page, int Function);

    readonly Dictionary<TKey, Tab> tabs = [];

    /// <summary>Raised after a tab has been chosen, by a tap or by <see cref="Select"/>.</summary>
    public event Action<TKey>? Selected;

    /// <summary>The key of the chosen tab; the default value until a tab is chosen.</summary>
    public TKey? Current { get; private set; }

    /// <param name="page">Shown while the tab is chosen; several tabs may share one.</param>
    /// <param name="function">The feature that must be open; 0 for none.</param>
    /// <param name="tapped">False if the tab has a click handler of its own.</param>
    public void Add(TKey key, Node tab, Node? page = null, int function = 0, bool tapped = true)
    {
        var toggle = tab.Get<Toggle>();
        // The toggle itself would switch on at every tap, even if the tab's feature is not open yet.
        toggle.Enabled = false;
        tabs.Add(key, new(toggle, page, function));
        if (tapped) tab.Events.Click += _ => Tap(key);
    }

    /// <summary>Chooses a tab whether its feature is open or not.</summary>
    public void Select(TKey key)
    {
        if (!tabs.TryGetValue(key, out var chosen)) return;
        Current = key;
        // The old page is hidden first, as both pages may use the same mediator.
        foreach (var tab in tabs.Values)
        {
            tab.Toggle.On = ReferenceEquals(tab, chosen);
            if (!ReferenceEquals(tab.Page, chosen.Page)) Global.SetActiveSafe(tab.Page, false);
        }
        Global.SetActiveSafe(chosen.Page, true);
        Selected?.Invoke(key);
    }

    public void SetDot(TKey key, bool shown) => tabs[key].Toggle.Node.Find("notify").Active = shown;

    void Tap(TKey key)
    {
        var tab = tabs[key];
        if (tab.Toggle.On) return;
        if (tab.Function == 0 || FastOpenManager.Instance.CheckFunctionIsOpen(tab.Function, true)) Select(key);
    }
}
