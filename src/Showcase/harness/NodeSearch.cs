namespace Showcase;

static class NodeSearch
{
    /// <summary>The nearest component of this kind, on the node or above it.</summary>
    public static T? Above<T>(this Node node) where T : Component => node.GetOrNull<T>() ?? node.Parent?.Above<T>();

    /// <summary>The name of a window: it takes clicks, so that nothing behind it does, and they do nothing.</summary>
    public static bool IsTitle(this Node node) => node.GetOrNull<Image>() is { Sprite: "title" };

    public static bool IsWithin(this Node node, Node outer) => ReferenceEquals(node, outer) || node.Parent?.IsWithin(outer) == true;
}
