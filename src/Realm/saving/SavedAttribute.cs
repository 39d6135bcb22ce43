using System.Reflection;

namespace Realm;

/// <summary>
/// Marks what a feature keeps for each role or for the world. Its public auto-properties and fields are saved as JSON:
/// <code>
/// [Saved("pets")]
/// sealed class PetState { public List&lt;Pet&gt; Pets { get; } = []; }
///
/// role.State&lt;PetState&gt;().Pets.Add(pet);
/// </code>
/// </summary>
/// <param name="feature">The name of its rows in the database. It never changes.</param>
[AttributeUsage(AttributeTargets.Class)]
sealed class SavedAttribute(string feature) : Attribute
{
    public string Feature => feature;
    /// <summary>Raise it when older programs would lose something by reading and rewriting the row.</summary>
    public int Version { get; set; } = 1;

    /// <summary>All saved types, by feature.</summary>
    public static Dictionary<string, Type> Types { get; } =
        Marked.Types<SavedAttribute>().ToDictionary(found => found.Mark.Feature, found => found.Type);

    // PERF: each role has some hundred such objects, and reflection is slow.
    static readonly Dictionary<Type, SavedAttribute> marks = Types.Values.ToDictionary(type => type, Read);

    public static SavedAttribute Of(Type type) => marks.GetValueOrDefault(type) ?? Read(type);

    static SavedAttribute Read(Type type) =>
        type.GetCustomAttribute<SavedAttribute>() ?? throw new InvalidOperationException($"{type.Name} is not marked [Saved]");
}
