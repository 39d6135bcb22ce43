using System.Reflection;

namespace Qinglan;

/// <summary>Helpers with which scripts handle nodes.</summary>
static partial class ObjectUtils
{
    const string WindowFolder = "Prefabs/UI/";
    static readonly DateTime DateTime2010 = new(2010, 1, 1, 8, 0, 0, DateTimeKind.Local);

    public static HitBox AddBoxCollider(Node node, Vector3 center, Vector3 size, bool trigger)
    {
        var box = node.GetOrAdd<HitBox>();
        (box.Center, box.Size, box.Trigger) = (center, size, trigger);
        return box;
    }

    /// <summary>Makes a node the child of another. The child's local placement is kept if asked for, else reset.</summary>
    public static void AddChild(Node? parent, Node? child, bool keep)
    {
        if (!parent.Exists || !child.Exists) return;
        var (place, rotation, scale) = (child.LocalPosition, child.LocalRotation, child.LocalScale);
        child.Attach(parent);
        if (keep) (child.LocalPosition, child.LocalRotation, child.LocalScale) = (place, rotation, scale);
        child.Layer = parent.Layer;
    }

    public static Node? AddTemplate(Node? parent, Template? template, bool keep)
    {
        var copy = template?.Create();
        AddChild(parent, copy, keep);
        return copy;
    }

    public static Node? Clone(Node? parent, Node? node) => parent.Exists && node.Exists ? node.Clone(parent) : null;

    public static bool ComponentIsEnabled(Component? component) => component is { Enabled: true } && component.Node.ActiveInTree;

    /// <summary>The node's component of that kind, or null.</summary>
    public static T? AS<T>(Node? node) where T : Component => node?.GetOrNull<T>();

    /// <summary>Copies the members with these names from one component to another of the same class.</summary>
    public static Component CopyComponent(Component source, Component target, List<string> names)
    {
        foreach (var member in names.SelectMany(name => source.GetType().GetMember(name, BindingFlags.Instance | BindingFlags.Public)))
            if (member is FieldInfo field) field.SetValue(target, field.GetValue(source));
            else if (member is PropertyInfo { CanWrite: true } property) property.SetValue(target, property.GetValue(source));
        return target;
    }

    public static void DestoryAllChild(Node? node) => node?.DestroyChildren();

    public static void EnableCollider(Node node, bool on)
    {
        foreach (var area in node.All<HitArea>(inactive: true)) area.Enabled = on;
    }

    /// <summary>Finds a node by its name below the root, where direct children come first. Without a root the whole scene is searched.</summary>
    public static Node? FindObjectByName(Node? root, string name)
    {
        if (root is null) return Scenes.Search(name);
        foreach (var child in root.Children)
            if (child.Name == name) return child;
        foreach (var child in root.Children)
            if (FindObjectByName(child, name) is { } found) return found;
        return null;
    }

    /// <summary>Moves a node and everything below it to a layer, except children on layer 1 and what is below them.</summary>
    public static void ReplaceLayerInChildren(Node? node, int layer)
    {
        if (node is null) return;
        node.Layer = layer;
        foreach (var child in node.Children)
            if (child.Layer != 1) ReplaceLayerInChildren(child, layer);
    }

    public static void ResetLayer(Node node, string layer)
    {
        node.SetLayer(Layers.Of(layer));
        node.LocalPosition = new(0, 0, -190);
    }

    /// <summary>For each child, the first component of this class in the child's tree, or null.</summary>
    public static List<T?> GetComponentList<T>(Node node) where T : Component =>
        [.. node.Children.Select(child => child.All<T>(inactive: true).FirstOrDefault())];

    public static Node? HitTest(Vector2 screen, int layers) =>
        Camera.Main is { } camera && Physics.Cast(camera.RayAt(screen), out var hit, layers, float.MaxValue) ? hit.Area.Node : null;

    /// <summary>The point of the ground at x and z. Where there is no ground, the point has the given height.</summary>
    public static Vector3 GetGroundPosition2(float x, float z, float y) =>
        Global.GetPointInMap(x, z, out var point) ? point : new(x, y, z);

    /// <summary>Milliseconds since 2010, cut off to 32 bits.</summary>
    public static int GetTimer() => unchecked((int)(long)(Time.Utc - DateTime2010.ToUniversalTime()).TotalMilliseconds);

    public static string ConvertToMarkupColor(uint color) => $"{color & 0xffffff:x6}";

    public static Template? UIResources(string name) => Pack.BuiltIn.Load<Template>(WindowFolder + name);
    public static Atlas? LoadAtlas(string path) => Pack.BuiltIn.Load<Atlas>(path);
    public static T? NEW<T>(string name) where T : Component => UIResources(name)?.Create().GetOrNull<T>();

    /// <summary>Dresses a skeleton in the meshes of several parts, which are destroyed.</summary>
    public static Node MergeRoleObject(string skeletonName, Node skeleton, List<Node> parts)
    {
        MeshHelper.MergeMeshes(skeletonName, skeleton, parts);
        return skeleton;
    }
}
