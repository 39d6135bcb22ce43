namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

enum FlagType { EFlagTypeMain, EFlagTypeVice0, EFlagTypeVice1 }

/// <summary>How a guild stands in the war for the city.</summary>
sealed record WarGrade(string Name, string ChairManName, int Grade);

partial class CityWarManager
{
    /// <summary>The guild that holds each flag.</summary>
    public readonly Dictionary<FlagType, string> FlagsDic = [];
    public readonly List<WarGrade> GuildGrades = [];

    public string OwnerGuild = "";

    public static bool IsCityWarTime() => Global.getServetDatime() is { DayOfWeek: DayOfWeek.Saturday, Hour: 20 };
    public void FindCityMain(FlagType flag) => FastOpenManager.TellNotOpen();
}

partial class GuildWarManager
{
    public string redguildname = "", blueguildname = "", FlagOwnerName = "";
    public uint flagowerId, holdtime;
    public int minePoint, otherPoint, _lastFindPathPosX, _lastFindPathPosY;
}
