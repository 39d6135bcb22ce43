namespace Realm;

/// <param name="ClientNo">The number by which clients know the map.</param>
/// <param name="MapData">The number of the files with the map's grid and places.</param>
/// <param name="Safe">True if players cannot attack each other there.</param>
/// <param name="RevivesInside">True if the free revival leads to the entrance of this map instead of to the town.</param>
/// <param name="TeamLimits">The sum of the numbers for what teams cannot do there. 1 stands for following the leader.</param>
/// <param name="Mount">The value that GoAnyWhere of a mount must reach for the mount to enter.</param>
[Table("Map")]
sealed record MapRow(int ClientNo = 0, int MapData = 0, string MapName = "", int MapLevel = 0, [Column("mapCate")] int Kind = 0,
    bool WorldTransLimit = false, bool Safe = false, int Mount = 1, bool RevivesInside = false,
    [Column("disable")] int TeamLimits = 0);
