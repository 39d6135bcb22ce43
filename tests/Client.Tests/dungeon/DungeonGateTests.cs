/*
 * Compares the client's view of dungeon gates with the rules of the realm. Playing.As supplies a
 * player who is known to both sides; RaidManager builds the client's chapters, and Gates and
 * GateRun answer for the server. The star rule is tested alone, and the last test checks the
 * positions in the dungeon tables against each map.
 */
using Qinglan;
using Realm;
using Showcase;

namespace Client.Tests;

public class DungeonGateTests
{
    /// <summary>
    /// Three stars are the maximum, and a run counts as slow from 100 seconds on, so 99 costs
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(false, 99, 3)]
    [InlineData(false, 100, 2)]
    [InlineData(true, 99, 2)]
    [InlineData(true, 100, 1)]
    public void A_revival_and_a_slow_run_cost_a_star_each(bool revived, int seconds, int stars) =>
        Assert.Equal(stars, GateRules.Stars(revived, seconds));

    /// <param name="elite">How many elite gates the player has passed, in addition to the normal ones.</param>
    [Theory]
    [InlineData(0, 0, 200100010, 0, 2)]
    [InlineData(5, 0, 200100060, 1, 3)]
    [InlineData(2, 2, 200100030, 2, 2)]
    [InlineData(20, 3, 200100200, 4, 6)]
    public void Both_ends_open_the_same_gates(int normal, int elite, uint current, int openElite, int lastChapter)
    {
        using var game = Playing.As(new(Level: 100, With: player =>
        {
            // Gate IDs rise by 10, so five passes end at 200100050 and make 200100060 current.
            // Twenty passes end at 200100200, which then stays current.
            for (uint i = 0; i < normal; i++) Gates.NotePass(player, 200100010 + i * 10, 3, 60);
            for (uint i = 0; i < elite; i++) Gates.NotePass(player, 200200011 + i * 10, 1, 60);
        }));
        var raids = RaidManager.Instance;
        raids.openCopyMap();
        var gates = raids.ChapterHash.Values.SelectMany(chapter => chapter.mapVos).ToList();
        Assert.Equal((current, lastChapter), (raids.CurrentRaid!.mapID, raids.MaxChapterSequence));
        Assert.Equal(openElite, gates.Count(gate => gate is { isHard: true, canEnter: true }));
        // The client's flag must equal the realm's answer for each gate, closed ones included.
        Assert.All(gates, gate => Assert.Equal(gate.canEnter, Gates.IsOpen(game.OnRealm, gate.mapID)));
    }

    [Fact]
    public void Every_room_of_every_dungeon_can_be_reached()
    {
        using var game = Playing.As(new(Level: 100));
        var server = game.Server;
        // Rows without a positive X for the entrance are left out.
        Assert.All(server.Rows<DungeonRow>().Where(row => row.EnterPos.X > 0), row =>
        {
            var run = new GateRun(server, server.Maps[row.Id]!);
            var start = run.EntranceFor(game.OnRealm);
            Assert.True(run.IsWalkable(start.X, start.Z), $"the start of {row.Id}");
            foreach (var room in server.Rows<RoomRow>().Where(room => room.MapId == row.Id))
                Assert.True(run.IsWalkable(room.Middle.X, room.Middle.Z), $"room {room.Id}");
        });
    }
}
