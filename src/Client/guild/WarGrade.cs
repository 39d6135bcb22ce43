namespace Qinglan;

/// <summary>How a guild stands in the war for the city.</summary>
sealed record WarGrade(string Name, string ChairManName, int Grade);
