namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

enum downList { downList_close = 2 }

partial class TeamPlatformManager
{
    public void openTeamPlatform(int target) => FastOpenManager.Open("ui_changeTarget");
}
