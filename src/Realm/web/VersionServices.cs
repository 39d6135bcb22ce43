using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>Which client and which resources are the newest, and the resources themselves.</summary>
static class VersionServices
{
    const int GameVersion = 2, BaseVersion = 1;

    public static void Map(WebApplication web, Server server)
    {
        var shelf = new ResourceShelf(server.Options.Resources);

        // Below this address, here or at another host, lie "list.json" and the archives.
        web.MapGet("/getserverip.php", () => new { resources = "/resources/" });

        // Numbers are texts here.
        web.MapGet("/gmop/api/GetClientVersion.php", () => new
        {
            game_version = $"{GameVersion}",
            base_version = $"{BaseVersion}",
            resource_version = $"{server.Options.ResourceVersion}",
        });

        // { "files": [ { "path": "assets/resources/config.trove", "size": 1234, "sha256": "…" } ] }
        web.MapGet("/resources/list.json", () => new { files = shelf.Files });

        // Ranges are answered, so that a download goes on where it was cut.
        web.MapGet("/resources/{**path}", (string path) => shelf.Find(path) is { } file
            ? Results.File(file, "application/octet-stream", enableRangeProcessing: true)
            : Results.NotFound());
    }
}
