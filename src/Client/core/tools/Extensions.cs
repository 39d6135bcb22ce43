using System.Globalization;

namespace Qinglan;

static class Extensions
{
    /// <summary>The component at a path below the node, or null.</summary>
    public static T? F<T>(this Node? node, string path) where T : Component => node?.GetOrNull<T>(path);
    public static Node? F(this Node? node, string path) => node?.FindOrNull(path);

    public static int toInt32(this string text) => int.Parse(text, CultureInfo.InvariantCulture);
    public static int toInt32(this object value) => toInt32(value.ToString()!);
    public static uint toUInt32(this string text) => uint.Parse(text, CultureInfo.InvariantCulture);
}

static class ExtensionCompent
{
    /// <summary>The node's component of that kind, which is added if the node has none.</summary>
    public static T? AddComponent<T>(Node? node) where T : Component => node?.GetOrAdd<T>();
}

static class SpawnManager
{
    /// <summary>A copy of a node or a template; null for anything else.</summary>
    public static Node? Instantiate(object? original) => original switch
    {
        Node node => node.Clone(),
        Template template => template.Create(),
        _ => null,
    };
}
