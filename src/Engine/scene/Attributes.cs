namespace Engine;

/// <summary>Fills a field with the component or node at this path when its component is added.
/// A nullable field is optional.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ChildAttribute(string path) : Attribute
{
    public string Path { get; } = path;
}

/// <summary>Layouts and tables may call this method by its name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CallableAttribute : Attribute;

/// <summary>Components with a lower order are updated first; the default is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
