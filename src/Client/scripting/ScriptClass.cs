using System.Reflection;

namespace Qinglan;

/// <summary>
/// The members of a class that scripts can use: the public ones that the game or its engine has declared. So scripts can't reach the operating
/// system, neither through reflection nor through members inherited from the framework. Members that open files by any path are hidden by
/// <see cref="NotForScriptsAttribute"/>.
/// </summary>
[NoHook]
sealed class ScriptClass
{
    static readonly Assembly game = typeof(ScriptClass).Assembly, engine = typeof(Node).Assembly, rules = typeof(Frame).Assembly;
    static readonly Dictionary<Type, ScriptClass> known = [];
    static readonly ILookup<string, Type> named = new[] { game, rules, engine }.SelectMany(a => a.GetTypes())
        .Where(t => !t.IsNested && !IsHidden(t) && (t.Assembly != engine || t.IsSubclassOf(typeof(EngineObject)) || t.IsValueType))
        .Concat([typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Quaternion), typeof(DateTime), typeof(TimeSpan)])
        .ToLookup(t => t.Name);

    readonly Dictionary<string, MemberInfo[]> members;

    readonly string name;

    ScriptClass(Type type)
    {
        name = type.Name;
        // The engine's static members are left out, as they can open files and end the program.
        var kinds = BindingFlags.Public | BindingFlags.Instance | BindingFlags.FlattenHierarchy
            | (type.Assembly == engine && !type.IsEnum ? 0 : BindingFlags.Static);
        members = type.GetMembers(kinds).Where(m => IsOurs(m.DeclaringType!) && m is not ConstructorInfo && !IsHidden(m))
            .GroupBy(m => m.Name).ToDictionary(g => g.Key, g => g.ToArray());
    }

    public MemberInfo[] this[string member] => members.TryGetValue(member, out var found)
        ? found
        : throw new MissingMemberException($"{name} has no {member}");

    public static ScriptClass Of(Type type) => known.TryGetValue(type, out var found) ? found : known[type] = new(type);

    /// <summary>Finds a class by its name: one of the game, or one of the engine that scripts may use.</summary>
    public static Type? Named(string name) => named[name].FirstOrDefault();

    public static string NameOf(object? value) => (value as Type ?? value?.GetType())?.Name ?? "nil";

    /// <summary>Tells whether a value may be passed to scripts. A class itself may be passed only if scripts can find it by its name.</summary>
    public static bool IsForScripts(object value) => value is Type type
        ? named[type.Name].Contains(type) || type.IsNested && IsOurs(type)
        : value is System.Collections.IEnumerable or Delegate || IsOurs(value.GetType());

    public static bool IsHidden(MemberInfo member) =>
        member.IsDefined(typeof(NotForScriptsAttribute)) || member.DeclaringType is { } outer && IsHidden(outer);

    static bool IsOurs(Type type) => type.Assembly == game || type.Assembly == engine || type.Assembly == rules
        || type.Namespace == "System.Numerics" || type == typeof(DateTime) || type == typeof(TimeSpan);
}
