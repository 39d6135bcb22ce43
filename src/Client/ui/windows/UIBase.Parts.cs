namespace Qinglan;

// The parts of a window.
partial class UIBase
{
    /// <summary>Makes a node of the window a part of this class, and loads it. A node that is one already gives the same
    /// part again.</summary>
    public T? RegistUIBase<T>(Node? trans, object? args = null) where T : UIBase
    {
        if (!trans.Exists)
        {
            Log.Error($"获取控件为空，请检查: {Node.Name}, {typeof(T).Name}");
            return null;
        }
        if (trans.GetOrNull<T>() is { } bound && childUIs.ContainsValue(bound)) return bound;
        var part = trans.GetOrAdd<T>();
        AddChildUI(part);
        part.Load(closeTouchStick: false, args);
        return part;
    }

    public void AddChildUI<T>(T child) where T : UIBase
    {
        childUIs[typeof(T)] = child;
        child._parent = this;
    }

    public T? GetUIBase<T>() where T : UIBase => childUIs.GetValueOrDefault(typeof(T)) as T;
    public T? GetParentUI<T>() where T : UIBase => _parent as T;
}
