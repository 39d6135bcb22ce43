namespace Realm;

/// <summary>The last id given out of each kind. None is given twice, not even after its holder was deleted.</summary>
[Saved("ids")]
sealed class Ids
{
    public Dictionary<string, uint> Last { get; } = [];

    /// <summary>Gives none of these again.</summary>
    public void Skip(IEnumerable<(string Kind, ulong Id)> used)
    {
        foreach (var (kind, id) in used.Where(one => one.Id <= int.MaxValue)) Last[kind] = Math.Max(Last.GetValueOrDefault(kind), (uint)id);
    }

    public uint Next(string kind, uint atLeast = 1) => Last[kind] = Math.Max(Last.GetValueOrDefault(kind) + 1, atLeast);
}
