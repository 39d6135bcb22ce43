namespace Qinglan;

// Instances to which people lead. There are no teams to enter them.

partial class DungeonManager
{
    public void AskCreateTeam() => FastOpenManager.TellNotOpen();
}

partial class ActivityTargetManager
{
    public uint activityType;

    public void AskEnter() => FastOpenManager.TellNotOpen();
}

partial class TeamPlatformManager
{
    public void OpenRapidTeam() => FastOpenManager.Open("ui_rapidTeam");
}
