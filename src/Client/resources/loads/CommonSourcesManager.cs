namespace Qinglan;

/// <summary>Hangs small shared things on characters: the shadow below them, the mark above their heads.</summary>
sealed class CommonSourcesManager
{
    const string Mark = "UI/Prefab/CommonUI/nameMark", Shadow = "Effect/Prefab/Monster/yinying";

    public static CommonSourcesManager GetInstance() => One<CommonSourcesManager>.Instance;

    /// <summary>The thing, if its template is loaded already; else null, and it comes as soon as that is.</summary>
    /// <param name="destroy">It goes with the map.</param>
    public Node? addCommonEffect(CommonSourcesPathType type, Vector3 position, Quaternion rotation, Vector3 scale, Node? parent,
        Action? done = null, string name = "", bool destroy = false)
    {
        Node? made = null;
        string path = type == CommonSourcesPathType.CommonSourcesPathType_NameMark ? Mark : Shadow;
        Add(path, position, rotation, scale, parent, name, destroy, node =>
        {
            made = node;
            done?.Invoke();
        });
        return made;
    }

    /// <summary>Adds an effect from the templates of the table.</summary>
    public void addCommonEffectT(CommonSourcesPathType type, Vector3 position, Quaternion rotation, Vector3 scale, Node? parent,
        Action<Node>? done = null) =>
        Add(CommonSourcesPathManager.GetInstance().getPath(type), position, rotation, scale, parent, "shadow", destroy: true, done);

    static void Add(string path, Vector3 position, Quaternion rotation, Vector3 scale, Node? parent, string name, bool destroy, Action<Node>? done) =>
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            // Whoever was to wear it may have gone while it was loading.
            if (template is null || parent is { Exists: false }) return;
            var node = BundleMemManager.Instance.instantiateObj(template, destroy);
            if (parent is not null) node.Attach(parent);
            if (name.Length > 0) node.Name = name;
            (node.LocalPosition, node.LocalRotation, node.LocalScale) = (position, rotation, scale);
            done?.Invoke(node);
        });
}
