using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>The web services that name the newest version of the client and of its resources, and from which the resources are downloaded.</summary>
static class VersionServices
{
    const int GameVersion = 2, BaseVersion = 1;

    public static void Map(WebApplication web, Server server)
    {
        var shelf = new ResourceShelf(server.Options.Resources);

        // The address below which clients find "list.json" and the archives. It may also lie on another host.
        web.MapGet("/getserverip.php", () => new { resources = "/resources/" });

        // The client expects these numbers as texts.
        web.MapGet("/gmop/api/GetClientVersion.php", () => new
        {
            game_version = $"{GameVersion}",
            base_version = $"{BaseVersion}",
            resource_version = $"{server.Options.ResourceVersion}",
        });

        // Answer: { "files": [ { "path": "assets/resources/config.trove", "size": 1234, "sha256": "…" } ] }
        web.MapGet("/resources/list.json", () => new { files = shelf.Files });

        // Parts of a file can be requested too, so that an interrupted download continues where it stopped.
        web.MapGet("/resources/{**path}", (string path) => shelf.Find(path) is { } file
            ? Results.File(file, "application/octet-stream", enableRangeProcessing: true)
            : Results.NotFound());
    }
}
