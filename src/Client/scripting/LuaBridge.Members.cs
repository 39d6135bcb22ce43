using System.Collections;
using System.Reflection;
using KeraLua;

namespace Qinglan;

// The functions by which scripts use the game's objects.
partial class LuaBridge
{
    readonly List<MethodInfo[]> methods = [];
    readonly Dictionary<(Type, string), int> methodIds = [];

    /// <summary>Reads a member of an object. The results are true and the value; for a method they are true, nil and the method's number.</summary>
    int Get(Lua lua)
    {
        object target = Read(lua, 1)!;
        lua.PushBoolean(true);
        if (IsCollection(target)) return 1 + Give(lua, Item(target, Read(lua, 2)));

        string name = lua.ToString(2);
        var (type, instance) = Aim(target);
        switch (ScriptClass.Of(type)[name])
        {
            case [FieldInfo field]: return 1 + Give(lua, field.GetValue(instance));
            case [PropertyInfo property]: return 1 + Give(lua, property.GetValue(instance));
            case [Type nested]: return 1 + Give(lua, nested);
            case [MethodInfo, ..] group:
                lua.PushNil();
                lua.PushInteger(IdOf(type, name, group));
                return 3;
            case [EventInfo, ..]: throw new NotSupportedException($"hear {name} with add_{name}(f) and stop with remove_{name}(f)");
            default: throw new NotSupportedException($"{name} cannot be read");
        }
    }

    int Set(Lua lua)
    {
        object target = Read(lua, 1)!;
        object? value = Read(lua, 3);
        if (IsCollection(target)) SetItem(target, Read(lua, 2), value);
        else
        {
            string name = lua.ToString(2);
            var (type, instance) = Aim(target);
            switch (ScriptClass.Of(type)[name])
            {
                case [FieldInfo field]: field.SetValue(instance, Fitted(value, field.FieldType)); break;
                case [PropertyInfo property]: property.SetValue(instance, Fitted(value, property.PropertyType)); break;
                default: throw new NotSupportedException($"{name} cannot be set");
            }
        }
        lua.PushBoolean(true);
        return 1;
    }

    /// <summary>Calls a method. The results are true, the method's result, and then the values of its ref and out parameters in their
    /// order.</summary>
    int Call(Lua lua)
    {
        var group = methods[(int)lua.ToInteger(1)];
        object?[] given = ReadFrom(lua, 2);
        int most = group.Max(Taken);
        if (most == 0 && group[0].Name == nameof(ClientRequest.ToBytes) && given is [ClientRequest request, _, ..])
        {
            Fill(request, given[1..]);
            given = [request];
        }
        foreach (var method in group)
        {
            if (!TakeTarget(method, given, out object? target, out object?[] rest)) continue;
            if (Prepared(method, rest, most) is not var (call, arguments)) continue;
            object? result = call.Invoke(target, arguments);
            lua.PushBoolean(true);
            int count = call.ReturnType == typeof(void) ? 1 : 1 + Give(lua, result);
            foreach (var parameter in call.GetParameters())
                if (parameter is { ParameterType.IsByRef: true, IsIn: false }) count += Give(lua, arguments[parameter.Position]);
            return count;
        }
        throw new ArgumentException(group[0].IsStatic || given is [{ } first, ..] && group[0].DeclaringType!.IsInstanceOfType(first)
            ? $"{group[0].Name} takes no such arguments"
            : $"call {group[0].Name} with a colon");
    }

    /// <summary>Separates the object before the colon from the arguments. A static method can also be called on its class or on an object of the
    /// class, unless its first parameter takes such an object.</summary>
    static bool TakeTarget(MethodInfo method, object?[] given, out object? target, out object?[] rest)
    {
        var type = method.DeclaringType!;
        (target, rest) = (null, given);
        if (!method.IsStatic)
        {
            if (given is not [{ } self, ..] || !type.IsInstanceOfType(self)) return false;
            (target, rest) = (self, given[1..]);
        }
        else if (given is [Type named, ..] ? type.IsAssignableFrom(named)
            : given is [{ } first, ..] && type.IsInstanceOfType(first)
                && !(method.GetParameters() is [var parameter, ..] && parameter.ParameterType != typeof(object)
                    && parameter.ParameterType.IsInstanceOfType(first)))
            rest = given[1..];
        return true;
    }

    /// <summary>Creates an object if the script calls a class, and calls the delegate if the script calls a delegate.</summary>
    int Make(Lua lua)
    {
        object?[] given = ReadFrom(lua, 2);
        lua.PushBoolean(true);
        switch (Read(lua, 1))
        {
            case Type type:
                if (type.IsValueType && given.Length == 0) return 1 + Give(lua, Activator.CreateInstance(type));
                foreach (var constructor in type.GetConstructors())
                    if (Fitted(constructor.GetParameters(), given) is { } arguments)
                        return 1 + Give(lua, constructor.Invoke(arguments));
                if (given.Length == 0 && type.IsSubclassOf(typeof(ClientRequest)) && type.GetConstructors() is [var first, ..])
                    return 1 + Give(lua, first.Invoke([.. first.GetParameters().Select(p => p.ParameterType == typeof(string) ? "" : null)]));
                throw new ArgumentException($"{type.Name} is not made from such arguments");
            case Delegate call:
                var taken = Fitted(call.Method.GetParameters(), given) ?? throw new ArgumentException("no such arguments");
                return 1 + Give(lua, call.DynamicInvoke(taken));
            case var other: throw new NotSupportedException($"{ScriptClass.NameOf(other)} cannot be called");
        }
    }

    /// <summary>Sets the values of a request. Scripts may create a request without its values and pass them to ToBytes later. The object stays the
    /// same, so that fields that were set in between are kept.</summary>
    static void Fill(ClientRequest request, object?[] values)
    {
        var type = request.GetType();
        var constructors = type.GetConstructors().Where(constructor => constructor.GetParameters().Length > 0).ToList();
        foreach (var constructor in constructors)
            if (Fitted(constructor.GetParameters(), WithFlags(values, constructor.GetParameters().Select(p => p.ParameterType))) is { } arguments)
            {
                constructor.Invoke(request, arguments);
                return;
            }
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
        if (constructors.Count > 0 || values.Length > fields.Length) throw new ArgumentException($"{type.Name} takes no such values");
        foreach (var (field, value) in fields.Zip(WithFlags(values, fields.Select(field => field.FieldType))))
            field.SetValue(request, Fitted(value, field.FieldType));
    }

    /// <summary>Converts numbers to bool where the request needs it, as scripts pass flags as numbers.</summary>
    static object?[] WithFlags(object?[] values, IEnumerable<Type> types) =>
        [.. values.Zip(types, (value, type) => type == typeof(bool) && value is long number ? number != 0 : value), .. values.Skip(types.Count())];

    int Items(Lua lua)
    {
        object? collection = Read(lua, 1);
        lua.PushBoolean(true);
        lua.NewTable();
        if (collection is IDictionary entries)
            foreach (DictionaryEntry entry in entries)
            {
                Push(lua, entry.Key);
                Push(lua, entry.Value);
                lua.RawSet(-3);
            }
        else if (collection is IEnumerable list)
        {
            long index = 0;
            foreach (object? item in list)
            {
                Push(lua, item);
                lua.RawSetInteger(-2, ++index);
            }
        }
        return 2;
    }

    int Replace(Lua lua)
    {
        if (Read(lua, 1) is not Type type || type.Assembly != typeof(LuaBridge).Assembly) throw new ArgumentException("a class of the game is needed");
        Hook.Set(type, lua.ToString(2), Read(lua, 3) as LuaCallback);
        lua.PushBoolean(true);
        return 1;
    }

    static (Type, object?) Aim(object target) => target is Type type ? (type, null) : (target.GetType(), target);

    static bool IsCollection(object target) => target is IDictionary or IList;

    /// <summary>Reads an entry of a list or dictionary. Lists begin at 0, as in the game; a missing entry is nil, as in a script's own
    /// tables.</summary>
    static object? Item(object collection, object? key) => collection switch
    {
        IDictionary entries => Key(entries, key) is { } fitted && entries.Contains(fitted) ? entries[fitted] : null,
        IList list when key is long index && (ulong)index < (ulong)list.Count => list[(int)index],
        _ => null,
    };

    /// <summary>Sets an entry of a list or dictionary. The index behind the last entry of a list appends the value; nil removes an entry from a
    /// dictionary.</summary>
    static void SetItem(object collection, object? key, object? value)
    {
        var types = collection.GetType().GetGenericArguments();
        if (collection is IDictionary entries)
        {
            object fitted = Key(entries, key) ?? throw new ArgumentException("no such key");
            if (value is null) entries.Remove(fitted);
            else entries[fitted] = Fitted(value, types[^1]);
            return;
        }
        var list = (IList)collection;
        object? item = Fitted(value, collection.GetType().GetElementType() ?? types[0]);
        if (key is not long index || (ulong)index > (ulong)list.Count) throw new ArgumentException("no such place in the list");
        if (index == list.Count) list.Add(item);
        else list[(int)index] = item;
    }

    static object? Key(IDictionary entries, object? key)
    {
        if (entries.GetType().GetGenericArguments() is not [var type, _]) return key;
        return ScriptValues.Fit(key, type, out object? fitted) ? fitted : null;
    }

    int IdOf(Type type, string name, MemberInfo[] group)
    {
        if (methodIds.TryGetValue((type, name), out int id)) return id;
        methods.Add([.. group.OfType<MethodInfo>()]);
        return methodIds[(type, name)] = methods.Count - 1;
    }

    /// <summary>Fits the arguments to a method; null if they don't fit. For a generic method the first argument is the type: node:Get(game.Label,
    /// "name").</summary>
    static (MethodInfo, object?[])? Prepared(MethodInfo method, object?[] given, int most)
    {
        // Some methods of this name may take more arguments than others. What exceeds all of them is dropped, as in calls between scripts.
        if (given.Length > most) given = given[..most];
        if (method.IsGenericMethodDefinition)
        {
            if (given is not [Type type, ..] || method.GetGenericArguments().Length != 1) return null;
            method = method.MakeGenericMethod(type);
            given = given[1..];
        }
        return Fitted(method.GetParameters(), given) is { } arguments ? (method, arguments) : null;
    }

    static int Taken(MethodInfo method) => method.GetParameters() is [.., var last] && TakesRest(last)
        ? int.MaxValue : method.GetParameters().Count(p => !p.IsOut) + (method.IsGenericMethodDefinition ? 1 : 0);

    static bool TakesRest(ParameterInfo parameter) => parameter.IsDefined(typeof(ParamArrayAttribute));

    /// <summary>Fits the arguments to the parameters; null if they don't fit. Scripts pass no argument for an out parameter.</summary>
    static object?[]? Fitted(ParameterInfo[] parameters, object?[] given)
    {
        int next = 0;
        var arguments = new object?[parameters.Length];
        foreach (var parameter in parameters)
        {
            ref object? argument = ref arguments[parameter.Position];
            var type = parameter.ParameterType is { IsByRef: true } reference ? reference.GetElementType()! : parameter.ParameterType;
            if (parameter.IsOut) argument = null;
            else if (TakesRest(parameter))
            {
                if (!FitRest(given[next..], type, out argument)) return null;
                next = given.Length;
            }
            else if (next < given.Length)
            {
                if (!ScriptValues.Fit(given[next++], type, out argument)) return null;
            }
            else if (parameter.HasDefaultValue) argument = parameter.DefaultValue;
            else return null;
        }
        return next == given.Length ? arguments : null;
    }

    /// <summary>Fits the arguments to a last parameter that takes any number of values. Scripts can pass them one by one or as one list.</summary>
    static bool FitRest(object?[] rest, Type type, out object? list) =>
        rest is [{ } whole] && ScriptValues.Fit(whole, type, out list) || ScriptValues.Fit(rest.ToList(), type, out list);

    static object? Fitted(object? value, Type type) => ScriptValues.Fit(value, type, out object? fitted)
        ? fitted
        : throw new ArgumentException($"a {type.Name} is needed");
}
