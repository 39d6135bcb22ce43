namespace Qinglan;

/// <summary>Holds the tasks for the guild for now.</summary>
sealed class GuildTaskManager
{
    public static GuildTaskManager Instance => One<GuildTaskManager>.Instance;

    public Dictionary<int, GuildTaskTemplate> GuildTaskHash { get; } = [];
}
