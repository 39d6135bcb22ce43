using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>Keeps what players report in the file "feedback.tsv" beside the saved game, one line for each report, for the person who runs the
/// server.</summary>
static class FeedbackService
{
    public const string FileName = "feedback.tsv";
    const int LongestText = 128;

    public static void Map(WebApplication web, Server server) => web.MapPost("/gmop/api/BugController.php", async (HttpRequest request) =>
    {
        var form = await Form.Read(request);
        return Results.StatusCode(server.Ask(() => Keep(server, form)));
    });

    /// <summary>Keeps a report. It must come from a role that is playing, with the ticket of its log-in.</summary>
    static int Keep(Server server, Form form)
    {
        if (!uint.TryParse(form["role"], out uint id) || server.Roles.PlayerOf(id) is not { Session.Account: { } account } player
            || server.Accounts.Find(form["acc_id"]) != account || !Secrets.Same(account.Ticket, form["ticket"])) return StatusCodes.Status403Forbidden;
        if (!player.Role.Limit<Reports>().Allowed.TryTake(server.Timers.Now)) return StatusCodes.Status429TooManyRequests;
        string[] cells =
        [
            $"{server.Clock:s}", $"{id}", player.Role.Name, form["kind"] is [_, ..] kind ? kind : form["is_bug"] == "1" ? "bug" : "suggestion",
            form["phone_system"], form["phone"], form["content"],
        ];
        string line = string.Join('\t', cells.Select(cell => PlayerText.Line(cell, LongestText)));
        if (server.Options.Data is { } folder) File.AppendAllLines(Path.Combine(folder, FileName), [line]);
        return StatusCodes.Status200OK;
    }

    sealed class Reports
    {
        public Allowance Allowed { get; } = new(most: 5, secondsEach: 120);
    }
}
