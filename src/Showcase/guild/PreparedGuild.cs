using Realm;

namespace Showcase;

/// <summary>Puts a prepared role into a guild, by <see cref="PreparedRole.With"/>.</summary>
static class PreparedGuild
{
    /// <summary>Makes the player a plain member of the best guild of residents.</summary>
    public static void Join(Player player) => player.Server.Guilds.Admit(player.Server.Guilds.Ranked.First(), player.Role);

    /// <summary>Makes the player the leader of the best guild of residents.</summary>
    public static void Lead(Player player)
    {
        Join(player);
        player.Server.Guilds.Appoint(player.Guild!, player.Role, Office.Leader);
    }
}
