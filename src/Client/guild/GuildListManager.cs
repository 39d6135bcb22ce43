namespace Qinglan;

/// <summary>The guilds that a player can join.</summary>
[Unbuilt]
sealed class GuildListManager
{
    public static GuildListManager Instance => One<GuildListManager>.Instance;

    [Unbuilt] public void OpenWindow() => FastOpenManager.Open(UiNameConst.ui_guildlist);
}
