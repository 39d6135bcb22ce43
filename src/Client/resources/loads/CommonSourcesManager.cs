namespace Qinglan;

/// <summary>Adds the shadow below characters. Scripts can also add other things that characters share, such as the mark above their heads.</summary>
sealed class CommonSourcesManager
{
    const string Mark = "UI/Prefab/CommonUI/nameMark", Shadow = "Effect/Prefab/Monster/yinying";

    public static CommonSourcesManager GetInstance() => One<CommonSourcesManager>.Instance;

    /// <summary>Adds a shadow or a mark. Returns its node if the template is already in memory; else returns null, and the node is added once the
    /// template is loaded.</summary>
    /// <param name="destroy">True if the new node must be destroyed when the map changes.</param>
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

    /// <summary>Adds an effect whose template is named in the table of shared templates.</summary>
    public void addCommonEffectT(CommonSourcesPathType type, Vector3 position, Quaternion rotation, Vector3 scale, Node? parent,
        Action<Node>? done = null) =>
        Add(CommonSourcesPathManager.GetInstance().getPath(type), position, rotation, scale, parent, "shadow", destroy: true, done);

    static void Add(string path, Vector3 position, Quaternion rotation, Vector3 scale, Node? parent, string name, bool destroy, Action<Node>? done) =>
        BundleMemManager.Instance.loadTemplate(path, template =>
        {
            // The character may have disappeared while the template was loading.
            if (template is null || parent is { Exists: false }) return;
            var node = BundleMemManager.Instance.instantiateObj(template, destroy);
            if (parent is not null) node.Attach(parent);
            if (name.Length > 0) node.Name = name;
            (node.LocalPosition, node.LocalRotation, node.LocalScale) = (position, rotation, scale);
            done?.Invoke(node);
        });
}
