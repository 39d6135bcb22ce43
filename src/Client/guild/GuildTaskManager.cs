namespace Qinglan;

/// <summary>Holds the tasks for the guild for now.</summary>
[Unbuilt]
sealed class GuildTaskManager
{
    public static GuildTaskManager Instance => One<GuildTaskManager>.Instance;

    public Dictionary<int, GuildTaskTemplate> GuildTaskHash { get; } = [];

    [Unbuilt] public void OpenWindows() => FastOpenManager.Open(UiNameConst.ui_guildTask);

    // Called at the logout.
    [Unbuilt] public void ClearData() { }

    public int RemainNum;
    public bool IsRefresh;
}
