namespace Qinglan;

/// <summary>Holds the levels of the medal for now.</summary>
[Unbuilt]
sealed class MedalManager
{
    int maxLevel;

    public static MedalManager Instance => One<MedalManager>.Instance;

    public Dictionary<int, MedalVo> MedalHash { get; } = [];

    /// <summary>The medal that the player has.</summary>
    [Unbuilt] public MedalVo? CurVo;

    /// <summary>The highest level that was ever set.</summary>
    public int MaxLevel
    {
        get => maxLevel;
        set => maxLevel = Math.Max(maxLevel, value);
    }

    public int CurLevel;
    public bool isMedalLevelUp;

    [Unbuilt] public void OnTableClick() { }

    public MedalVo? NextVo => FindVoByLevel(CurLevel + 1);
    public MedalVo? FindVoByLevel(int level) => MedalHash.Values.FirstOrDefault(medal => medal.Level == level);
}
