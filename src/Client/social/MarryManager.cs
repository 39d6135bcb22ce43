namespace Qinglan;

/// <summary>Holds the settings of weddings for now.</summary>
[Unbuilt]
sealed class MarryManager
{
    public static MarryManager Instance => One<MarryManager>.Instance;

    readonly Dictionary<int, MarryVo> settings = [];

    /// <summary>The times at which couples can marry.</summary>
    public List<MarryTimeVo> marryTimeList { get; } = [];

    public MarryVo? GetMarryData(int key, bool add) => settings.Row(key, add);
    [Unbuilt] public void LoadMarryEffect(Vector3 place) { }

    public sealed class Spouse
    {
        /// <summary>0 for the unmarried.</summary>
        public byte marryState;
        public string Name = "";
    }

    public Spouse MarryInfos { get; } = new();
    /// <summary>A wedding can be robbed now; the couple may still enter its instance today.</summary>
    public bool isStartRoboMarry, fuben;

    [Unbuilt] public void AskDivorce(uint role) => FastOpenManager.TellNotOpen();
}
