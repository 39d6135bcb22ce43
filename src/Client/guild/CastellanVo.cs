namespace Qinglan;

/// <summary>The lord of the city; holds only what announcements need, for now.</summary>
[Unbuilt]
sealed class CastellanVo
{
    /// <summary>0 while the city has none.</summary>
    public int ID;
    public string name = "", guildName = "";
    public CHARACTER_CAREER career;
    public int sex;

    [Unbuilt] public bool IsKingPowerValid(EDroitType droit) => false;
}

[Unbuilt]
enum EDroitType { eDT_None, eDT_HUANGQUAN }

partial class CityWarManager
{
    /// <summary>Whom the lord has found for an edict.</summary>
    [Unbuilt] public List<SearchPlayer> SearchListVo { get; set; } = [];

    public CastellanVo? CurCastellanVo { get => field ??= new(); set; }
}
