namespace Rules;

/// <summary>Numbers of the server's actions for dungeons and towers, which the client can request.</summary>
public static class DungeonActions
{
    public const uint JoinTeam = 31000011, Recruit = 31000012, StartTeam = 31000013, EnterPlot = 31000022, ShowMaze = 31000031,
        MazeStep = 31000032, MazePay = 31000033, AskTowerRanks = 31000102, TakeTowerBox = 90040001, EndGoblinHunt = 90050002;
}
