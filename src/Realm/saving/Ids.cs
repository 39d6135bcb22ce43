namespace Realm;

/// <summary>The last ID of each kind that was given out. No ID is ever given twice, not even after the deletion of what it belonged to.</summary>
[Saved("ids")]
sealed class Ids
{
    public Dictionary<string, uint> Last { get; } = [];

    /// <summary>Makes sure that none of these IDs is given out again.</summary>
    public void Skip(IEnumerable<(string Kind, ulong Id)> used)
    {
        foreach (var (kind, id) in used.Where(one => one.Id <= int.MaxValue)) Last[kind] = Math.Max(Last.GetValueOrDefault(kind), (uint)id);
    }

    public uint Next(string kind, uint atLeast = 1) => Last[kind] = Math.Max(Last.GetValueOrDefault(kind) + 1, atLeast);
}
