using System.Reflection;

namespace Realm;

/// <summary>An attribute that marks the listeners of something. Those of a lower order are called first.</summary>
[AttributeUsage(AttributeTargets.Method)]
abstract class ListenerAttribute : Attribute
{
    public int Order { get; set; }
}

/// <summary>Finds the methods and types that the features have marked with attributes, so that no central list has to name them.</summary>
static class Marked
{
    static readonly Type[] types = typeof(Marked).Assembly.GetTypes();
    static readonly MethodInfo[] methods =
        [.. types.SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))];

    public static IEnumerable<(TMark Mark, Type Type)> Types<TMark>() where TMark : Attribute =>
        from type in types
        from mark in type.GetCustomAttributes<TMark>(inherit: false)
        select (mark, type);

    /// <summary>The static methods that are marked with this attribute.</summary>
    public static IEnumerable<(TMark Mark, MethodInfo Method)> Methods<TMark>() where TMark : Attribute =>
        from method in methods
        from mark in method.GetCustomAttributes<TMark>()
        orderby (mark as ListenerAttribute)?.Order
        select (mark, method);

    /// <summary>The static methods that are marked with this attribute, ready to be called. Throws if one of them has other parameters.</summary>
    public static TCall[] Methods<TMark, TCall>() where TMark : Attribute where TCall : Delegate =>
        [.. Methods<TMark>().Select(found => Bind<TCall>(found.Method))];

    public static TCall Bind<TCall>(MethodInfo method) where TCall : Delegate =>
        Delegate.CreateDelegate(typeof(TCall), method, throwOnBindFailure: false) as TCall
        ?? throw new InvalidOperationException($"{method.DeclaringType}.{method.Name} must be a {typeof(TCall)}");
}
