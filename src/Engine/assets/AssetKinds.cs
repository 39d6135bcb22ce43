using System.Reflection;

namespace Engine;

/// <summary>All asset kinds of the engine, and of the game should it have its own.</summary>
static class AssetKinds
{
    static ILookup<Type, AssetKind> kinds = Find([]);

    public static void Load(Assembly game) => kinds = Find(game.GetTypes());

    /// <summary>The file of a bundle that makes an asset of this type. A name, if given, decides between several.</summary>
    public static (AssetKind Kind, string Entry)? Choose(Type asset, string[] entries, string? name)
    {
        foreach (string entry in entries)
        {
            if (name is not null && !Path.ChangeExtension(entry, null).Equals(name, StringComparison.OrdinalIgnoreCase)) continue;
            string extension = Path.GetExtension(entry);
            foreach (var kind in kinds[asset])
                if (kind.Extensions.Contains(extension, StringComparer.OrdinalIgnoreCase)) return (kind, entry);
        }
        return null;
    }

    static ILookup<Type, AssetKind> Find(Type[] further) => typeof(AssetKinds).Assembly.GetTypes().Concat(further)
        .Where(t => t.IsSubclassOf(typeof(AssetKind)) && !t.IsAbstract)
        .Select(t => (AssetKind)Activator.CreateInstance(t, nonPublic: true)!).ToLookup(k => k.Asset);
}
