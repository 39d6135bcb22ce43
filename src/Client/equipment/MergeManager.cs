namespace Qinglan;

/// <summary>Holds the gems of the table for now.</summary>
[Unbuilt]
sealed class MergeManager
{
    public static MergeManager Instance => One<MergeManager>.Instance;

    public Dictionary<int, GemVo> GemHash { get; } = [];

    public GemVo? GetGemVoById(int id) => GemHash.GetValueOrDefault(id);

    [Unbuilt] public void UpdateGem() { }
}
