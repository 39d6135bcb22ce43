/*
 * Turns level-ups, kills, finished deeds and the new day into granted titles. Level rows are
 * compared with the role's level directly, while kills and deeds go through Count, which keeps
 * progress per title in the player's counters. Both ways skip titles that the role already holds.
 */
namespace Realm;

/// <summary>Grants the titles whose rows name a level, a kill or a deed, and those for the first in power, level and wealth.</summary>
static class TitleSources
{
    const int Strongest = 21, Highest = 22, Richest = 23;

    static readonly Counter progress = Counter.Lifetime("title.progress");

    [OnLevelUp]
    public static void CountLevel(Player player, int before) => GrantByLevel(player.Server, player.Role);

    [OnKill]
    public static void CountKill(Kill kill)
    {
        if (kill is not { Victim: Monster monster, Victor: { } victor }) return;
        foreach (var player in victor.SharersOf(monster)) Count(player, row => row.Kill == monster.Spot.Kind);
    }

    [OnFinish]
    public static void CountDeed(Player player, Deed deed, int id) => Count(player, row => row.Deed == deed && (row.DeedId == 0 || row.DeedId == id));

    [OnNewDay]
    public static void HonourTheFirst(Server server)
    {
        Hand(Strongest, role => role.Power);
        Hand(Highest, role => role.Level);
        Hand(Richest, role => role.Owns(eGoldType.gold));

        void Hand(int title, Func<Role, long> measure)
        {
            if (server.Row<TitleRow>(title) is null) return;
            // A holder who is still first only has the title renewed, without a message. An empty
            // ranking takes it from everybody.
            server.HandTitleTo(title, [.. server.BestBy(measure).Select(line => line.Role).Take(1)]);
        }
    }

    [FurnishesResidents]
    public static void TitleResident(Server server, Role role, Random dice)
    {
        GrantByLevel(server, role);
        var held = role.State<TitleState>().Held;
        // The last entry is the title granted latest, because GrantTitle appends.
        if (dice.Next(3) == 0 && role.Looks.Title == 0 && held.Count > 0) server.WearTitle(role, held[^1].Id, held[^1].Naming);
    }

    static void GrantByLevel(Server server, Role role)
    {
        // Compares with every level up to the current one, so a jump over several levels misses no
        // title.
        foreach (var row in server.Rows<TitleRow>())
            if (row.Level > 0 && row.Level <= role.Level && !role.HasTitle(row.Id)) server.GrantTitle(role, row.Id);
    }

    static void Count(Player player, Func<TitleRow, bool> counts)
    {
        foreach (var row in player.Server.Rows<TitleRow>().Where(row => counts(row) && !player.Role.HasTitle(row.Id)))
        {
            player.Counters.Add(progress.For(row.Id));
            // The count is not reset here, so a title lost later is granted again at the next
            // matching event.
            if (player.Counters[progress.For(row.Id)] >= row.Times) player.Server.GrantTitle(player.Role, row.Id);
        }
    }
}
