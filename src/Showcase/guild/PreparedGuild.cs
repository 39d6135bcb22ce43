using Realm;

namespace Showcase;

/// <summary>For <see cref="PreparedRole.With"/>.</summary>
static class PreparedGuild
{
    /// <summary>As a plain member of the best guild of residents.</summary>
    public static void Join(Player player) => player.Server.Guilds.Admit(player.Server.Guilds.Ranked.First(), player.Role);

    /// <summary>As its leader.</summary>
    public static void Lead(Player player)
    {
        Join(player);
        player.Server.Guilds.Appoint(player.Guild!, player.Role, Office.Leader);
    }
}
