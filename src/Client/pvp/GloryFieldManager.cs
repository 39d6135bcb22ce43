namespace Qinglan;

/// <summary>Holds the settings of the field of glory for now.</summary>
[Unbuilt]
sealed partial class GloryFieldManager
{
    public static GloryFieldManager Instance => One<GloryFieldManager>.Instance;

    /// <summary>The setting that lists additional awards.</summary>
    public const int AWARD_ID = 33;

    readonly Dictionary<int, BatFieldComVo> fieldComs = [];

    /// <summary>How the battle stands; 3 when it is over.</summary>
    public int uGameStarts;

    public BatFieldComVo? GetBatFielComData(int key, bool add) => fieldComs.Row(key, add);
}
