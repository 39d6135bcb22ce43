using System.Reflection;

namespace Check;

/// <summary>What many features of the client read: static members, and those of its managers.</summary>
static class SharedState
{
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.FlattenHierarchy;

    /// <param name="within">The class in which the path stands.</param>
    /// <param name="path">Such as "Global.isShow", "Friends.SelectFriend" or "isShow".</param>
    public static bool Holds(Type? within, string path)
    {
        string[] steps = path.TrimEnd('!', '?').Split('.');
        var (holder, isStatic) = (within, false);
        foreach (string step in steps[..^1])
        {
            if (holder is not null && MemberOf(holder, step.TrimEnd('!', '?')) is { } member) (holder, isStatic) = (TypeOf(member), false);
            else (holder, isStatic) = (typeof(Qinglan.Game).Assembly.GetType("Qinglan." + step), true);
        }
        return holder is not null && MemberOf(holder, steps[^1]) is { } target && !IsPrivate(target)
            && (isStatic || IsStatic(target) || holder.Name.EndsWith("Manager"));
    }

    static MemberInfo? MemberOf(Type type, string name) => type.GetMember(name, MemberTypes.Field | MemberTypes.Property, All).FirstOrDefault();
    static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
    static bool IsPrivate(MemberInfo member) => member is FieldInfo field ? field.IsPrivate : ((PropertyInfo)member).GetMethod is not { IsPrivate: false };
    static bool IsStatic(MemberInfo member) => member is FieldInfo field ? field.IsStatic : ((PropertyInfo)member).GetMethod is { IsStatic: true };
}
