/*
 * Opens the guild boss window through FastOpenManager, from one shared instance.
 */
namespace Qinglan;

/// <summary>Summons the guild's boss.</summary>
[Unbuilt]
sealed class GuildBossManager
{
    public static GuildBossManager Instance => One<GuildBossManager>.Instance;

    [Unbuilt] public void OpenWindow() => FastOpenManager.Open(UiNameConst.ui_guild_boss);
}
