/*
 * Turns values that come out of scripts into the types that the game's members expect. Fit is the
 * entry: it settles null and values that already have the type, then sends numbers to Number and
 * lists to Sequence, which call back into Fit for each element, so nested lists work too. A
 * conversion that is impossible yields null, which Fit reports as false instead of throwing. Hook
 * relies on this to keep an argument or fall back to a default.
 */
using System.Runtime.CompilerServices;
using System.Text;

namespace Qinglan;

/// <summary>Converts the few kinds of values that scripts know to the types that the game needs.</summary>
[NoHook]
static class ScriptValues
{
    /// <summary>Converts a value to a type; false if that is impossible.</summary>
    public static bool Fit(object? value, Type type, out object? fitted)
    {
        fitted = value;
        if (value is null) return !type.IsValueType || Nullable.GetUnderlyingType(type) is not null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsInstanceOfType(value)) return true;
        // A double without a fraction also counts as a whole number, so 3.0 fits an int but 2.5
        // does not. The bound keeps the cast to long in range.
        fitted = value switch
        {
            double number when number == Math.Floor(number) && Math.Abs(number) < long.MaxValue => Number((long)number, number, type),
            double number => Number(null, number, type),
            long whole => Number(whole, whole, type),
            List<object?> list => Sequence(list, type),
            LuaCallback callback when type.IsSubclassOf(typeof(Delegate)) => callback.As(type),
            string text when type == typeof(byte[]) => Encoding.UTF8.GetBytes(text),
            byte[] bytes when type == typeof(string) => Encoding.UTF8.GetString(bytes),
            _ => null,
        };
        return fitted is not null;
    }

    /// <summary>Converts a number to a type. IDs of 64 bits keep all their bits, though scripts know only signed numbers.</summary>
    static object? Number(long? whole, double number, Type type)
    {
        // Enums come first, because their type code is that of the underlying integer and would
        // give a bare number.
        if (type.IsEnum) return whole is { } value ? Enum.ToObject(type, value) : null;
        // Whole numbers wrap instead of failing: -1 becomes 4294967295 as a uint, and 300 becomes
        // 44 as a byte.
        return Type.GetTypeCode(type) switch
        {
            TypeCode.Single => (float)number,
            TypeCode.Double => number,
            _ when whole is null => null,
            TypeCode.SByte => unchecked((sbyte)whole),
            TypeCode.Byte => unchecked((byte)whole),
            TypeCode.Int16 => unchecked((short)whole),
            TypeCode.UInt16 => unchecked((ushort)whole),
            TypeCode.Int32 => unchecked((int)whole),
            TypeCode.UInt32 => unchecked((uint)whole),
            TypeCode.Int64 => whole,
            TypeCode.UInt64 => unchecked((ulong)whole),
            _ => null,
        };
    }

    static object? Sequence(List<object?> items, Type type)
    {
        if (type.IsAssignableTo(typeof(ITuple))) return Tuple(items, type.GetGenericArguments()) is { } parts ? Activator.CreateInstance(type, parts) : null;
        var itemType = type.IsArray ? type.GetElementType()! : type.IsGenericType ? type.GetGenericArguments()[0] : null;
        if (itemType is null) return null;
        var list = typeof(List<>).MakeGenericType(itemType);
        // Interfaces such as IReadOnlyList pass here, while a Dictionary is refused.
        if (!type.IsArray && !type.IsAssignableFrom(list)) return null;
        var array = Array.CreateInstance(itemType, items.Count);
        for (int i = 0; i < items.Count; i++)
        {
            // One unfit element rejects the whole list.
            if (!Fit(items[i], itemType, out object? item)) return null;
            array.SetValue(item, i);
        }
        return type.IsArray ? array : Activator.CreateInstance(list, array);
    }

    static object?[]? Tuple(List<object?> items, Type[] types)
    {
        if (items.Count != types.Length) return null;
        var parts = new object?[types.Length];
        for (int i = 0; i < parts.Length; i++)
            if (!Fit(items[i], types[i], out parts[i])) return null;
        return parts;
    }
}
