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
/// <param name="feature">The name under which the database holds the rows of this type. It must never change.</param>
[AttributeUsage(AttributeTargets.Class)]
sealed class SavedAttribute(string feature) : Attribute
{
    public string Feature => feature;
    /// <summary>The version of the saved data. Raise it when an older program would lose something by reading and rewriting the row.</summary>
    public int Version { get; set; } = 1;

    /// <summary>All saved types, by feature.</summary>
    public static Dictionary<string, Type> Types { get; } =
        Marked.Types<SavedAttribute>().ToDictionary(found => found.Mark.Feature, found => found.Type);

    // PERF: the attributes are read once, as reflection is slow and each role has about a hundred such objects.
    static readonly Dictionary<Type, SavedAttribute> marks = Types.Values.ToDictionary(type => type, Read);

    public static SavedAttribute Of(Type type) => marks.GetValueOrDefault(type) ?? Read(type);

    static SavedAttribute Read(Type type) =>
        type.GetCustomAttribute<SavedAttribute>() ?? throw new InvalidOperationException($"{type.Name} is not marked [Saved]");
}
