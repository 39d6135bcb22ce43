namespace Realm;

/// <param name="ClientNo">The number by which the client knows it.</param>
/// <param name="MapData">The number of its grid and places.</param>
/// <param name="Safe">Players cannot attack each other there.</param>
/// <param name="RevivesInside">The free revival leads to its entrance instead of to the town.</param>
/// <param name="TeamLimits">A sum of what teams cannot do there; 1 for following.</param>
/// <param name="Mount">What a mount's GoAnyWhere must be at least.</param>
[Table("Map")]
sealed record MapRow(int ClientNo = 0, int MapData = 0, string MapName = "", int MapLevel = 0, [Column("mapCate")] int Kind = 0,
    bool WorldTransLimit = false, bool Safe = false, int Mount = 1, bool RevivesInside = false,
    [Column("disable")] int TeamLimits = 0);
