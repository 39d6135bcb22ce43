using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>Fills a component's fields: those marked <see cref="ChildAttribute"/>, and values written in a layout.</summary>
static class Wiring
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Dictionary<Type, Link[]> links = [];

    sealed record Link(FieldInfo Field, string Path, bool Optional);

    public static void Connect(Component component)
    {
        foreach (var link in LinksOf(component.GetType()))
        {
            object? target = Part(component.Node.FindOrNull(link.Path), link.Field.FieldType);
            if (target is null && !link.Optional) target = StandIn(component.Node, link);
            link.Field.SetValue(component, target);
        }
    }

    /// <summary>Sets a field or property from its text in a layout; false if there is none or the text does not fit. The text
    /// for a sound, a node or a component is the path to it; ".." leads to the parent.</summary>
    public static bool Set(Component component, string member, string text)
    {
        // The most derived class first: a game's member may hide one of the engine with the same name.
        for (var type = component.GetType(); type is not null; type = type.BaseType)
        {
            if (type.GetField(member, Any | BindingFlags.DeclaredOnly) is { } field)
            {
                if (!TryParse(component.Node, text, field.FieldType, out object? value)) return false;
                field.SetValue(component, value);
                return true;
            }
            if (type.GetProperty(member, Any | BindingFlags.DeclaredOnly) is { CanWrite: true } property)
            {
                if (!TryParse(component.Node, text, property.PropertyType, out object? value)) return false;
                property.SetValue(component, value);
                return true;
            }
        }
        return false;
    }

    static object? Part(Node? node, Type type)
    {
        if (type == typeof(Node)) return node;
        // PERF: this runs for many fields of each new component, and a lambda would allocate for what it captures.
        foreach (var component in node?.Components ?? [])
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }

    static Node? Follow(Node from, string path) =>
        path.Split('/').Aggregate((Node?)from, static (node, step) => step == ".." ? node?.Parent : node?.FindOrNull(step));

    static bool TryParse(Node owner, string text, Type type, out object? value)
    {
        value = null;
        if (type == typeof(Node) || type.IsAssignableTo(typeof(Component))) return (value = Part(Follow(owner, text), type)) is not null;
        if (type == typeof(SoundClip)) return (value = Pack.Find<SoundClip>(text)) is not null;
        try
        {
            value = type switch
            {
                _ when type == typeof(string) => text,
                _ when type == typeof(bool) => text is "1" or "true" or "",
                _ when type.IsEnum => Enum.Parse(type, text, ignoreCase: true),
                _ when type == typeof(Color) => Color.Hex(text),
                _ when type == typeof(Vector2) => new Vector2(Numbers(text)),
                _ when type == typeof(Vector3) => new Vector3(Numbers(text)),
                _ => Convert.ChangeType(text, type, CultureInfo.InvariantCulture),
            };
            return true;
        }
        catch (Exception e) when (e is FormatException or ArgumentException or OverflowException or InvalidCastException)
        {
            return false;
        }
    }

    static float[] Numbers(string text) =>
        [.. text.Split(',').Select(n => float.Parse(n, CultureInfo.InvariantCulture))];

    static Link[] LinksOf(Type type)
    {
        if (links.TryGetValue(type, out var known)) return known;
        var nullability = new NullabilityInfoContext();
        var found = new List<Link>();
        for (var t = type; t is not null && t != typeof(Component); t = t.BaseType)
            foreach (var field in t.GetFields(Any | BindingFlags.DeclaredOnly))
                if (field.GetCustomAttribute<ChildAttribute>() is { } child)
                    found.Add(new(field, child.Path, nullability.Create(field).ReadState == NullabilityState.Nullable));
        return links[type] = [.. found];
    }

    static object StandIn(Node node, Link link) => link.Field.FieldType == typeof(Node)
        ? node.Find(link.Path)
        : getMissing.MakeGenericMethod(link.Field.FieldType).Invoke(node, [link.Path])!;

    static readonly MethodInfo getMissing = typeof(Node).GetMethod(nameof(Node.Get))!;
}
