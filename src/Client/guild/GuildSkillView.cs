namespace Qinglan;

/// <summary>The window of the guild's skills. It is not built, so there never is one.</summary>
[Unbuilt]
sealed class GuildSkillView : Component
{
    public static GuildSkillView? Instance;

    [Unbuilt] public void UpdateInfo() { }
}
