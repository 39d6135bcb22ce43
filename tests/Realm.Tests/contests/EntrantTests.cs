/*
 * Feeds an Entrant a string of bouts, W reported with 10 points and L with 3, and checks how far
 * he comes. The reports of LWWWL add up to the expected 36, but those of LWWWW only to 43, so 20
 * points come from Entrant itself.
 */
namespace Realm.Tests;

public class EntrantTests
{
    [Theory]
    [InlineData(true, "WLL", "Eliminated", 0, 16)]
    [InlineData(true, "WWW", "Bye", 4, 30)]
    [InlineData(true, "WLWL", "Eliminated", 4, 26)]
    [InlineData(true, "LWWWL", "Over", 2, 36)]
    [InlineData(true, "LWWWW", "Over", 1, 63)]
    [InlineData(false, "WLW", "Over", 0, 130)]
    public void Wins_and_losses_decide_how_far_he_comes(bool inTeams, string bouts, string stage, int place, int points)
    {
        var entrant = new Entrant(inTeams ? TournamentMode.Teams : TournamentMode.Race) { Player = null! };
        foreach (char bout in bouts) entrant.Record(bout == 'W', bout == 'W' ? 10 : 3);
        Assert.Equal((stage, place, points), ($"{entrant.Stage}", entrant.Place, entrant.Points));
    }
}
