/*
 * Reads the ranking window: the player's own place, the menu about another player, the loading of
 * more rows and the tabs, and at last the statues in the city.
 */
namespace Showcase;

static class RankShowcase
{
    /// <summary>
    /// Looks the current page up on each use, so a waiting condition sees rows that have come
    /// since.
    /// </summary>
    static List<RankInfo> Rows => RankManager.Instance.CurRankPageData!.rankList;

    [Sample(RankManager.Window)]
    static void Rankings(Playing game) => game.Enter(new(Level: 60)).TapFunction("ladder").See("rankPanel/rows/0");

    [Chapter]
    static void ReadingTheRankings(Playing game)
    {
        game.Open(RankManager.Window).Picture("sees the strongest");
        // The index counts from 0. An index of -1 would give place 0 and fail the check below.
        int own = RankManager.Instance.CurRankPageData!.rankIndex + 1;
        game.Check(own > 0 && game.TextOf("top/Label") == $"{own}" && Rows.Count == RankManager.MaxRankList);
        game.Tap("rows/19/bg").Await(() => Playing.Find("playerCheck") is not null).Picture("has the menu about a player");
        game.Press(Key.Escape).Gone("playerCheck");
        game.Tap("rows/19/bg").Tap("playerInfo").Tap("ui_otherPlayer/btn/skill").Tap("btnClose/btnNormal").Tap("ui_otherPlayer/close_role");
        game.Drag("rows/18/bg", "rows/15/bg").Await(() => Rows.Count == 2 * RankManager.MaxRankList).See("rows/39");
        // Places count from 1, so the row at index 20 has place 21, and the values must not rise
        // there.
        game.Check(Rows[20].rankIndex == 21 && Rows[20].value <= Rows[19].value);

        foreach (string tab in (string[])["1", "2", "3", "4", "4/12", "4/13", "5", "5/15", "6"])
        {
            game.Tap($"left/table/{tab}").Await(() => Rows.Count > 0, what: $"the rows of tab {tab}").Gone("dikuang");
            if (tab is "2" or "3" or "4/12" or "6") game.Picture($"reads ranking {tab.Replace('/', '-')}");
        }
        game.Tap("rows/0/bg").Read("宠物信息").Picture("looks at the best pet");
        game.Press(Key.Escape).Wait(0.5f);
        game.Tap("close_rank").GoTo(PreparedRole.City, (36, 51));
        game.Read(NPCManager.Instance.rankNPCList[0]).Check(NPCManager.Instance.rankNPCList.Distinct().Count() == 6).Picture("reads the statues");
    }
}
