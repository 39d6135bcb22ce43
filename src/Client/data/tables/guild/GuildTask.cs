namespace Qinglan;

/// <summary>The stars of the tasks for the guild.</summary>
sealed class DataReadGuildTask() :
    TableReader<GuildTaskTemplate>(home: GuildTaskManager.Instance.GuildTaskHash);

sealed class GuildTaskTemplate
{
    public int ID, Star;
}
