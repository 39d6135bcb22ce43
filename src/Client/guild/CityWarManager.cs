namespace Qinglan;

/// <summary>The war for the city, to be written: there is none yet.</summary>
[Unbuilt]
sealed partial class CityWarManager
{
    public static CityWarManager Instance => One<CityWarManager>.Instance;

    /// <summary>The guild that holds a flag; empty for none.</summary>
    [Unbuilt] public string GetFlagGuildByID(int monsterType) => "";

    /// <summary>A guild holds the city until the war has ended.</summary>
    public bool IsTempOccupy { get; set; }

    [Unbuilt] public static bool IsCityWarPrepareTime() => false;
    [Unbuilt] public static bool IsInCityOwnerGroup() => false;

    /// <summary>The guild that holds each flag.</summary>
    public readonly Dictionary<FlagType, string> FlagsDic = [];
    public readonly List<WarGrade> GuildGrades = [];

    public string OwnerGuild = "";

    public static bool IsCityWarTime() => Global.getServetDatime() is { DayOfWeek: DayOfWeek.Saturday, Hour: 20 };
    [Unbuilt] public void FindCityMain(FlagType flag) => FastOpenManager.TellNotOpen();

    /// <summary>How often the player has honoured the lord today.</summary>
    public int MoBaiCount;
    [Unbuilt] public void SendReqQueryCityInfo() { }
}
