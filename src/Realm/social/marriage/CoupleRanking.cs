/*
 * Ranks married couples by affection and sends the list with the asking player's own place. The
 * ranking is worked out anew from all roles at each request, and couples are found through their
 * husbands, so each appears once.
 */
namespace Realm;

/// <summary>The ranking of the couples with the most affection.</summary>
static class CoupleRanking
{
    const int MostCouples = 20;

    public static Result Send(Player player)
    {
        var server = player.Server;
        // Equal affection is decided by the earlier wedding.
        var couples = (from husband in server.Roles.All
                       where husband.Sex == 1
                       let wife = server.SpouseOf(husband)
                       where wife is not null
                       let state = husband.State<MarriageState>()
                       orderby state.Affection descending, state.Since
                       select (Husband: husband, Wife: wife, state.Affection)).Take(MostCouples).ToList();
        // FindIndex gives -1 for a player outside the listed couples, so his place becomes 0.
        int place = couples.FindIndex(couple => couple.Husband == player.Role || couple.Wife == player.Role) + 1;
        var lines = couples.Select(one => $"{one.Husband.Id}\t{one.Wife.Id}\t{one.Husband.Name}\t{one.Wife.Name}\t{one.Affection}");
        player.Send(ScriptMessages.Of(ScriptType.RankCouples, (uint)place, text: string.Join('\n', lines)));
        return Result.Answered;
    }
}
