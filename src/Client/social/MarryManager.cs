namespace Qinglan;

/// <summary>Holds the settings of weddings for now.</summary>
sealed partial class MarryManager
{
    public static MarryManager Instance => One<MarryManager>.Instance;

    readonly Dictionary<int, MarryVo> settings = [];

    /// <summary>The times at which couples can marry.</summary>
    public List<MarryTimeVo> marryTimeList { get; } = [];

    public MarryVo? GetMarryData(int key, bool add) => settings.Row(key, add);
    public void LoadMarryEffect(Vector3 place) { }
}
