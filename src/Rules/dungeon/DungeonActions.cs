namespace Rules;

/// <summary>Numbers of the server's actions for dungeons and towers, which the client can request.</summary>
public static class DungeonActions
{
    public const uint ShowChapters = 31000001, JoinTeam = 31000011, Recruit = 31000012, StartTeam = 31000013,
        ShowPlots = 31000021, EnterPlot = 31000022, ShowMaze = 31000031, MazeStep = 31000032, MazePay = 31000033,
        OpenTower = 31000101, AskTowerRanks = 31000102, EnterSoulTower = 31000103, ShowSoulTowerRanks = 31000104, OpenGoblins = 31000106,
        TakeLeftPortal = 31000107, TakeMiddlePortal = 31000108, TakeRightPortal = 31000109, TakeTowerBox = 90040001, EndGoblinHunt = 90050002;
}
