namespace Showcase;

static class NodeSearch
{
    /// <summary>The nearest component of this type, on the node itself or on a node above it.</summary>
    public static T? Above<T>(this Node node) where T : Component => node.GetOrNull<T>() ?? node.Parent?.Above<T>();

    /// <summary>Whether the node is the title bar of a window. It takes clicks only to keep them from what lies behind.</summary>
    public static bool IsTitle(this Node node) => node.GetOrNull<Image>() is { Sprite: "title" };

    public static bool IsWithin(this Node node, Node outer) => ReferenceEquals(node, outer) || node.Parent?.IsWithin(outer) == true;
}
