using System.Collections.Frozen;

namespace Engine;

/// <summary>What the second word of a layout line means. A module adds its own kinds with a class like this anywhere
/// in the engine; it is found by itself:
/// <code>
/// sealed class ParticleKinds : LayoutKinds
/// {
///     public override IEnumerable&lt;LayoutKind&gt; All =>
///     [
///         new("bone"),
///         new("particles", "rate life additive", (node, part) => node.Add&lt;Particles&gt;(p => p.Rate = part.Number("rate", 10))),
///     ];
/// }
/// </code>
/// A line such as <c>smoke particles 0,1.5,0 turn=90,0,0 rate=20 additive</c> then makes a node with that component.
/// The place and the keys in <see cref="LayoutReader.CommonKeys"/> are taken care of for every kind. Kinds of the
/// interface, which take part in the flow, are <see cref="UiKind"/>s.
/// </summary>
abstract class LayoutKinds
{
    public abstract IEnumerable<LayoutKind> All { get; }

    static readonly Lazy<FrozenDictionary<string, LayoutKind>> known = new(() =>
        typeof(LayoutKinds).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(LayoutKinds)))
            .SelectMany(t => ((LayoutKinds)Activator.CreateInstance(t)!).All)
            .ToFrozenDictionary(k => k.Name));

    public static LayoutKind? Find(string name) => known.Value.GetValueOrDefault(name);
    public static IEnumerable<string> Names => known.Value.Keys;
}

/// <param name="Name">The word in the layout.</param>
/// <param name="Keys">Flags and keys that this kind knows beside the common ones, separated by blanks.</param>
/// <param name="Build">Adds the components; runs on the main thread, once for each template. Clones copy from there,
/// so a component must hand on what was set here in its CopyFrom.</param>
/// <param name="Needs">Names the assets that <paramref name="Build"/> will ask for, so that they load in the background.</param>
record LayoutKind(string Name, string Keys = "", Action<Node, LayoutPart>? Build = null, Action<LayoutPart, AssetSource>? Needs = null)
{
    readonly FrozenSet<string> keys = Keys.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToFrozenSet();

    public virtual bool Knows(string key) => keys.Contains(key);
}
