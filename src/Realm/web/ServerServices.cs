using Microsoft.AspNetCore.Builder;

namespace Realm;

/// <summary>The web services that list the game's servers, of which there is only this one, and a player's roles on them.</summary>
static class ServerServices
{
    const int OnlyServer = 1;

    enum State { Closed, Quiet, Busy, Full }

    public static void Map(WebApplication web, Server server)
    {
        // "state": 0 closed, 1 quiet, 2 busy, 3 full. "host" is the address of the login connection; if it is empty, the client uses the one that it
        // knows. "log_level_ser" would be an address to which clients send their logs.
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

        // The roles of an account. The request must hold the token of its log-in; otherwise the list is empty.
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
