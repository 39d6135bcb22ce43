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
            object? target = link.Field.FieldType == typeof(Node)
                ? component.Node.FindOrNull(link.Path)
                : component.Node.FindOrNull(link.Path)?.Components.Find(link.Field.FieldType.IsInstanceOfType);
            if (target is null && !link.Optional) target = StandIn(component.Node, link);
            link.Field.SetValue(component, target);
        }
    }

    /// <summary>Sets a field or property from its text in a layout; false if there is none or the text does not fit.</summary>
    public static bool Set(Component component, string member, string text)
    {
        var type = component.GetType();
        MemberInfo? found = (MemberInfo?)type.GetField(member, Any) ?? type.GetProperty(member, Any);
        if (found is null || !TryParse(text, TypeOf(found), out object? value)) return false;
        if (found is FieldInfo field) field.SetValue(component, value);
        else ((PropertyInfo)found).SetValue(component, value);
        return true;
    }

    static Type TypeOf(MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    static bool TryParse(string text, Type type, out object? value)
    {
        value = null;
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
