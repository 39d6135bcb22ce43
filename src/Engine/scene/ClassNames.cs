/*
 * Turns names into component types and method calls by reflection. Load must run first, since the
 * type table is empty until then. Node.GetOrAdd creates components from the types found here, and
 * Node.Send reaches methods through Call.
 */
using System.Reflection;

namespace Engine;

/// <summary>What layouts and tables may reach by name: component classes of the game's assembly and methods
/// marked <see cref="CallableAttribute"/>, nothing else.</summary>
static class ClassNames
{
    static Dictionary<string, Type> components = [];
    static readonly Dictionary<(Type, string), MethodInfo?> methods = [];

    /// <summary>
    /// Keys leave out the namespace, so of two classes with the same name only the first from
    /// GetTypes can be reached.
    /// </summary>
    public static void Load(Assembly game) => components = game.GetTypes()
        .Where(t => !t.IsAbstract && !t.ContainsGenericParameters && t.IsSubclassOf(typeof(Component)))
        .GroupBy(t => t.Name).ToDictionary(g => g.Key, g => g.First());

    public static bool Has(string name) => components.ContainsKey(name);

    public static Type? Component(string name)
    {
        if (components.TryGetValue(name, out var type)) return type;
        Log.Missing($"no component class \"{name}\"");
        return null;
    }

    /// <summary>Calls a method of the component; false if the component has none of this name.</summary>
    public static bool Call(Component component, string name, object? argument)
    {
        if (Method(component.GetType(), name) is not { } method) return false;
        try
        {
            // A method without parameters drops the argument. One with two still gets a single
            // value, and the mismatch is logged below.
            method.Invoke(component, method.GetParameters().Length == 0 ? null : [argument]);
        }
        catch (TargetInvocationException e)
        {
            Log.Exception(e.InnerException ?? e);
        }
        catch (Exception e) when (e is ArgumentException or TargetParameterCountException)
        {
            Log.Exception(e);
        }
        // Also true when the method threw; it only says that a marked method was found.
        return true;
    }

    static MethodInfo? Method(Type type, string name)
    {
        if (methods.TryGetValue((type, name), out var method)) return method;
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // A miss is stored as null, so it is not searched for again. Among overloads the first
        // marked one wins.
        return methods[(type, name)] = type.GetMember(name, MemberTypes.Method, any).Cast<MethodInfo>()
            .FirstOrDefault(static m => m.IsDefined(typeof(CallableAttribute), true));
    }
}
