using System.Reflection;
using System.Runtime.CompilerServices;

namespace Qinglan;

/// <summary>A script's function that replaces a method of the game. Nearly every method has a slot for such a function, which build/Weave adds after
/// the game is compiled. While the function runs, the method does its own work again, so that the function can call it.</summary>
[NoHook]
sealed class Hook(MethodInfo method, LuaCallback script)
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance;

    static readonly HashSet<FieldInfo> used = [];

    readonly ParameterInfo[] parameters = method.GetParameters();
    readonly int thread = Environment.CurrentManagedThreadId;
    bool running;

    /// <summary>Replaces all methods of this name by the script's function; null restores the methods.</summary>
    public static void Set(Type type, string name, LuaCallback? script)
    {
        var methods = type.GetMethods(Own).Where(m => m.Name == name).ToArray();
        if (methods.Length == 0) throw new MissingMethodException($"{type.Name} has no method {name} of its own");
        foreach (var method in methods)
        {
            var slot = SlotOf(method) ?? throw new NotSupportedException($"{type.Name}.{name} cannot be replaced");
            slot.SetValue(null, script is null ? null : new Hook(method, script));
            used.Add(slot);
        }
    }

    /// <summary>Restores all replaced methods.</summary>
    public static void Clear()
    {
        foreach (var slot in used) slot.SetValue(null, null);
        used.Clear();
    }

    /// <summary>Every replaced method asks here whether to call the script's function. The answer is no on other threads than the script's, and while
    /// the function itself is running.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static bool Takes(Hook? hook) => hook is { running: false } && hook.thread == Environment.CurrentManagedThreadId;

    /// <summary>Calls the script's function, and writes its values for ref and out parameters into the arguments.</summary>
    public static object? Call(Hook hook, object? self, object?[] arguments) => hook.Call(self, arguments);

    static FieldInfo? SlotOf(MethodInfo method) => method.GetCustomAttribute<HookSlotAttribute>(inherit: false) is { } mark
        ? typeof(Hook).Assembly.GetType("Qinglan.HookSlots")?.GetField("s" + mark.Number, Own)
        : null;

    object? Call(object? self, object?[] arguments)
    {
        object?[] results;
        running = true;
        try
        {
            results = script.Run(method.IsStatic ? arguments : [self, .. arguments]);
        }
        finally
        {
            running = false;
        }
        int next = method.ReturnType == typeof(void) ? 0 : 1;
        for (int i = 0; i < arguments.Length; i++)
            if (parameters[i].ParameterType is { IsByRef: true } type && results.Length > next
                && ScriptValues.Fit(results[next++], type.GetElementType()!, out object? value)) arguments[i] = value;
        return Result(results);
    }

    /// <summary>Converts the function's result to the method's type. If the method has to return a routine and the script gives none, the result is a
    /// routine that ends at once.</summary>
    object? Result(object?[] results)
    {
        var type = method.ReturnType;
        if (type == typeof(void)) return null;
        if (results is [{ } first, ..] && ScriptValues.Fit(first, type, out object? value)) return value;
        if (type == typeof(IEnumerator)) return Array.Empty<object>().GetEnumerator();
        return type.IsValueType ? Activator.CreateInstance(type) : null;
    }
}
