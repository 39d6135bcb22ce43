using System.Globalization;
using System.Reflection;

namespace Qinglan;

static class ToolFunc
{
    public static void SetLayerRecursively(Node? node, int layer) => node?.SetLayer(layer);

    /// <summary>Copies a component to another node, together with its public fields.</summary>
    public static Component? CopyComponent(Component component, Node target)
    {
        if (target.GetOrAdd(component.GetType().Name) is not { } copy) return null;
        foreach (var field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            field.SetValue(copy, field.GetValue(component));
        return copy;
    }

    /// <summary>Seconds that have passed since a moment, without the whole hours.</summary>
    public static int getDeltaSecond(DateTime last)
    {
        var passed = Time.Utc - last.ToUniversalTime();
        return passed.Minutes * 60 + passed.Seconds;
    }

    public static DateTime GetDateTime(uint seconds) => Global.FromUnixTimeStamp(seconds.ToString(CultureInfo.InvariantCulture));

    /// <summary>The part of a path that follows its last slash.</summary>
    public static string TrimPath(string path) => path[(path.LastIndexOf('/') + 1)..];
}
