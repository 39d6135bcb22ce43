using System.Linq.Expressions;

namespace Qinglan;

/// <summary>A function of a script that the game can call.</summary>
[NoHook]
sealed class LuaCallback(LuaMachine machine, int function)
{
    readonly Dictionary<Type, Delegate> handlers = [];

    ~LuaCallback() => machine.Release(function);

    public int Function => function;

    /// <summary>Gives the function as a delegate of this type. It is always the same delegate, so that it can be removed from an event.</summary>
    public Delegate As(Type type) => handlers.TryGetValue(type, out var handler) ? handler : handlers[type] = Handler(type);

    Delegate Handler(Type type)
    {
        var signature = type.GetMethod("Invoke")!;
        var parameters = Array.ConvertAll(signature.GetParameters(), p => Expression.Parameter(p.ParameterType));
        Expression call = Expression.Call(Expression.Constant(this), nameof(Invoke), null,
            Expression.NewArrayInit(typeof(object), parameters.Select(p => Expression.Convert(p, typeof(object)))),
            Expression.Constant(signature.ReturnType));
        if (signature.ReturnType != typeof(void)) call = Expression.Convert(call, signature.ReturnType);
        return Expression.Lambda(type, call, parameters).Compile();
    }

    public void Call(params object?[] arguments) => Invoke(arguments, typeof(void));

    public object? Invoke(object?[] arguments, Type result)
    {
        if (Run(arguments) is [var value, ..] && ScriptValues.Fit(value, result, out object? fitted)) return fitted;
        return result.IsValueType && result != typeof(void) ? Activator.CreateInstance(result) : null;
    }

    /// <summary>Calls the function and returns all its results. A fault in the script is logged and does not reach the caller.</summary>
    public object?[] Run(object?[] arguments)
    {
        try
        {
            return machine.Call(function, arguments);
        }
        catch (Exception e) when (e is ScriptException or NotSupportedException)
        {
            Log.Error(e.Message);
            return [];
        }
    }
}
