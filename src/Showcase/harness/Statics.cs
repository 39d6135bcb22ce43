using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Showcase;

/// <summary>Resets the static fields of the client and the realm to their values at the program's start, including the contents of collections, so
/// that no test depends on an earlier one.</summary>
static class Statics
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;

    static readonly Assembly game = typeof(MainLogic).Assembly;
    static readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    static readonly List<Action> restores = [];

    /// <summary>Remembers the values at the start. So the first <see cref="Restore"/> must come before the game has done anything.</summary>
    static Statics()
    {
        foreach (var type in game.GetTypes().Concat(typeof(Realm.Server).Assembly.GetTypes()))
            for (var t = type; t is not null && (t == type || t.IsConstructedGenericType); t = t.BaseType)
                if (!t.ContainsGenericParameters && seen.Add(t)) RememberStatics(t);
    }

    public static void Restore()
    {
        One.ForgetAll();
        foreach (var restore in restores) restore();
    }

    static void RememberStatics(Type type)
    {
        RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        foreach (var field in type.GetFields(Own | BindingFlags.Static))
        {
            if (field.IsLiteral || field.FieldType.IsPointer) continue;
            object? value = field.GetValue(null);
            if (!field.IsInitOnly) restores.Add(() => field.SetValue(null, value));
            RememberContent(value);
        }
    }

    static void RememberContent(object? value)
    {
        if (value is null || !Holds(value.GetType()) || !(value is ValueType || seen.Add(value))) return;
        if (value is Array array)
        {
            var copy = (Array)array.Clone();
            restores.Add(() => Array.Copy(copy, array, copy.Length));
            if (Holds(array.GetType().GetElementType()!))
                foreach (object? item in array) RememberContent(item);
            return;
        }
        for (var type = value.GetType(); type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(Own | BindingFlags.Instance))
            {
                if (field.FieldType.IsPointer) continue;
                object? part = field.GetValue(value);
                if (value is not ValueType) restores.Add(() => field.SetValue(value, part));
                RememberContent(part);
            }
    }

    /// <summary>Whether objects of this type can hold state of the game: the game's own types, collections and builders of texts.</summary>
    static bool Holds(Type type) => !type.IsPrimitive && !type.IsEnum && !type.IsSubclassOf(typeof(Delegate))
        && (type.Assembly == game || type.IsArray || type == typeof(object) || type == typeof(StringBuilder)
            || type.Namespace?.StartsWith("System.Collections", StringComparison.Ordinal) == true);
}
