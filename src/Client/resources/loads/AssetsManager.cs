namespace Qinglan;

/// <summary>Loads and copies templates in one step.</summary>
[NoHook]
static partial class AssetsManager
{
    /// <summary>A copy of a node, or an empty node if there is nothing to copy.</summary>
    public static Node InstantiateObject(Node? temp, Vector3 pos = default, Quaternion? rotate = null) =>
        Placed(temp.Exists ? temp.Clone() : new Node(""), pos, rotate);

    public static Node InstantiateObject(Template? temp, Vector3 pos = default, Quaternion? rotate = null) =>
        BundleMemManager.Instance.instantiateObj(temp, pos, rotate ?? Quaternion.Identity, false);

    /// <summary>A copy of a template. Null if the template is missing and has no substitute.</summary>
    public static Node? LoadTemplate(string name, Vector3 pos = default, Quaternion? rotate = null) => Load(name, pos, rotate, false);

    /// <summary>A copy of a template, which is destroyed when the map changes. Null if the template is missing and has no substitute.</summary>
    public static Node? LoadMesh(string name, Vector3 pos = default, Quaternion? rotate = null) => Load(name, pos, rotate, true);

    /// <summary>Calls back with a copy of a template. Nothing happens if the template is missing and has no substitute.</summary>
    public static void loadTemplateThenProcess(string name, Action<Node>? loadFunc)
    {
        if (LoadTemplate(name) is { } copy) loadFunc?.Invoke(copy);
    }

    public static Node? LoadResource(string path, Vector3 pos = default, Quaternion? rotate = null) => Load(path, pos, rotate, false);

    /// <summary>The name of a currency, as players read it.</summary>
    public static string GetAssetChineseNameByType(int typeIndex) => LanguageManager.GetText("resource_" + typeIndex);

    static Node? Load(string path, Vector3 pos, Quaternion? rotate, bool withMap) =>
        BundleMemManager.Instance.getTemplateByName(path) is { } template
            ? BundleMemManager.Instance.instantiateObj(template, pos, rotate ?? Quaternion.Identity, withMap)
            : null;

    static Node Placed(Node node, Vector3 pos, Quaternion? rotate)
    {
        if (pos != default) node.LocalPosition = pos;
        if (rotate is { } turned) node.LocalRotation = turned;
        return node;
    }
}
