using Microsoft.AspNetCore.Builder;

namespace Realm;

/// <summary>The servers of the game, of which this is one.</summary>
static class ServerServices
{
    const int OnlyServer = 1;

    enum State { Closed, Quiet, Busy, Full }

    public static void Map(WebApplication web, Server server)
    {
        // "state": 0 closed, 1 quiet, 2 busy, 3 full. "host" is that of the login link; empty: the one that the client
        // knows. The log goes to an address of its own, or nowhere.
        web.MapGet("/gmop/api/GetServerList.php", () => new
        {
            servers = new[]
            {
                new
                {
                    id = OnlyServer, name = server.Options.Name, group = 1, state = (int)server.Ask(() => StateOf(server)),
                    host = "", resource = "", log_level_ser = "",
                    voice_ip = $"{server.Host}", voice_port = $"{server.VoicePort}",
                },
            },
        });

        // What the account plays, by the token of its login; nothing for anybody else.
        web.MapGet("/gmop/api/GetUserRoleList.php", (string account, string token) => new
        {
            roles = server.Ask(() => server.Accounts.Find(account) is { } found && Secrets.Same(found.Token, token)
                ? found.Roles.Select(role => new { server = OnlyServer, name = role.Name, level = role.Level, career = role.Career }).ToArray()
                : []),
        });
    }

    static State StateOf(Server server)
    {
        int most = server.Options.MostPlayers, now = server.Sessions.Count(session => session.Account is not null);
        return server.Options.Closed ? State.Closed : now >= most ? State.Full : now > most / 2 ? State.Busy : State.Quiet;
    }
}
